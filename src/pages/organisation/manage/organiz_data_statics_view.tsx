/*
 * Draws one tile of partner figures: a button with picture and name, the count, and the changes
 * derived by changesOf. The partner kind decides whether there is a tile at all, and a tap opens
 * the list of those partners.
 */
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import type { StatisticModel } from '@/models/organization/organi_stats'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { canAdd, changesOf, tileOf } from './figures'
import styles from './manage_homepage.module.css'

interface Props {
  data: StatisticModel
  organisation: OrganiDetailModel
}

/** The partners of one kind: how many there are, and how that has changed. */
export function OrganizDataStaticsView({ data, organisation }: Props) {
  // Both models name their kind organizationType. The renaming keeps the partners' kind apart from
  // the organisation's own, which canAdd compares in that order.
  const { organizationType: partnerKind, count } = data
  const tile = tileOf(partnerKind)
  if (!tile) return <div />
  const openPartners = () => {
    const { organizationID, cityID = 0, sportType, organizationType: organizationKind } = organisation
    const isManager = canAdd(organizationKind, partnerKind)
    // The route takes this as text, and a missing cityID becomes "0".
    const extra = String(cityID)
    G.pushNamed(
      '/mineCooperationOrganizationList',
      OrganiPageRouter.of({ organizationID, extra, sportType, partnerKind, organizationKind, isManager }),
    )
  }
  return (
    <div className={styles.tile}>
      <button type="button" onClick={openPartners}>
        <img src={Res.png(`mine_organization_${tile.picture}`)} alt="" />
        <span className="ellipsis">{tile.name}</span>
      </button>
      <b>{count}</b>
      <dl>
        {changesOf(data).map(({ label, text, color }) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd style={{ color }}>{text}</dd>
          </div>
        ))}
      </dl>
    </div>
  )
}

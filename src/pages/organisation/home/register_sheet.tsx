/*
 * Lets a signed-in user pick what to register with an organisation, then opens the list page that
 * fits the choice. The kind of the organisation decides which rows the sheet offers. The picked
 * kind comes back as the result of the sheet and is turned into a route, together with the data of
 * the organisation.
 */
import { ExtensionOrganiType, OrganiType } from '@/common/organization_enums'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import styles from './register_sheet.module.css'

const { Organization, School, Association, SchoolSociety, JuniorClub, Competition, Team, Player } = OrganiType

/**
 * The same label is used for the row in the sheet and as the name handed to the next page, so a
 * change here shows in both places.
 */
const _labelOf = (kind: OrganiType) => (kind === SchoolSociety ? '校园' : ExtensionOrganiType.name(kind))

const OF_CLUBS = [Association, School, Competition, Team, Player]

/** What may register with an organisation of each kind. */
const KINDS: Partial<Record<number, OrganiType[]>> = {
  [Organization]: [Association, School, Organization, Competition],
  [School]: [Organization, JuniorClub, SchoolSociety, Competition, Team, Player],
  [Association]: [Association, Organization, JuniorClub, SchoolSociety, Competition, Team, Player],
  [SchoolSociety]: OF_CLUBS,
  [JuniorClub]: OF_CLUBS,
  [Competition]: [Association, School, Organization, JuniorClub, SchoolSociety, Team, Player],
  [Team]: [Association, School, Organization, JuniorClub, SchoolSociety, Competition, Player],
  [Player]: [Association, School, JuniorClub, SchoolSociety, Competition, Team],
}

/**
 * A kind without an entry in the table, or no kind at all, gives an empty list rather than an
 * error, and the sheet then has no rows.
 */
export const getBottomSheetChildren = (organizationType: number | undefined) =>
  (KINDS[organizationType ?? 0] ?? []).map((kind) => ({ kind, label: _labelOf(kind) }))

function _open(organisation: OrganiDetailModel, partnerKind: OrganiType): void {
  const { organizationID, sportType, organizationType: organizationKind } = organisation
  const router = OrganiPageRouter.of({
    organizationID,
    name: _labelOf(partnerKind),
    sportType,
    partnerKind,
    organizationKind,
  })
  // Competitions, teams and players have list pages of their own. The remaining kinds share the
  // organisation list, which can tell them apart by the partnerKind in the router.
  if (partnerKind === Competition) G.pushNamed('/cooperationCompetitionList', router)
  else if (partnerKind === Team) G.pushNamed('/cooperationTeamList', router)
  else if (partnerKind === Player) G.pushNamed('/cooperationTeamPlayerAuth', router)
  else G.pushNamed('/cooperationOrganizationList', router)
}

/** The user registers something of their own with the organisation. */
export async function showRegisterBottomSheet(organisation: OrganiDetailModel): Promise<void> {
  // Sign-in is checked before the sheet is shown, so nobody picks a kind in vain.
  if (!G.requireSignIn()) return
  const kind = await showSheet<OrganiType>(<RegisterSheet kindOf={organisation.organizationType} />)
  // Compared with undefined rather than tested for truth, because a kind is a number and only the
  // lack of a choice should stop here.
  if (kind !== undefined) _open(organisation, kind)
}

/**
 * Each row closes the sheet with its own kind, which is the value that showRegisterBottomSheet
 * awaits.
 */
function RegisterSheet({ kindOf }: { kindOf: number | undefined }) {
  const close = useClose()
  return (
    <SheetFrame aria-label="注册">
      {getBottomSheetChildren(kindOf).map(({ kind, label }) => (
        <button key={kind} type="button" className={styles.row} onClick={() => close(kind)}>
          {label}
        </button>
      ))}
    </SheetFrame>
  )
}

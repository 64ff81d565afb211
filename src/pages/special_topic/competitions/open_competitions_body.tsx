/*
 * Lists an organization's competitions for signing up, one JoinCard to a row, and opens a
 * competition when its card is tapped. The rows come page by page from
 * useOrganizationCompetitions, narrowed by the APPLYING state. ruleText words the team size for
 * each card's label.
 */
import { SportType } from '@/common/sport_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusNoNetView } from '@/components/lists/empty_views'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { CompData } from '@/models/match/mat_comp'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { JoinCard } from '../join_card'
import styles from './competitions.module.css'
import { useOrganizationCompetitions } from './organization_competitions'

const APPLYING = 2

interface Props {
  organization: OrganiDetailModel
  title?: string
}

export default function OpenCompetitionsView({ organization, title }: Props) {
  // The same hook without a state serves the competitions tab; the state is what narrows this
  // list.
  const list = useOrganizationCompetitions(organization.organizationID, APPLYING)
  return (
    <>
      <AppNavBar title={title || '赛事报名'} />
      <PagedListView
        list={list}
        failed={<CusNoNetView onTap={() => void list.reload()} />}
        renderItem={(row) => (
          <div className={styles.pageRow}>
            <JoinCard
              title={row.competition?.shortName || row.competition?.name}
              label={ruleText(row)}
              teams={row.season?.participatingTeamCount}
              fewestPlayers={row.season?.leastPlayerNum}
              mostPlayers={row.season?.mostPlayerNum}
              onJoinTap={() => openCompetition(row.competition)}
            />
          </div>
        )}
      />
    </>
  )
}

/** Football counts the goalkeeper apart, except in the smallest teams. */
export function ruleText({ competition, season }: CompData): string {
  // A missing size counts as 0 and gives an empty label. Football with 8 players reads "7 + 1",
  // football with 3 reads "3 v 3", and another sport with 5 reads "5 v 5".
  const players = season?.competitionRules ?? 0
  if (players < 1) return ''
  const isApart = competition?.sportType === SportType.football && players > 3
  return isApart ? `${players - 1} + 1` : `${players} v ${players}`
}

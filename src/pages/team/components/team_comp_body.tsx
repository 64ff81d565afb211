/*
 * Lists a team's competitions as cards, each of which opens its competition on a tap. usePagedList
 * runs the request and holds the rows; PagedListView draws them, or the empty view when there are
 * none. Season, sport and team come from the route's arguments.
 */
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import { CusNoDataView } from '@/components/lists/empty_views'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { TeamCompItem } from '@/models/competition/comp_item'
import type { CompData } from '@/models/match/mat_comp'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { RequestTool } from '@/request/request_tool'
import { seasonOf, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import styles from './team_comp_body.module.css'

/** The competitions that a team takes part in. */
export default function TeamCompView({ args }: { args: TeamDetailsPageRouter }) {
  const list = usePagedList<CompData>({
    failure: '',
    tellsOffline: true,
    shows: 'competition',
    isWhole: true,
    // Takes no page, as one answer holds the whole list, which isWhole declares. Rows are read as
    // TeamCompItem and then converted, because the card and openCompetition work with CompData.
    async request() {
      const { sportType, teamID } = args
      const reply = await new RequestTool().team.teamCompetitions({ ...seasonOf(args), sportType, teamID })
      return reply
        .orTell()
        .rows(TeamCompItem)
        .map((item) => item.toCompData())
    },
  })
  return (
    <PagedListView
      list={list}
      empty={<CusNoDataView bgColor="transparent" />}
      renderItem={(data) => (
        <div className={styles.row}>
          <MatchInfoCard
            className={styles.card}
            compData={data}
            onTap={() => openCompetition(data.competition)}
          />
        </div>
      )}
    />
  )
}

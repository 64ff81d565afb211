/*
 * Lists the teams in a player's history, a page of rows at a time. usePagedList fetches the pages
 * through its request, and PagedListView takes the same list object and draws one HistoryTeamRow
 * for each team.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { HistoryTeamRow } from '@/components/team/history_team_row'
import type { HistoryTeamsModel } from '@/models/player/history_teams_model'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import styles from './lists.module.css'

export default function PlayerMoreTeamsInfoView({ args }: { args: PlayerDetailsPageRouter }) {
  const { playerID, sportType } = args
  const list = usePagedList<HistoryTeamsModel>({
    // The list supplies the page number; the player and the sport come from the router and are the
    // same for each page.
    request: ({ page }) => new RequestTool().team.playerHistoryTeams({ page, playerID, sportType }),
    keepsRows: true,
  })
  return (
    <div className={styles.page}>
      <AppNavBar title="球队" />
      <PagedListView
        className={styles.teams}
        list={list}
        renderItem={(team) => (
          <div className={styles.team}>
            <HistoryTeamRow team={team} sportType={sportType} label="球队名称：" />
          </div>
        )}
      />
    </div>
  )
}

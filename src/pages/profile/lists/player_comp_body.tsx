/*
 * Shows the competitions of one player, page by page. The paged list calls the request with a page
 * number, the route's player and sport are added, and CompetitionRows draws what comes back.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import type { CompData } from '@/models/match/mat_comp'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { CompetitionRows } from './competition_rows'
import styles from './lists.module.css'

export default function PlayerCompView({ args }: { args: PlayerDetailsPageRouter }) {
  const { playerID, sportType } = args
  const list = usePagedList<CompData>({
    async request({ page }) {
      const found = await new RequestTool().match.playerCompetitionList({
        page,
        playerID,
        sportType,
      })
      // A reply without a list counts as an empty page.
      return found.list ?? []
    },
  })
  return (
    <div className={styles.page}>
      <AppNavBar title="赛事" />
      <CompetitionRows list={list} />
    </div>
  )
}

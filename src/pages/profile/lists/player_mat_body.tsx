/*
 * Shows one player's matches through MatchDaysView, which decides the date and direction to ask
 * for; the request here merely adds the route's player and sport, and the reply is returned to
 * that view unchanged.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { MatchDaysView } from '@/components/match_days/match_days_view'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import styles from './lists.module.css'

export default function PlayerMatView({ args }: { args: PlayerDetailsPageRouter }) {
  const { playerID, sportType } = args
  return (
    <div className={styles.page}>
      <AppNavBar title="比赛" />
      <MatchDaysView
        request={({ date, isFuture }) =>
          new RequestTool().match.playerNewMatchList({
            displayDate: date,
            isFuture,
            playerID,
            sportType,
          })
        }
      />
    </div>
  )
}

/*
 * Shows the user's player figures in two halves, football and basketball. A sport without a player
 * archive gets the start-career view instead, and its tap asks the request layer to create the
 * career.
 */
import { PlayerStatDataView } from '@/pages/profile/player_stat_data_view'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { hasPlayerArchive } from '@/service/player_archive'
import { StartCareerView } from '../start_career_view'
import { SportTabs } from './sport_tabs'

/** The user's own figures. */
export default function MyDataView({ args }: { args?: number }) {
  return (
    <SportTabs
      titles={['足球', '篮球']}
      sportType={args}
      page={(sportType) => <Figures sportType={sportType} />}
    />
  )
}

function Figures({ sportType }: { sportType: number }) {
  const { user } = useProvider(UserModelNoti)
  if (hasPlayerArchive(sportType)) {
    const args = PlayerDetailsPageRouter.of({ sportType, embedded: true })
    // The id as key makes React build a new view when the account changes, so no local state
    // passes from one user to the next.
    return <PlayerStatDataView key={user?.id} args={args} hideBack />
  }
  const start = () => new RequestTool().user.createPlayerLife(sportType)
  return <StartCareerView sportType={sportType} onTap={start} />
}

import { screen } from '@/platform/screen'
import { G } from '@/utils/g'

export const MyTeamView = {
  startMyself: () => G.pushNamed('/mineTeam'),
  /** Ends when the page is closed. */
  startMyselfCallback: () => G.pushNamedCallBack('/mineTeam'),
}

/** One list of the user's teams. With `onTap` it is there to choose one. */
export const MyTeamSubView = screen(() => import('./mine/my_team_sub_body'))

import { screen } from '@/platform/screen'

/** The videos of a team. In player mode those of a player, without a title bar. */
export const TeamVideoView = screen(() => import('./view/team_video_body'))

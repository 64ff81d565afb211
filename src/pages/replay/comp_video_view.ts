import { screen } from '@/platform/screen'

/** A competition's tab of highlights and replays. */
export const CompVideoView = screen(() => import('./lists/comp_video_body'))

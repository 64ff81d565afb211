import { screen } from '@/platform/screen'

/** A page that plays one video in landscape: `showPage(<FullScreenVideoView uiState={…} startPosition={0} />)`. */
export const FullScreenVideoView = screen(() => import('./pages/full_screen_video_body'))

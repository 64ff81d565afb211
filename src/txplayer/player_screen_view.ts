import { screen } from '@/platform/screen'

/** `VideoPlayerBody`, loaded when it is first shown: for a page that is large without it. */
export const PlayerScreenView = screen(async () => ({
  default: (await import('./video_player_body')).VideoPlayerBody,
}))

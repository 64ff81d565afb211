/*
 * Draws the player that `FullScreenVideoViewState` builds from the props and starts; that state
 * holds the page's logic.
 */
import { useViewState } from '@/platform/view_state'
import { VideoPlayerBody } from '../video_player_body'
import { type FullScreenVideoProps, FullScreenVideoViewState } from './full_screen_video_state'

export default function FullScreenVideoBody(props: FullScreenVideoProps) {
  return <VideoPlayerBody player={useViewState(FullScreenVideoViewState, props).player} />
}

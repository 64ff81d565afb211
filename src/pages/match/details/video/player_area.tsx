/*
 * Renders the player together with its side list, and separately the button that offers to swap
 * the page for a live room. Both work on the same MatchVideo and draw nothing while its state
 * rules them out.
 */
import { FloatingButtons } from '@/components/buttons/floating_buttons'
import { useListen } from '@/platform/notifier'
import { PlayerScreenView } from '@/txplayer/player_screen_view'
import { Res } from '@/utils/look/res'
import type { MatchVideo } from './match_video'
import styles from './player_area.module.css'
import { SideList } from './side_list'

type Props = { video: MatchVideo }

/** The player, over the header. */
export function PlayerArea({ video }: Props) {
  if (!video.isShown) return null
  // The capture phase runs before the handlers of the player and the list, so the chat input is
  // hidden even when one of them stops the click.
  return (
    <div className={styles.area} onClickCapture={() => video.props.chat.hideInput()}>
      <PlayerScreenView player={video.player} />
      <SideList video={video} />
    </div>
  )
}

/** Turns the page into the live room of the stream that played last. */
export function ExchangeModeButton({ video }: Props) {
  const { uiState } = useListen(video.player)
  // The switch needs a room to go to, and the button belongs to portrait.
  if (!video.sources.currentRoomID || uiState.isLandscape) return null
  return (
    <FloatingButtons isHigh className={styles.exchange}>
      <button type="button" onClick={() => video.buttons.exchangeMode()}>
        <img src={Res.png('match_detail_chat_room_exchage')} alt="切换观看样式" />
      </button>
    </FloatingButtons>
  )
}

/*
 * Translates pointer events into the calls of LiveRoomLikeAnimateState, which counts the likes,
 * and draws the emojis it holds. A press records where it began, a long press starts the holding,
 * and a release or certain movements end it. Single likes come from the click event.
 */
import { type PointerEvent, useRef } from 'react'
import { useLongPress } from '@/components/gestures/use_long_press'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { type LikeProps, LiveRoomLikeAnimateState } from './like_state'
import styles from './live_room_like_animate_view.module.css'

interface Props extends LikeProps {
  /** Of the button and of each emoji, in design units. */
  size: number
  imageName: 'mat_detail_chat_live_like_btn' | 'icon_like_black_bg'
  className?: string
}

/** The like button of a chat. It gathers likes for its caller to send. */
export function LiveRoomLikeAnimateView(props: Props) {
  const state = useViewState(LiveRoomLikeAnimateState, props as LikeProps)
  // Also tells whether the main button is down: other buttons never set it, so their long press
  // starts nothing.
  const pressedAt = useRef<{ x: number; y: number }>(undefined)
  // A right click counts as a long press too, but no release would end it.
  const longPress = useLongPress(() => pressedAt.current && state.startHolding())
  const onPress = (event: PointerEvent) => {
    if (event.button !== 0) return
    pressedAt.current = { x: event.clientX, y: event.clientY }
    // With the capture, a release outside the button still reaches it and ends the holding.
    event.currentTarget.setPointerCapture(event.pointerId)
  }
  const onMove = ({ clientX, clientY }: PointerEvent) => {
    if (!pressedAt.current) return
    const way = [clientX - pressedAt.current.x, clientY - pressedAt.current.y]
    // Holding goes on only while the pointer is both right of and below where it was pressed, or
    // hasn't moved: (5, 3) goes on, (5, 0) and (-2, 4) end it.
    if (way.some(Boolean) && Math.min(...way) <= 0) state.endHolding()
  }
  const side = StyleUtil.css(props.size)
  return (
    <button
      type="button"
      aria-label="点赞"
      className={cx(styles.like, props.className)}
      style={{ width: side, height: side }}
      {...longPress}
      onPointerDownCapture={onPress}
      onPointerMoveCapture={onMove}
      onLostPointerCapture={() => {
        pressedAt.current = undefined
        state.endHolding()
      }}
      onClick={() => state.tap()}
    >
      {state.rising.map(({ id, name, driftsLeft }) => (
        <img
          key={id}
          className={cx(styles.emoji, driftsLeft && styles.left)}
          src={Res.getEmojiPath(name)}
          alt=""
        />
      ))}
      <img src={Res.png(props.imageName)} alt="" />
    </button>
  )
}

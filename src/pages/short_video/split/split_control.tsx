/*
 * Draws the strip of frames with a slider handle at each end. A handle turns pointer drags and
 * arrow keys into inward distances and passes them to the page's state, which moves the model and
 * repaints. The model's offsets come back as the CSS variables --left and --right.
 */
import { type CSSProperties, type KeyboardEvent, type PointerEvent, useRef } from 'react'
import { claimDrags } from '@/components/gestures/claim_drags'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './split_control.module.css'
import type { Side } from './split_model'
import type { SplitShortVideoViewState } from './split_short_video_state'

const HEIGHT = 110
/**
 * The right handle moves inward when it goes left, so its sign is turned round.
 */
const INWARD = { left: 1, right: -1 }
const KEYS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 }

function Handle({ side, state }: { side: Side; state: SplitShortVideoViewState }) {
  // Holds the pointer's last position during a drag and undefined otherwise, which is how move and
  // release tell a drag from mere hovering.
  const lastX = useRef<number>(undefined)
  const { startSecond, endSecond, duration } = state.splitModel
  const release = () => {
    if (lastX.current !== undefined) state.onSplitFinish()
    lastX.current = undefined
  }
  const move = ({ clientX }: PointerEvent) => {
    if (lastX.current === undefined) return
    // Turns screen pixels into design units. If one unit is 0.5 pixels wide, dragging the right
    // handle 10 pixels left gives (-10 * -1) / 0.5 = 20 units inward.
    state.move(side, ((clientX - lastX.current) * INWARD[side]) / StyleUtil.w(1))
    lastX.current = clientX
  }
  return (
    <div
      ref={claimDrags}
      className={styles.handle}
      data-side={side}
      role="slider"
      tabIndex={0}
      aria-label={side === 'left' ? '开始时间' : '结束时间'}
      aria-valuemin={0}
      aria-valuemax={duration}
      aria-valuenow={side === 'left' ? startSecond : endSecond}
      onPointerDown={(event) => {
        // Capture keeps the moves coming after the pointer has slid off the handle, and losing it
        // is what ends the drag.
        event.currentTarget.setPointerCapture(event.pointerId)
        lastX.current = event.clientX
      }}
      onPointerMove={move}
      onLostPointerCapture={release}
      onKeyDown={({ key }: KeyboardEvent) => KEYS[key] && state.moveBySeconds(side, KEYS[key] * INWARD[side])}
    />
  )
}

/** The video's frames, between the handles that choose the stretch. */
export function SplitShortVideoControlWidget({ state }: { state: SplitShortVideoViewState }) {
  const { frames, splitModel, aspectRatio } = state
  const offsets = {
    '--left': StyleUtil.css(splitModel.offsets.left),
    '--right': StyleUtil.css(splitModel.offsets.right),
  }
  return (
    <div className={styles.bar} style={offsets as CSSProperties}>
      <div className={styles.frames}>
        {frames.length === 0 && <img src={Res.getPng('video_files_loading')} alt="加载中" />}
        {frames.map((frame) => (
          // The frames of a video that is stored sideways are made too wide.
          <CusImgCacheView
            key={frame}
            url={frame}
            w={aspectRatio && aspectRatio * HEIGHT}
            h={HEIGHT}
            fit="fill"
            isLocalFile
            isPlaceholder={false}
          />
        ))}
      </div>
      <i className={styles.mask} data-side="left" />
      <i className={styles.mask} data-side="right" />
      <i className={styles.outline} />
      <Handle side="left" state={state} />
      <Handle side="right" state={state} />
    </div>
  )
}

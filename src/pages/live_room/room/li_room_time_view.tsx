/*
 * Draws the cover of a coming live and lays the time left over it. LiRoomTimeState does the
 * counting and announces each tick, and this component places its figures beside their units.
 */
import { Fragment } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { type CountdownProps, LiRoomTimeState } from './li_room_time_state'
import styles from './li_room_time_view.module.css'

/**
 * Joined to `figures` by index, so both must keep the order of days, hours, minutes, seconds.
 */
const UNITS = ['天', '时', '分', '秒']

interface Props extends CountdownProps {
  cover?: string
  /** Stands in for the cover. */
  backdrop: string
  /** The look of the streaming room. */
  isStreaming?: boolean
}

/** Counts down to a live's start over its cover. It fills a positioned box. */
export default function LiRoomTimeView({ cover, backdrop, isStreaming, ...countdown }: Props) {
  // `isCounting` is settled when the state is made: with under a second left no countdown appears,
  // and one that has run out stays at zeros.
  const { isCounting, figures } = useViewState(LiRoomTimeState, countdown)
  const fill = { w: Infinity, h: Infinity, fit: 'cover', defFit: 'cover' } as const
  return (
    <div className={styles.fill}>
      <CusImgCacheView url={cover} defImagePath={backdrop} {...fill} />
      {isCounting && (
        <div className={cx(styles.fill, styles.countdown, isStreaming && styles.streaming)}>
          <div role="timer">
            {UNITS.map((unit, at) => (
              <Fragment key={unit}>
                <b>{figures[at]}</b>
                {unit}
              </Fragment>
            ))}
          </div>
          <p>{'~~~~~~   距离直播还有   ~~~~~~'}</p>
        </div>
      )}
    </div>
  )
}

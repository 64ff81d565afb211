/*
 * Draws the selected day as a strip of 24 hours and turns a tap on it into a moment to play. The
 * bars use proportions that each recording already carries, while the clip start and the play
 * marker are placed from time strings by `_placeOf`. A tap goes the other way, from pixels to a
 * moment, and reaches `state.playFrom` only inside a recording.
 */
import type { MouseEvent } from 'react'
import { dayBounds } from '@/models/court/court_monitor_models'
import { useListen } from '@/platform/notifier'
import { StyleUtil } from '@/utils/look/style_util'
import { TimeTool } from '@/utils/text/time_tool'
import type { CourtMonitorDetailState } from './court_monitor_state'
import styles from './timeline.module.css'

/** In design units. */
const HOUR = 90
/**
 * 24 * 90 = 2160 design units.
 */
const WIDTH = 24 * HOUR
const LABEL = 107
const HOURS = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, '0')}:00`)

type Props = { state: CourtMonitorDetailState }

/** Where a moment lies on the strip of its own day, in design units. */
function _placeOf(time: string): number {
  // The date part of the text picks the day, the rest the place in it: in a day of 24 hours, 06:00
  // is a quarter of the way, at 540 of 2160.
  const { from, to } = dayBounds(time.slice(0, 10))
  return ((TimeTool.dateToEpoch(time) - from) / (to - from)) * WIDTH
}

/** A day as 24 hours side by side, with a bar for each recording. A tap plays from there. */
export function CourtMonitorTimeView({ state }: Props) {
  const { day } = state

  const onTap = ({ clientX, currentTarget }: MouseEvent<HTMLElement>) => {
    const { left, width } = currentTarget.getBoundingClientRect()
    const { from, to } = dayBounds(day.date ?? '')
    // Measured against the strip as it is on screen, so scrolling and scaling need no correction:
    // 270 px into a strip of 1080 px is a quarter of the day.
    const time = from + Math.trunc(((clientX - left) / width) * (to - from))
    // Recordings count in seconds, the tap in milliseconds. A tap in a gap, or exactly on an edge,
    // does nothing.
    const isRecorded = day.videoList.some(
      ({ begin = 0, end = 0 }) => begin * 1000 < time && time < end * 1000,
    )
    if (isRecorded) state.playFrom(new Date(time))
  }
  return (
    <div className={styles.scroller}>
      <button
        type="button"
        className={styles.strip}
        style={{ width: StyleUtil.css(WIDTH) }}
        aria-label="录像时间轴"
        onClick={onTap}
      >
        {day.videoList.map(({ begin, startProportion = 0, videoProportion = 0 }) => (
          <i
            key={begin}
            className={styles.bar}
            style={{ left: `${startProportion * 100}%`, width: `${videoProportion * 100}%` }}
          />
        ))}
        <ClipStart time={day.videoList.length > 0 ? day.cutStartTime : ''} />
        <PlayMarker state={state} />
        {HOURS.map((hour) => (
          <span key={hour} className={styles.hour}>
            {hour}
          </span>
        ))}
      </button>
    </div>
  )
}

function ClipStart({ time }: { time: string }) {
  if (!time) return null
  const left = _placeOf(time)
  // Near midnight the label moves to the left of its line, or it would stick out of the strip: at
  // 2100, which is over 2053, it starts at 1993.
  const labelLeft = left > WIDTH - LABEL ? left - LABEL : left
  return (
    <>
      <i className={styles.start} style={{ left: StyleUtil.css(left) }} />
      <span className={styles.label} style={{ left: StyleUtil.css(labelLeft) }}>
        {time.slice(11)}
      </span>
    </>
  )
}

function PlayMarker({ state }: Props) {
  // Listening here, and not in the whole timeline, lets a new position redraw just the marker.
  useListen(state.position)
  const { hidePlayTag, currentPlayPosition } = state.day
  if (hidePlayTag || !currentPlayPosition) return null
  return <i className={styles.position} style={{ left: StyleUtil.css(_placeOf(currentPlayPosition)) }} />
}

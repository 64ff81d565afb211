import { useEffect, useReducer } from 'react'
import { serverNow } from '@/platform/clock'
import { PlaytimeTool } from '@/utils/text/playtime_tool'
import { TimeTool } from '@/utils/text/time_tool'

const MINUTE_MS = 60_000
const BLINK_MS = 2000

/** The whole minutes since that time. They are read off a clock, so sleep can't make them drift. */
export function useMinutesSince(time: string | undefined): number | undefined {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  useEffect(() => {
    const start = TimeTool.tryParse(time)?.getTime()
    if (start === undefined) return
    let timer: ReturnType<typeof setTimeout>
    const wait = () => {
      timer = setTimeout(tick, MINUTE_MS - ((serverNow() - start) % MINUTE_MS))
    }
    const tick = () => {
      redraw()
      wait()
    }
    wait()
    return () => clearTimeout(timer)
  }, [time])
  return PlaytimeTool.getTime(time)
}

function _blink(mark: HTMLElement): () => void {
  const frames = { opacity: [1, 0], easing: 'steps(2, jump-none)' }
  const animation = mark.animate(frames, { duration: 2 * BLINK_MS, iterations: Number.POSITIVE_INFINITY })
  // One starting point for all marks, so that they blink together.
  animation.startTime = 0
  return () => animation.cancel()
}

/** The blinking minute mark after a running clock. */
export function TimeKeepFlickerView() {
  return (
    <span ref={_blink} style={{ display: 'inline-block' }} aria-hidden>
      '
    </span>
  )
}

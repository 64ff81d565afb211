import { watchBackground } from './app_lifecycle'

const LONGEST_WAIT_MS = 1000
const REST_MS = 500
const ACTIVITY = ['pointerdown', 'keydown', 'scroll']

/** Ends when the browser has nothing to do that the user waits for, has been busy for a while or is being left. */
export async function whenIdle(): Promise<void> {
  if (globalThis.document?.hidden) return
  let stop = () => {}
  await new Promise<void>((resolve) => {
    stop = watchBackground(() => resolve())
    if ('requestIdleCallback' in globalThis) {
      // biome-ignore lint/style/noRestrictedGlobals: Safari, which lacks it, takes the other way
      requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT_MS })
    } else setTimeout(resolve)
  })
  stop()
}

/** For what keeps a slow phone busy: ends once the user has neither scrolled nor tapped for a moment. */
export async function whenAtRest(): Promise<void> {
  const activity = new AbortController()
  await new Promise<void>((resolve) => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(resolve, REST_MS)
    }
    const options = { capture: true, passive: true, signal: activity.signal }
    for (const event of ACTIVITY) globalThis.addEventListener?.(event, wait, options)
    wait()
  })
  activity.abort()
  await whenIdle()
}

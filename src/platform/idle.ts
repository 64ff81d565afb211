import { watchBackground } from './app_lifecycle'

const LONGEST_WAIT_MS = 1000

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

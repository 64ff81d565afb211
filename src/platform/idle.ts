const LONGEST_WAIT_MS = 1000

/** Ends when the browser has nothing to do that the user waits for, or has been busy for a while. */
export function whenIdle(): Promise<void> {
  return new Promise((resolve) => {
    if ('requestIdleCallback' in globalThis) {
      // biome-ignore lint/style/noRestrictedGlobals: Safari, which lacks it, takes the other way
      requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT_MS })
    } else setTimeout(resolve)
  })
}

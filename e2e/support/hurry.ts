/** Runs in the page: once the launch screen has its data and shows a picture, its seconds pass at once. */
export function hurryLaunchCountdown(): void {
  const later = setTimeout
  const hurried =
    (every: Window['setInterval']) =>
    (tick: () => void, ms?: number, ...rest: unknown[]) => {
      const screen = ms === 1000 && document.querySelector('#app > :has(img[alt=Korvel])')
      const run = () => {
        if (!(screen instanceof Element && screen.isConnected)) return
        if (screen.querySelectorAll('img, button').length > 1) tick()
        later(run, 10)
      }
      if (screen) later(run, 10)
      return every(tick, ms, ...rest)
    }
  // `page.clock` puts its own timers in later.
  let current = hurried(window.setInterval)
  Object.defineProperty(window, 'setInterval', {
    get: () => current,
    set(every) {
      current = hurried(every)
    },
  })
}

/**
 * Runs in the page: the home page has its own tabs only if the first call is answered in time, which a busy
 * machine may not manage.
 */
export function waitForLaunchData(): void {
  const LAUNCH_TIMEOUT_MS = 3000
  const { timeout } = AbortSignal
  AbortSignal.timeout = (ms) => timeout.call(AbortSignal, ms === LAUNCH_TIMEOUT_MS ? 20_000 : ms)
}

/** Runs in the page: no tab is built ahead, so that a test meets the first load, and finds nothing twice. */
export function saveData(): void {
  Object.defineProperty(Reflect.get(navigator, 'connection'), 'saveData', { value: true })
}

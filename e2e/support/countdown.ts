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

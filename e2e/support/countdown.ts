/** Runs in the page: once the launch screen has its data and shows a picture, its seconds pass at once. */
export function hurryLaunchCountdown(): void {
  const later = setTimeout
  const every = setInterval
  const hurried = (tick: () => void, ms?: number, ...rest: unknown[]) => {
    const screen = document.querySelector('#app > :has(img[alt=Korvel])')
    if (screen && ms === 1000) {
      window.setInterval = every
      const run = () => {
        if (!screen.isConnected) return
        if (screen.querySelectorAll('img, button').length > 1) tick()
        later(run, 10)
      }
      later(run, 10)
    }
    return every(tick, ms, ...rest)
  }
  Object.assign(window, { setInterval: hurried })
}

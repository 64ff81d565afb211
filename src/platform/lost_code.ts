// Code that didn't load. `service/new_release.ts` finds out whether it is gone for good, and fills this in.

export const lostCode = {
  /** The errors that a screen shows itself, with a button to try again. */
  shown: new WeakSet<object>(),
  /** Starts the app anew where trying again is of no use, and answers true. */
  restart: async (_error: unknown): Promise<boolean> => false,
  /** Asks the user for a new start, if it was code that failed to load, and only that helps. */
  ask: (_error: unknown): void => {},
}

/** For code that the user waits for. What `run`, `whileHere` and lists load counts by itself. */
export function awaited<T>(code: Promise<T>): Promise<T> {
  code.catch(lostCode.ask)
  return code
}

/** For a worker's file, that some of the user's doings may wait for. Every `import()` tells by itself. */
export function reportLoss(file: string): void {
  dispatchEvent(Object.assign(new Event('vite:preloadError'), { payload: new Error(file) }))
}

/**
 * When a file's preload has failed, Safari answers every `import()` of it with that failure. Another request for the
 * file makes it forget.
 */
export function forgetFailedPreloads(): void {
  const forget = ({ target }: Event) => {
    if (target instanceof HTMLLinkElement && target.rel === 'modulepreload')
      fetch(target.href, { method: 'HEAD' }).catch(() => {})
  }
  document.addEventListener('error', forget, true)
}

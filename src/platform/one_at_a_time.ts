/** A second tap within this time belongs to the first. */
export const DOUBLE_TAP_MS = 300
/** Longer than it takes to see a change and hold back a tap that was already on its way. */
export const SETTLE_MS = 500

const _running = new Set<unknown>()

/** Does nothing while work with the same key goes on: the second of two quick taps would open a second screen. */
export async function oneAtATime<T>(key: unknown, work: () => Promise<T>): Promise<T | undefined> {
  if (_running.has(key)) return undefined
  _running.add(key)
  try {
    return await work()
  } finally {
    _running.delete(key)
  }
}

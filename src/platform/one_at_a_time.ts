import { type Route, rootNavigator } from './navigator'

/** A second tap within this time belongs to the first. */
export const DOUBLE_TAP_MS = 300

/** Where the work of each key was begun. */
const _running = new Map<unknown, Route | undefined>()

/**
 * Does nothing while work with the same key goes on: the second of two quick taps would open a second screen. On
 * another page a tap is a new one, as what the first brings is of no use there.
 */
export async function oneAtATime<T>(key: unknown, work: () => Promise<T>): Promise<T | undefined> {
  const { topPage } = rootNavigator
  if (_running.has(key) && _running.get(key) === topPage) return undefined
  _running.set(key, topPage)
  try {
    return await work()
  } finally {
    if (_running.get(key) === topPage) _running.delete(key)
  }
}

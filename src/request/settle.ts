import { UnsureError } from '@/platform/readable_error'

/**
 * When no answer comes to the change, `find` gets from the server what came of it: false when it has failed, nothing
 * when that can't be told.
 */
export async function settle<T>(change: Promise<T>, find: () => Promise<T | false | undefined>): Promise<T> {
  try {
    return await change
  } catch (error) {
    if (!(error instanceof UnsureError)) throw error
    const outcome = await find().catch(() => undefined)
    if (outcome) return outcome
    throw outcome === false ? error.cause : error
  }
}

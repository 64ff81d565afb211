import { UnsureError } from '@/platform/readable_error'

/**
 * For a change that the server can be asked about. When no answer comes to it, `isDone` asks: what is done has been
 * `accepted`, and what isn't has failed. Only where that stays open too does the `UnsureError` go on.
 */
export async function settle<T>(
  change: Promise<T>,
  accepted: T,
  isDone: () => Promise<boolean | undefined>,
): Promise<T> {
  try {
    return await change
  } catch (error) {
    if (!(error instanceof UnsureError)) throw error
    const answer = await isDone().catch(() => undefined)
    if (answer) return accepted
    throw answer === false ? error.cause : error
  }
}

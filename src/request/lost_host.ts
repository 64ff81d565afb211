import { RequestURLCached } from './request_url_cached'

/** A host that is silent for so long may be lost. */
const SILENCE_MS = 3000

/** Gives a call up after some time, or when its host is found to be lost. Run `stop` once it has an answer. */
export function watchCall(timeout: number): { signal: AbortSignal; stop: () => void } {
  const call = new AbortController()
  const giveUp = () => call.abort()
  const timer = setTimeout(giveUp, timeout)
  const silence = setTimeout(() => void RequestURLCached.leaveLostHost(), SILENCE_MS)
  const stopListening = RequestURLCached.hostLoss.addListener(giveUp)
  return {
    signal: call.signal,
    stop() {
      clearTimeout(timer)
      clearTimeout(silence)
      stopListening()
    },
  }
}

/** For what only reads: a failure whose host was lost is asked of the next one. What is sent never goes out twice. */
export async function readAgain<T>(read: () => Promise<T>): Promise<T> {
  const { baseUrl } = RequestURLCached.apiConfig
  const hasMoved = () => baseUrl !== RequestURLCached.apiConfig.baseUrl
  try {
    const answer = await read()
    if (answer !== undefined || !hasMoved()) return answer
  } catch (error) {
    if (!hasMoved()) throw error
  }
  return read()
}

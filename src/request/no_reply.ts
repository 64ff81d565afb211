import { TransportError } from './http_client'

/** For `catch`: a request without a usable reply answers nothing, while a fault of ours still throws. */
export function noReply(error: unknown): undefined {
  if (!(error instanceof TransportError)) throw error
  return undefined
}

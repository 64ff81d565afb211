import md5 from 'blueimp-md5'

/** What the `sign` header covers. `token` is empty when nobody is signed in. */
export interface SignedParts {
  endpoint: string
  timestamp: string
  deviceID: string
  token: string
  body: string
}

/** The local service checks requests with this same function. */
export function signRequest(key: string, parts: SignedParts): string {
  return md5([parts.endpoint, parts.timestamp, parts.deviceID, parts.token, parts.body].join('\n'), key)
}

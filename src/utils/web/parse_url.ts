/** The address as a `URL`, if it is one. `URL.parse` and `URL.canParse` are newer than our oldest web views. */
export function parseUrl(address: string | undefined): URL | undefined {
  try {
    return new URL(address ?? '')
  } catch {
    return undefined
  }
}

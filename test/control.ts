/** Sends the local service's test controls, which sandbox/README.md lists. */
export function control(origin: () => string) {
  return async <R = Record<string, unknown>>(command: string, body: object = {}): Promise<R> => {
    const response = await fetch(`${origin()}/sandbox/${command}`, {
      method: 'POST',
      body: JSON.stringify(body),
    })
    const { code, msg, data } = await response.json()
    if (code !== 200) throw new Error(`${command}: ${msg}`)
    return data
  }
}

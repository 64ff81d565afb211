import type { Page, Route } from 'playwright-core'

/** An endpoint's name, a pattern of names, or `EVERY_CALL`. */
type Endpoints = string | RegExp
/** What the service sends: `data` in its envelope. */
export type Envelope = { code: number; status: number; msg: string; data: unknown }

export const EVERY_CALL = /./

/** The name of the endpoint, for an address of the API or of the statistics. */
export function endpointOf(url: string | URL): string | undefined {
  return new URL(url).pathname.match(/^\/(?:api|stat)\/(.+)/)?.[1]
}

const _callsOf = (endpoints: Endpoints) => (url: URL) => {
  const name = endpointOf(url)
  return !!name && (typeof endpoints === 'string' ? name === endpoints : endpoints.test(name))
}

async function intercept(page: Page, endpoints: Endpoints, handle: (route: Route) => Promise<void>) {
  const matches = _callsOf(endpoints)
  const calls: Promise<void>[] = []
  const handler = (route: Route) => {
    const call = handle(route)
    calls.push(call)
    return call
  }
  await page.route(matches, handler)
  return async () => {
    // A call that is under way would go to the service after all.
    await Promise.allSettled(calls)
    await page.unroute(matches, handler)
  }
}

/** The calls get HTTP 502. Answers the function that ends it. */
export function fail(page: Page, endpoints: Endpoints) {
  return intercept(page, endpoints, (route) => route.fulfill({ status: 502 }))
}

/** The server says no, in these words. Answers the function that ends it. */
export function refuse(page: Page, endpoints: Endpoints, msg: string, code = 200) {
  return intercept(page, endpoints, (route) => route.fulfill({ json: { code, status: 0, msg, data: null } }))
}

/** A promise, and the function that fulfils it. */
function signal(): [Promise<void>, () => void] {
  let send = () => {}
  const sent = new Promise<void>((resolve) => {
    send = resolve
  })
  return [sent, send]
}

/** The calls are slow: they wait until the function that this answers is called. */
export const hold = (page: Page, endpoints: Endpoints) => holdFiles(page, _callsOf(endpoints))

/** The same for whatever else the page loads. */
export async function holdFiles(page: Page, files: RegExp | ((url: URL) => boolean)): Promise<() => void> {
  const [released, release] = signal()
  await page.route(files, (route) => released.then(() => route.fallback()))
  return release
}

/** Nothing when the phone is closed while the call is under way. */
function _replyTo<Data>(route: Route): Promise<(Envelope & { data: Data }) | undefined> {
  return route
    .fetch()
    .then((response) => response.json())
    .catch(() => undefined)
}

/** Asks with `ask`, and waits for the service's reply, which reaches the page when the function is called. */
export async function delayReply(page: Page, endpoints: Endpoints, ask: () => Promise<unknown>) {
  const [answered, onAnswer] = signal()
  const [delivered, deliver] = signal()
  await intercept(page, endpoints, async (route) => {
    const json = await _replyTo(route)
    if (!json) return route.abort()
    onAnswer()
    await delivered
    await route.fulfill({ json })
  })
  await ask()
  await answered
  return deliver
}

/** The service does as it is told, but its answers are lost. Answers the function that ends it. */
export function loseReplies(page: Page, endpoints: Endpoints) {
  return intercept(page, endpoints, async (route) => {
    await _replyTo(route)
    await route.abort()
  })
}

/** The service's replies are changed on their way. Answers the function that ends it. */
export function rewrite<Data>(
  page: Page,
  endpoints: Endpoints,
  change: (reply: Envelope & { data: Data }) => unknown,
) {
  return intercept(page, endpoints, async (route) => {
    const json = await _replyTo<Data>(route)
    if (!json) return route.abort()
    change(json)
    await route.fulfill({ json })
  })
}

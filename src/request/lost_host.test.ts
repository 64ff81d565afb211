/*
 * Checks when the app leaves a host that no longer answers, and what becomes of the calls under
 * way. A stubbed `fetch` plays both hosts, pings included, and notes the app's own calls in the
 * order they reach it. The tests read that list to see where a call went and that nothing was sent
 * twice. The chosen host is static state in `RequestURLCached`, so `start` has to run before a
 * test makes a call.
 */
import { expect, test, vi } from 'vitest'
import { settings } from '@/common/settings'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { HttpClient } from './http_client'
import { readAgain } from './lost_host'
import { RequestURLCached } from './request_url_cached'

const FIRST = 'https://first.test/'
const SECOND = 'https://second.test/'
const app = new HttpClient('app')

type Behaviour = 'well' | 'slow' | 'lost' | 'stuck'

/** Starts the app on two hosts that behave so, and answers the calls that reach them. */
function start(hosts: Record<string, Behaviour>): string[] {
  NetStateTool.currentState = 'wifi'
  vi.stubGlobal('location', new URL(FIRST))
  RequestURLCached.init()
  RequestURLCached.mergeAppDomains([SECOND])
  const calls: string[] = []
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    const { origin, pathname } = new URL(String(url))
    const behaviour = hosts[`${origin}/`]
    const isPing = pathname === '/ping'
    if (!isPing) calls.push(String(url))
    if (behaviour === 'lost' || (behaviour === 'stuck' && isPing)) throw new TypeError('refused')
    // A ping to a slow host is answered after 50 ms. Any other call that gets here, unless its
    // host is `well`, hangs until its signal aborts, so without a timeout it would never settle.
    if (behaviour === 'slow' && isPing) await new Promise((done) => setTimeout(done, 50))
    else if (behaviour !== 'well') {
      await new Promise((_, fail) => init?.signal?.addEventListener('abort', () => fail(init.signal?.reason)))
    }
    return Response.json({ code: 200 })
  })
  return calls
}

test.each<Behaviour>(['lost', 'stuck'])(
  'when the host is %s, the app and all that is derived from it move to the next one',
  async (behaviour) => {
    const calls = start({ [FIRST]: behaviour, [SECOND]: 'well' })
    expect((await readAgain(() => app.post('Read'))).ok).toBe(true)
    expect(calls).toEqual([`${FIRST}api/Read`, `${SECOND}api/Read`])
    expect(RequestURLCached.apiConfig).toMatchObject({
      socketUrl: 'wss://second.test/socket',
      webViewUrl: `${SECOND}web/`,
    })
    expect([settings.captchaUrl, settings.statUrl, settings.storageUrl]).toEqual(
      ['captcha/', 'stat/', 'storage/'].map((path) => SECOND + path),
    )
    expect(settings.imageHosts).toEqual(['second.test', 'first.test'])
    // `location` still names the first host, so a second `init` must not go back to it.
    expect(RequestURLCached.init().baseUrl).toBe(`${SECOND}api/`)
  },
)

test('what is sent goes out once', async () => {
  const calls = start({ [FIRST]: 'lost', [SECOND]: 'well' })
  // Without `readAgain` the failure reaches the caller, though the app has moved by then: the next
  // call goes to the second host.
  await expect(app.post('Send')).rejects.toThrow()
  await app.post('SendNext')
  expect(calls).toEqual([`${FIRST}api/Send`, `${SECOND}api/SendNext`])
})

test('what a slow host was sent is waited for, while the next call goes to a faster one', async () => {
  const calls = start({ [FIRST]: 'well', [SECOND]: 'well' })
  let answer = () => {}
  const answering = new Promise<void>((done) => {
    answer = done
  })
  const reply = vi.mocked(fetch).getMockImplementation() as typeof fetch
  vi.mocked(fetch).mockImplementation(async (...request) => {
    // This holds back pings to the first host as well, so the second is the one that answers.
    if (String(request[0]).startsWith(FIRST)) await answering
    return reply(...request)
  })
  const sent = app.post('Send')
  await RequestURLCached.leaveLostHost()
  await app.post('SendNext')
  answer()
  expect((await sent).ok).toBe(true)
  // `Send` was made first but is noted last: it reaches the noting stub only after `answer()`.
  expect(calls).toEqual([`${SECOND}api/SendNext`, `${FIRST}api/Send`])
})

test.each([
  ['that is only slow', { [FIRST]: 'slow', [SECOND]: 'well' }],
  ['when no other answers, as without a network', { [FIRST]: 'lost', [SECOND]: 'lost' }],
] as const)('the app stays with a host %s', async (_, hosts) => {
  const calls = start(hosts)
  // `baseUrl` is unchanged after the failure, so `readAgain` throws it on and `Read` is noted
  // once.
  await expect(readAgain(() => app.post('Read', {}, { timeout: 20 }))).rejects.toThrow()
  expect(calls).toEqual([`${FIRST}api/Read`])
  expect(RequestURLCached.apiConfig.baseUrl).toBe(`${FIRST}api/`)
})

test('a call is given up in time, also when its answer has begun', async () => {
  start({ [FIRST]: 'well' })
  vi.mocked(fetch).mockImplementation(async (_, init) => {
    const stuck = new ReadableStream({
      start: (body) => init?.signal?.addEventListener('abort', () => body.error(init.signal?.reason)),
    })
    // `fetch` resolves at once here while the body never ends, so the 20 ms must also cover
    // reading the body.
    return new Response(stuck)
  })
  await expect(app.post('Read', {}, { timeout: 20 })).rejects.toThrow('网络异常')
})

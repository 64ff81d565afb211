/*
 * Checks the HTTP client against a local service or a replaced `fetch`: how a session ends, which
 * headers go out, what the user reads when no usable reply comes, and how the API host is chosen.
 * Toasts, the network state and the signed-in user are shared by the whole app, so the tests set
 * them directly and read the result there. Several steps depend on the order in which the client
 * reads this state before, during and after a request.
 */
import { fakeHost } from '@test/fake_host'
import { startLocalService } from '@test/local_service'
import { answer } from '@test/replies'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { settings } from '@/common/settings'
import { UserDataModel } from '@/models/account/user_data_model'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { ViewState } from '@/platform/view_state'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { HttpClient, TransportError } from './http_client'
import { RequestURLCached } from './request_url_cached'

const app = new HttpClient('app')
/**
 * A bare view, enough to see which message `run` shows for a failed request.
 */
class Form extends ViewState {}

beforeEach(() => {
  CacheUserTool.user = undefined
  NetStateTool.currentState = 'wifi'
})

describe('sessions', () => {
  test('an expired session signs the user out and opens the login, once for all calls under way', async () => {
    const { control } = await startLocalService()
    RequestURLCached.apiConfig.checkProtocol = 1
    let decline = () => {}
    // The login stays open until the test calls `decline`, which each new login replaces.
    const oneKeyLogin = () => new Promise<void>((resolve) => (decline = resolve))
    const host = fakeHost('android', { oneKeyLogin })
    const openLogin = vi.spyOn(G, 'launchLogin')
    // Catches the listeners that a sign-out registers, so that the test can send the touch itself.
    const touches = new EventTarget()
    vi.stubGlobal('addEventListener', touches.addEventListener.bind(touches))
    vi.stubGlobal('removeEventListener', touches.removeEventListener.bind(touches))
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
    expect((await app.post('WebSocketKey')).ok).toBe(true)

    await control('expireSessions')
    // Both calls carry the same token. The first refusal signs the user out, so the second finds
    // its token outdated and ends nothing.
    await Promise.all([app.post('WebSocketKey'), app.post('StartUp')])
    expect(CacheUserTool.user).toBeUndefined()
    expect(toastOverlay.value?.message).toBe('登录已失效，请重新登录！')

    vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ code: 400 }))
    // This one has no token, and neither has the app, so the tokens match. It is `hasJustLeft`
    // that holds back a second login.
    await app.post('UserPerson')
    expect(openLogin).toHaveBeenCalledOnce()
    // Exactly one message: the login itself. A normal sign-out would also have had the host
    // prepare the next one.
    expect(host.sent('oneKeyLogin')).toMatchObject([{ accelerate: false }])

    decline()
    // Gives the client time to notice the closed login and call `stayAway`, which sets
    // `hasJustLeft` again.
    await G.sleep(0)
    await app.post('UserPerson')
    expect(openLogin, 'nobody has touched anything since').toHaveBeenCalledOnce()
    touches.dispatchEvent(new Event('click'))
    // Only after the click, as its handler calls the stubbed `removeEventListener`.
    vi.unstubAllGlobals()
    await app.post('UserPerson')
    // Covers the tip the way a caller's own failure would. The client's timer must bring it back,
    // which the last line checks.
    G.toast('收藏失败')
    expect(openLogin).toHaveBeenCalledTimes(2)
    // Closes the second login too, since the client keeps an open one in a module variable that
    // later tests share.
    decline()
    await G.sleep(0)
    expect(toastOverlay.value?.message).toBe('登录已失效，请重新登录！')
  })

  test('the service refuses a call signed with another key', async () => {
    await startLocalService()
    vi.spyOn(settings, 'signKey', 'get').mockReturnValue('guessed')
    // A refusal is a reply that isn't `ok`, not a thrown error.
    expect((await app.post('WebSocketKey')).ok).toBe(false)
  })
})

test('every call tells whether the teenager mode is on', async () => {
  const sent = answer()
  await app.post('X')
  TeenagerModeTool.setMode(true)
  await new HttpClient('web').post('X')
  TeenagerModeTool.setMode(false)
  expect(sent.map(({ headers }) => headers.get('young'))).toEqual(['0', '1'])
})

test('statistics wait until the browser is idle or being left, and tell who was signed in before', async () => {
  const sent = answer()
  const page = Object.assign(new EventTarget(), { hidden: false })
  vi.stubGlobal('document', page)
  // Never runs its callback, so only the page event below can release the request.
  vi.stubGlobal('requestIdleCallback', () => {})
  CacheUserTool.user = UserDataModel.of({ accessToken: 'mine' })
  // Not awaited, as it can't finish yet. The token is read before the wait, which is why the
  // sign-out on the next line doesn't change it.
  const record = new HttpClient('stat').post('X')
  CacheUserTool.user = undefined
  await G.sleep(0)
  expect(sent).toEqual([])
  page.dispatchEvent(new Event('visibilitychange'))
  await record
  vi.unstubAllGlobals()
  expect(sent[0].headers.get('token')).toBe('mine')
})

describe('no usable reply', () => {
  test.each([
    ['a page instead of JSON', () => new Response('<html>')],
    ['a list instead of an envelope', () => Response.json([])],
    ['a server error', () => Response.json({ code: 200 }, { status: 502 })],
  ])('%s is a transport error', async (_, answer) => {
    await startLocalService()
    vi.spyOn(globalThis, 'fetch').mockImplementation(async () => answer())
    await expect(app.post('StartUp')).rejects.toBeInstanceOf(TransportError)
    // Online, the client shows nothing and leaves the message to its caller.
    expect(toastOverlay.value).toBeUndefined()
  })

  test.each([
    ['a broken connection', () => Promise.reject(new TypeError('failed')), true],
    ['a page of a gateway', async () => new Response('<html>', { status: 502 }), true],
    ['a page instead of JSON', async () => new Response('<html>'), true],
    ['a refused request', async () => new Response('', { status: 413 }), false],
  ])('after %s, what changes something tells whether it may have', async (_, answer, isUnsure) => {
    // Without a usable answer the change may have happened, so the message sends the user to look.
    // A 4xx status such as 413 means the server turned it down, and the form's own failure text
    // shows.
    await startLocalService()
    vi.spyOn(globalThis, 'fetch').mockImplementation(answer)
    const run = () =>
      new Form({}).mount().run(() => app.post('X', {}, { place: '相册' }), { failure: '上传失败' })
    await run()
    expect(toastOverlay.value?.message).toBe(isUnsure ? '未能确认是否成功，请先查看相册' : '上传失败')
    // Offline from the start, the request counts as never sent, so nothing is unsure.
    NetStateTool.currentState = 'none'
    await run()
    expect(toastOverlay.value?.message).toBe('当前无法连接到网络!')
  })

  test('a change whose answer is lost as the network goes may have happened', async () => {
    vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
      // The network goes after the client has noted that it was online, so the change still counts
      // as possibly done. With an empty `place` the message names nowhere to look.
      NetStateTool.currentState = 'none'
      throw new TypeError('failed')
    })
    await new Form({}).mount().run(() => app.post('X', {}, { place: '' }))
    expect(toastOverlay.value?.message).toBe('未能确认是否成功')
  })

  test('offline, only calls that the user waits for say so', async () => {
    vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('failed'))
    NetStateTool.currentState = 'none'
    await Promise.allSettled([new HttpClient('stat').post('X'), app.post('X', {}, { quiet: true })])
    expect(toastOverlay.value).toBeUndefined()
    await expect(app.post('X')).rejects.toThrow()
    // The client marks the error as told, so the form doesn't cover the network message with its
    // own failure.
    await new Form({}).mount().run(() => app.post('X'), { failure: '登录失败' })
    expect(toastOverlay.value?.message).toBe('当前无法连接到网络!')
  })
})

describe('the API configuration', () => {
  test('a saved one that does not parse gives way to the built-in one', async () => {
    const { origin } = await startLocalService()
    preferences.setString('api_url', '{"baseUrl":')
    expect(RequestURLCached.init().baseUrl).toBe(`${origin}/api/`)
    expect(preferences.getString('api_url')).toBeUndefined()
  })

  test('a build that names other servers takes them and keeps the consent', async () => {
    await startLocalService()
    RequestURLCached.apiConfig.checkProtocol = 1
    RequestURLCached.saveApiConfig()
    // The second service has another origin, which must win over the saved one, while
    // `checkProtocol` comes from what was saved.
    const { origin } = await startLocalService()
    expect(RequestURLCached.init()).toMatchObject({ baseUrl: `${origin}/api/`, checkProtocol: 1 })
  })

  test('the fastest host that answers wins, even when a dead one fails sooner; not again for three minutes', async () => {
    await startLocalService()
    const delays: Record<string, number> = { 'fast.test': 20, 'slow.test': 60 }
    const probe = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
      const delay = delays[new URL(String(url)).host]
      // A host without a delay fails at once, before the 20 ms of the fastest, so a plain race
      // would end with this error.
      if (!delay) throw new TypeError('refused')
      return G.sleep(delay).then(() => new Response())
    })
    // One address ends in a slash and the other doesn't; both must give a proper base address.
    RequestURLCached.mergeAppDomains(['https://slow.test/', 'https://fast.test'])
    await RequestURLCached.filterTheBestApiHost()
    await RequestURLCached.filterTheBestApiHost()
    expect(RequestURLCached.apiConfig.baseUrl).toBe('https://fast.test/api/')
    // Three hosts, the local service's among them, are probed once each; the second run adds none.
    expect(probe).toHaveBeenCalledTimes(3)
  })
})

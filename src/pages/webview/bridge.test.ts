import { readFileSync } from 'node:fs'
import { fakeHost } from '@test/fake_host'
import { fakeScreens } from '@test/fake_screens'
import { answer, ok } from '@test/replies'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { KvlPath, VideoDownloadMediaInfo } from '@/models/content/download_models'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { loadingOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { UserModelNoti } from '@/provider/user_model_noti'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { TransportError } from '@/request/http_client'
import { RequestTool } from '@/request/request_tool'
import { RequestURLCached } from '@/request/request_url_cached'
import { RequestWebview } from '@/request/request_webview'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'
import { CHANNELS } from './bridge/channels'
import type { AppMessage } from './bridge/protocol'
import { CusWebViewState } from './cus_web_state'

const ORIGIN = 'https://korvel.test'
const OWN = `${ORIGIN}/web/tovaweb/index.html#/a?token=`

beforeEach(() => {
  vi.stubGlobal('location', new URL('https://korvel.test/'))
  vi.spyOn(StatUtil, 'visitRecord').mockImplementation(() => {})
  RequestURLCached.init()
})
afterEach(() => {
  CacheUserTool.user = undefined
  vi.useRealTimers()
})

function open(url = OWN, { loaded = true } = {}) {
  const screens = fakeScreens('/index', '/webViewPage')
  const page = new CusWebViewState({ args: WebviewPageRouter.of({ url }) }).mount(rootNavigator.top)
  onTestFinished(() => page.unmount())
  const { container } = page
  const calls: { name: string; args: unknown[]; id?: number; origin: string }[] = []
  const source = {
    postMessage: (message: AppMessage, origin: string) =>
      message.korvel === 'call' && calls.push({ ...message, origin }),
  }
  container.frame = source
  const send = (data: unknown, from = {}) => container.onMessage({ source, origin: ORIGIN, data, ...from })
  const post = (channel: string, message: unknown, from = {}) =>
    send(
      { korvel: 'message', channel, text: typeof message === 'string' ? message : JSON.stringify(message) },
      from,
    )
  if (loaded) {
    container.onFrameLoad()
    send({ korvel: 'address', url })
  }
  return { page, container, screens, calls, send, post }
}

test('the page script and the app know the same 24 channels', () => {
  const script = readFileSync(new URL('../../assets/korvel_bridge.js', import.meta.url), 'utf8')
  expect(/CHANNELS = `([^`]+)`/.exec(script)?.[1].split(/\s+/)).toEqual(Object.keys(CHANNELS))
  expect(Object.keys(CHANNELS)).toHaveLength(24)
})

test.each([
  ['the own page', OWN, {}, true],
  ['another frame', OWN, { source: {} }, false],
  ['a foreign origin', OWN, { origin: 'https://evil.test' }, false],
  ['no origin', OWN, { origin: 'null' }, false],
  ['an upload on the own origin', `${ORIGIN}/storage/a.svg`, {}, false],
  ['where a foreign page has led', 'https://evil.test/', {}, false],
])('is %s served?', (_, url, from, isServed) => {
  const { post, screens } = open(url)
  post('backOff', '', from)
  expect(screens.names().includes('/webViewPage')).toBe(!isServed)
})

test.each<[string, unknown]>([
  ['constructor', ''],
  ['linkView', '{'],
  ['linkView', { url: 'a', title: 5 }],
  ['linkView', { url: ' java\nscript:alert(1)//https:' }],
  ['gotoThrirdPlatform', { url: 'data:text/html,a' }],
  ['callingExternalBrowser', { url: 'file:///etc/passwd' }],
  ['getData', { method: 'patch', callback: 'alert(1);f' }],
  ['chooseLogo', 'alert(1);f'],
  ['compAlbumManage', ''],
  ['openWxMp', {}],
])('%s drops %j', async (channel, message) => {
  const host = fakeHost('android', { canOpenUrl: () => true })
  const { post, screens, calls } = open()
  post(channel, message)
  await G.sleep(0)
  expect([screens.names().length, calls, host.calls]).toEqual([2, [], []])
})

test.each([
  ['tovaweb/index.html#/b?next=https://a.test', '/webViewPage', undefined],
  ['https://m.korvel.test/a', '/webViewPage', undefined],
  ['https://korvel.test.evil.test/', '/nativeWebView', undefined],
  ['https://notkorvel.test/', '/nativeWebView', undefined],
  ['https://pay.localhost/order', '/nativeWebView', ORIGIN],
  ['http://korvel.test/a', '/nativeWebView', undefined],
])('linkView opens %s in %s', (url, name, referer) => {
  const { post, screens } = open()
  post('linkView', { url, header: { referer: ORIGIN } })
  expect(screens.names().at(-1)).toBe(name)
  expect((screens.topArguments() as { referer?: string }).referer).toBe(referer)
})

test('in teenager mode nothing is paid on the payment host', () => {
  preferences.setJson('TeenagerModeIsOpen', true)
  onTestFinished(() => void preferences.setJson('TeenagerModeIsOpen', false))
  const { post, screens } = open()
  post('linkView', { url: 'https://pay.localhost/order', header: { referer: ORIGIN } })
  expect(screens.names().at(-1)).toBe('/webViewPage')
  post('linkView', { url: 'https://foreign.test/' })
  expect(screens.names().at(-1)).toBe('/nativeWebView')
})

test('the second of two quick taps opens nothing, but each request is answered', async () => {
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(ok(7)))
  const { post, screens, calls } = open()
  for (let tap = 0; tap < 2; tap++) {
    post('openAppView', { uriValue: 'kvl://korvel#/pagesUser/Personal/MyTeam' })
    post('getData', { method: 'post', path: 'Any', callback: 'done' })
  }
  expect(screens.names()).toEqual(['/index', '/webViewPage', '/mineTeam'])
  await expect.poll(() => calls).toHaveLength(2)
})

test.each(['true', 'false'])('the sign-in page turns its reminder: %s', (isOn) => {
  const { post } = open()
  post('openAppView', { uriValue: `kvl://korvel#/signNotiChange/index?isOn=${isOn}` })
  expect(preferences.getBool('SignNoticeKey')).toBe(isOn === 'true')
})

test.each([
  [1, 'page'],
  [4, 'dialog'],
  [undefined, 'page'],
])('getQrCode of type %s opens a %s', async (qrcodeType, name) => {
  const { post, screens } = open()
  post('getQrCode', { qrcodeType, shareUrl: OWN, data: {} })
  await expect.poll(screens.names).toEqual(['/index', '/webViewPage', name])
})

test('a page hears of a request whose code did not load', async () => {
  vi.spyOn(RequestTool.prototype, 'webview', 'get').mockReturnValue({
    getData: vi.fn().mockRejectedValue(new TransportError(new TypeError('Failed to fetch'))),
  })
  const { post, calls } = open()
  post('getData', { method: 'post', path: 'Any', callback: 'done', key: 'k' })
  await expect.poll(() => calls).toMatchObject([{ args: [{}, 'k', { statusCode: null, path: 'Any' }] }])
})

test('an answer waits for the page to load, and goes only to the origin that asked', async () => {
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json(ok(7)))
  const getData = vi.spyOn(RequestWebview.prototype, 'getData')
  const { post, container, calls } = open(OWN, { loaded: false })
  post('getData', { method: 'post', path: 'Any', callback: 'app.done', key: "k'" })
  await expect.poll(() => getData).toHaveResolved()
  await G.sleep(0)
  expect(calls).toEqual([])
  container.onFrameLoad()
  await expect
    .poll(() => calls)
    .toMatchObject([{ name: 'app.done', args: [{ data: 7 }, "k'"], origin: ORIGIN }])
})

test('Back stays for the answer 1, and leaves after half a second of silence', async () => {
  vi.useFakeTimers()
  const { page, send, calls } = open()
  const staying = page.onWillPop()
  send({ korvel: 'result', id: calls[0].id, text: '1' })
  expect(await staying).toBe(false)
  const leaving = page.onWillPop()
  await vi.advanceTimersByTimeAsync(500)
  expect(await leaving).toBe(true)
})

test('a page that never loads loses its overlay and gets a bar; closing restores the orientation', () => {
  vi.useFakeTimers()
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
  const host = fakeHost('android')
  const { page, post } = open(OWN, { loaded: false })
  expect([loadingOverlay.value, page.hasBar]).toEqual([true, false])
  vi.advanceTimersByTime(10_000)
  expect([loadingOverlay.value, page.hasBar]).toEqual([false, true])
  post('appOrientations', { direction: 2 })
  page.unmount()
  expect(host.sent('setOrientations').at(-1)).toEqual({ orientations: ['portraitUp', 'portraitDown'] })
  expect(vi.getTimerCount()).toBe(0)
})

test('a sign-in reloads the route that the page has reached, with the new token', () => {
  const { send, container, screens } = open()
  send({ korvel: 'address', url: OWN.replace('/a?', '/b?') })
  send({ korvel: 'address', url: 'https://evil.test/?token=' })
  Provider.of(UserModelNoti).user = UserDataModel.of({ id: '1', accessToken: 'NEW' })
  expect(container.src).toBe(`${OWN.replace('/a?', '/b?')}NEW`)
  expect(screens.names()).toHaveLength(2)
})

test.each([
  ['phoneAuth', undefined, { success: false, msg: '未登录' }],
  ['phoneAuth', '138', { success: true, msg: '已绑定手机' }],
  ['phoneAuth', '', { success: false, msg: null }],
  ['idAuth', '', { success: false, msg: '未绑定手机' }],
  ['idAuth', '138', { success: false, msg: '用户取消' }],
  ['login', '138', { success: false, msg: null }],
])('%s for a user with the number %j who cancels everything', async (modalType, phoneNo, outcome) => {
  vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(undefined)
  vi.spyOn(G, 'launchLogin').mockResolvedValue(undefined)
  CacheUserTool.user = phoneNo === undefined ? undefined : UserDataModel.of({ id: '1', phoneNo })
  const { post, calls } = open()
  post('requestModalServer', { modalType })
  await expect.poll(() => calls).toMatchObject([{ name: 'requestModalServerHandle', args: [outcome] }])
})

test('a page whose API host is lost comes from the next one', async () => {
  const next = 'https://next.test/'
  RequestURLCached.mergeAppDomains([next])
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    if (!String(url).startsWith(next)) throw new TypeError('refused')
    return Response.json({})
  })
  const { container } = open(OWN, { loaded: false })
  container.onFrameLoad()
  await expect.poll(() => container.src).toBe(OWN.replace(`${ORIGIN}/`, next))
  expect(container.hasFailed).toBe(false)
})

test('a membership that the server never confirms is checked three times', async () => {
  vi.spyOn(G, 'sleep').mockResolvedValue()
  const sent = answer(...Array.from({ length: 5 }, () => ok({ id: '1', vipId: '10000' })))
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  await CHANNELS.refreshUserInfo('{"vipType":10001}', { view: open().container, answer() {} })
  // The web page itself may be asked for as well.
  expect(sent.filter(({ path }) => path === 'UserInfo')).toHaveLength(3)
})

test('two uploads in one second get their own keys, and answer the function named last', async () => {
  let isChoosing = false
  vi.spyOn(FileTool, 'chooseOneImageOrVideo').mockImplementation(async () => {
    // The picker opens once.
    if (isChoosing) return undefined
    isChoosing = true
    await G.sleep(10)
    isChoosing = false
    return '/tmp/a.png'
  })
  vi.spyOn(FileTool, 'uploadToOss').mockImplementation(async (_, key) => key)
  const { post, calls } = open()
  post('matchBg', 'first')
  post('chooseLogo', 'second')
  await expect.poll(() => calls.map(({ name }) => name)).toEqual(['second', 'second'])
  expect(calls[0].args[0]).toMatch(/^{"status":1,"url":"CreateCompetition\/\d{10}_\w+\.png"}$/)
  expect(calls[0].args).not.toEqual(calls[1].args)
})

test("a court video's progress is reported at every change, and its end once", async () => {
  vi.spyOn(DownloadToolBusiness, 'isKnown').mockResolvedValue(true)
  const { post, calls } = open()
  const order = { orderID: '1', playUrl: 'https://v.test/a.mp4?sign=1' }
  post('updateVenueVideoDownloadStatus', [order, order])
  await expect
    .poll(() => calls[0]?.args[0])
    .toContainEqual(expect.objectContaining({ isAlreadyDownLoad: true }))
  const downloads = Provider.of(VideoDownloadModelNoti)
  const urlMd5 = FileTool.getUrlToMd5(order.playUrl)
  const info = (downloadState: number) => VideoDownloadMediaInfo.of({ downloadState, progress: 0.427 })
  downloads.startProgress(KvlPath.of({ urlMd5, medialnfo: info(302) }))
  downloads.changeProgress(info(304), urlMd5)
  downloads.changeProgress(info(304), urlMd5)
  expect(calls.slice(1).map(({ args }) => args[0])).toMatchObject([
    [{ videoDownloadStatus: 301, isAlreadyDownLoad: true }],
    [{ videoDownloadStatus: 302, videoDownloadProgress: 42, isAlreadyDownLoad: false }],
    [{ videoDownloadStatus: 304, isAlreadyDownLoad: true }],
  ])
})

/*
 * Follows addresses through `WebViewOpenApp` and a few helpers of `G` and `WebviewUtil` to the
 * screen, toast or host call they end in. `fakeScreens` records the stack of screens and
 * `fakeHost` the calls to the platform, and most checks compare those records. Each test starts
 * signed in as user 1; those about a signed-out user clear `CacheUserTool.user` themselves.
 */
import { fakeHost } from '@test/fake_host'
import { fakeScreens } from '@test/fake_screens'
import { answer, ok } from '@test/replies'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { CouModelListModel } from '@/models/wallet/ticket_models'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'
import { WebviewUtil } from '@/utils/web/webview_util'
import { WebViewOpenApp } from './open_app'

const OWN = 'https://korvel.test/web/tovaweb/index.html'
const MATCH = '#/pagesLive/MatchDetails/index'

beforeEach(() => {
  vi.stubGlobal('location', new URL('https://korvel.test/'))
  vi.spyOn(StatUtil, 'visitRecord').mockImplementation(() => {})
  RequestURLCached.init()
  // A token that stands out, so that a plain text search can find it in a screen's arguments.
  CacheUserTool.user = UserDataModel.of({ id: '1', accessToken: 'SECRET' })
})
afterEach(() => {
  CacheUserTool.user = undefined
})

// Link, screen and the arguments that matter; `toMatchObject` ignores the rest. The rows also pin
// down that parameter names match regardless of case (`MATCHID`), that a link may be encoded as a
// whole, that a missing `sportType` is 0, and that a `stadiumID` of x still opens the camera.
test.each<[string, string, object]>([
  [`kvl://korvel${MATCH}?MATCHID=5&sportType=1`, '/liveRoomMatchDetailMain', { matchInfo: { matchID: 5 } }],
  [
    encodeURIComponent('kvl://korvel/#/pagesTeam/TeamDetailPro/index?teamId=3'),
    '/teamDetailsV2',
    { teamID: 3, sportType: 0 },
  ],
  ['kvl://korvel#/pagesOrg/Details/index?organizationID=7', '/organizationDetails', { organizationID: 7 }],
  [
    'kvl://korvel#/pagesLive/Video/index?matchID=4&videoType=1&videoId=9&videoImg=a',
    '/collectRelay',
    { id: 4, isMatch: true, item: { contentID: '9', mediaList: [{ bigImg: 'a', videoOriginType: '1' }] } },
  ],
  [
    'kvl://korvel#/pagesLive/Video/index?contentid=4v1',
    '/webViewPage',
    { url: expect.stringContaining('/pagesLive/Video/index?contentid=4v1&') },
  ],
  [
    'kvl://korvel#/pagesApply/APPNative/CourtMonitorDetail?stadiumID=x&pageTitle=滨江&deviceId=d',
    '/courtMonitoringDetail',
    { stadiumDetails: { stadium: { name: '滨江', stadiumID: undefined } }, camera: { deviceID: 'd' } },
  ],
])('the app link %s opens its screen', (link, name, args) => {
  const screens = fakeScreens('/index')
  WebViewOpenApp.openAppViewByUrl(link)
  expect(screens.names()).toEqual(['/index', name])
  expect(screens.topArguments()).toMatchObject(args)
})

// Each row stops at another point: no link, broken encoding, another host, a web address, a
// malformed number, a match id of 0 for want of one, a name inherited from `Object.prototype`, and
// an editor link without the `roomid` that a page's message would bring.
test.each([
  undefined,
  '%E0%A4%A',
  `kvl://korvel.evil${MATCH}?matchID=5`,
  `${OWN}${MATCH}?matchID=5`,
  `kvl://korvel${MATCH}?matchID=5x`,
  `kvl://korvel${MATCH}`,
  'kvl://korvel#constructor',
  'kvl://korvel#/pagesLive/LiveRoom/liveRoomEditor',
])('the app link %s opens nothing', (link) => {
  const screens = fakeScreens('/index')
  WebViewOpenApp.openAppViewByUrl(link)
  expect(screens.names()).toEqual(['/index'])
})

// A bad number and a missing publishing time are thrown as `MalformedLink`; the roster and mini
// program routes show the same toast themselves.
test.each([
  `${MATCH}?matchID=5x`,
  '#/pagesLive/Details/DetailsOfInformation?contentId=5',
  '#/pagesComp/CompetitionDetails/PlayerList?teamId=3',
  '#/pagesIndex/H5APP/thirdPartMP?path=pages/index',
])('whoever opens the damaged address %s is told', async (route) => {
  const screens = fakeScreens('/index')
  // Drops a toast left by an earlier test, which would pass for this one's.
  toastOverlay.cancel()
  await WebViewOpenApp.switchOpen(OWN + route)
  expect([screens.names(), toastOverlay.value?.message]).toEqual([['/index'], '无法打开该链接'])
})

test('isClose leaves the current screen first, and a tab link leaves them all', async () => {
  const screens = fakeScreens('/index', '/about', '/webViewPage')
  // `/webViewPage` is closed before the team screen opens. The answer is false because this route
  // returns nothing.
  expect(await WebViewOpenApp.switchOpen(`${OWN}#/pagesUser/Personal/MyTeam?isClose=true`)).toBe(false)
  expect(screens.names()).toEqual(['/index', '/about', '/mineTeam'])
  await WebViewOpenApp.switchOpen(`${OWN}#/discovery/index`)
  expect(screens.names()).toEqual(['/index'])
})

// All of these open as a page; the flag says whether the token goes along. That takes the exact
// origin, scheme and port included, and a path that doesn't lead into `/storage/`, not even by
// `..` or encoded slashes. The own host earns nothing as a user name before an at sign or inside a
// query.
test.each([
  [`${OWN}#/news?id=1`, true],
  ['https://korvel.test/web/terms.html', true],
  ['https://korvel.test/storage/a.svg#/tovaweb/', false],
  ['https://korvel.test/storage/tovaweb/a.svg', false],
  ['https://korvel.test/web/tovaweb/../../storage/a.svg', false],
  ['https://korvel.test/web/tovaweb/..%2F..%2Fstorage/a.svg', false],
  ['https://evil.test/tovaweb/index.html#/news', false],
  ['https://korvel.test.evil.test/tovaweb/', false],
  ['https://korvel.test@evil.test/tovaweb/', false],
  ['https://evil.test\\@korvel.test/tovaweb/', false],
  ['https://korvel.test\\web\\tovaweb\\@evil.test/', false],
  [`https://evil.test/?next=${OWN}`, false],
  ['https://korvel.test:8443/tovaweb/', false],
  ['http://korvel.test/tovaweb/', false],
])('%s gets the access token: %s', (address, getsToken) => {
  const screens = fakeScreens('/index')
  void WebViewOpenApp.switchOpen(address)
  expect(screens.names()).toEqual(['/index', '/webViewPage'])
  expect(JSON.stringify(screens.topArguments()).includes('SECRET')).toBe(getsToken)
})

test("the address of an own page carries the user's token behind the route", () => {
  // The parameters follow the route behind the hash, after a question mark here and after an
  // ampersand below, where the route has a query already. Signed out, `token` stays in the address
  // but is empty.
  expect(G.getH5Url('#/a')).toBe(`${OWN}#/a?appver=&token=SECRET&appos=1`)
  fakeHost('ios')
  CacheUserTool.user = undefined
  expect(G.getH5Url('#/a?id=1')).toBe(`${OWN}#/a?id=1&appver=&token=&appos=2`)
})

test('own pages open in the app; others outside it, on Android only when the user agrees', async () => {
  const host = fakeHost('android', { canOpenUrl: ({ url }: { url: string }) => url.startsWith('https') })
  const screens = fakeScreens('/index')
  // Undefined is a dialog closed without an answer, true is consent. Each round has to answer the
  // dialog before it can wait for `opening`.
  for (const agrees of [undefined, true]) {
    const opening = G.openSysBrowserOrOtherApp('https://other.test/球 队?next=a%2Fb')
    await expect.poll(screens.names).toEqual(['/index', 'dialog'])
    G.pop(agrees)
    await opening
  }
  // One call for two rounds: the refused one sent nothing. Spaces and Chinese characters are
  // encoded, while `%2F` stays as it is and doesn't become `%252F`.
  expect(host.sent('openUrl')).toEqual([{ url: 'https://other.test/%E7%90%83%20%E9%98%9F?next=a%2Fb' }])
  await expect(G.openSysBrowserOrOtherApp('odd:link')).rejects.toThrow('Could not launch odd:link')

  void G.launchWebView(OWN, '公告')
  expect(screens.topArguments()).toMatchObject({ url: OWN, title: '公告' })
})

test.each([
  ['android', true],
  ['android', false],
  ['ios', true],
  ['ios', false],
] as const)('a mini program on %s, with WeChat installed: %s', async (platform, isInstalled) => {
  // iOS asks `canOpenUrl` first, Android goes straight to `wx_miniprogram`, where null stands for
  // WeChat not being installed.
  const host = fakeHost(platform, {
    canOpenUrl: () => isInstalled,
    wx_miniprogram: () => isInstalled || null,
  })
  const toast = vi.spyOn(G, 'toast').mockReturnValue(undefined)
  await WebViewOpenApp.openWXMinProgram('wx1', true, 'a')
  expect(toast.mock.calls).toEqual(isInstalled ? [] : [['请先安装微信客户端！']])
  if (isInstalled) expect(host.sent('wx_miniprogram')).toHaveLength(1)
})

test('a roster link loads its competition first', async () => {
  const screens = fakeScreens('/index')
  CacheUserTool.user = undefined
  answer(ok({ competitionName: '城市联赛' }))
  const query = 'competitionID=1&seasonID=2&sportType=0&teamId=3&teamName=100%25'
  await WebViewOpenApp.switchOpen(`${OWN}#/pagesComp/CompetitionDetails/PlayerList?${query}`)
  // `switchOpen` doesn't wait for the roster's requests, so the screen is polled for.
  await expect
    .poll(screens.topArguments)
    .toMatchObject({ competitionName: '城市联赛', teamID: 3, teamName: '100%' })
})

test.each(['https://evil.test/', OWN, 'kvl://korvel'])(
  'a link at %s leaves the check-in reminder as it is',
  (start) => {
    fakeScreens('/index')
    void WebViewOpenApp.switchOpen(`${start}#/signNotiChange/index?isOn=true`)
    // No route has this path, so nothing writes the setting; undefined, unlike false, shows that.
    expect(preferences.getBool('SignNoticeKey')).toBeUndefined()
  },
)

// A title of undefined stands for a page with neither title nor share button, the membership page,
// which also keeps `appBarH`. The last pattern is anchored at both ends: an address on the open
// platform gets nothing added.
test.each([
  [`${OWN}#/news`, '标题', /&noAppBarH=0&/],
  [`${OWN}#/pagesWallet/IntegralShop/index`, '标题', /navBgColor=ffffff/],
  [`${OWN}#/pagesWallet/Member/openMember`, undefined, /&appBarH=0&/],
  ['https://open.localhost/auth#a', '标题', /^https:..open.localhost.auth#a$/],
])('%s as a link in a text has the title %s', (address, title, url) => {
  const screens = fakeScreens('/index')
  void WebViewOpenApp.switchOpen(address, { type: 1, title: '标题' })
  expect(screens.topArguments()).toMatchObject({
    title,
    showShare: Boolean(title),
    url: expect.stringMatching(url),
  })
})

test('addresses carry the bar heights, the colours and what a ticket needs', () => {
  // A fractional inset shows the rounding: 24.7 is sent as 24.
  vi.spyOn(G, 'screenPadding').mockReturnValue({ top: 24.7, bottom: 0 })
  expect(WebviewUtil.getUrl('tovaweb/index.html#/pagesUser/Personal/Order').replace(/rannum=\d+/, 'T')).toBe(
    `${OWN}?ver=1#/pagesUser/Personal/Order?appver=&token=SECRET&appos=1&appBarH=24&navBarH=63&T&navBgColor=3067FF&navColor=ffffff&nohead=true`,
  )
  const screens = fakeScreens('/index')
  void WebviewUtil.showTicketCode(
    CouModelListModel.of({ id: '8', matchID: 5, qrCode: 'a?xsecret=1&secret=2' }),
  )
  // The code holds both `xsecret=1` and `secret=2`: the value has to come from the parameter of
  // exactly that name.
  expect((screens.topArguments() as { url: string }).url).toMatch(
    /&matchid=5&.*&cpid=8&.*&userid=1&isShowQrcodeBox=true&secret=2$/,
  )
})

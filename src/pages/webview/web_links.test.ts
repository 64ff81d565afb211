import { fakeHost } from '@test/fake_host'
import { fakeScreens } from '@test/fake_screens'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'
import { WebViewOpenApp } from './open_app'

const OWN = 'https://korvel.test/web/tovaweb/index.html'
const MATCH = '#/pagesLive/MatchDetails/index'

beforeEach(() => {
  vi.stubGlobal('location', new URL('https://korvel.test/'))
  vi.spyOn(StatUtil, 'visitRecord').mockImplementation(() => {})
  RequestURLCached.init()
  CacheUserTool.user = UserDataModel.of({ id: '1', accessToken: 'SECRET' })
})
afterEach(() => {
  CacheUserTool.user = undefined
})

test.each<[string, string, object]>([
  [`kvl://korvel${MATCH}?MATCHID=5&sportType=1`, '/liveRoomMatchDetailMain', { matchInfo: { matchID: 5 } }],
  [
    encodeURIComponent('kvl://korvel/#/pagesTeam/TeamDetailPro/index?teamId=3'),
    '/teamDetailsV2',
    { teamID: 3, sportType: 0 },
  ],
  ['kvl://korvel#/pagesOrg/Details/index?organizationID=7', '/organizationDetails', { organizationID: 7 }],
])('the app link %s opens its screen', (link, name, args) => {
  const screens = fakeScreens('/index')
  WebViewOpenApp.openAppViewByUrl(link)
  expect(screens.names()).toEqual(['/index', name])
  expect(screens.topArguments()).toMatchObject(args)
})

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

test('isClose leaves the current screen first, and a tab link leaves them all', async () => {
  const screens = fakeScreens('/index', '/about', '/webViewPage')
  expect(await WebViewOpenApp.switchOpen(`${OWN}#/pagesUser/Personal/MyTeam?isClose=true`)).toBe(false)
  expect(screens.names()).toEqual(['/index', '/about', '/mineTeam'])
  await WebViewOpenApp.switchOpen(`${OWN}#/discovery/index`)
  expect(screens.names()).toEqual(['/index'])
})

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
  expect(G.getH5Url('#/a')).toBe(`${OWN}#/a?appver=&token=SECRET&appos=1`)
  fakeHost('ios')
  CacheUserTool.user = undefined
  expect(G.getH5Url('#/a?id=1')).toBe(`${OWN}#/a?id=1&appver=&token=&appos=2`)
})

test('own pages open in the app; others outside it, on Android only when the user agrees', async () => {
  const host = fakeHost('android', { canOpenUrl: ({ url }: { url: string }) => url.startsWith('https') })
  const screens = fakeScreens('/index')
  for (const agrees of [undefined, true]) {
    const opening = G.openSysBrowserOrOtherApp('https://other.test/球 队?next=a%2Fb')
    await expect.poll(screens.names).toEqual(['/index', 'dialog'])
    G.pop(agrees)
    await opening
  }
  expect(host.sent('openUrl')).toEqual([{ url: 'https://other.test/%E7%90%83%20%E9%98%9F?next=a%2Fb' }])
  await expect(G.openSysBrowserOrOtherApp('odd:link')).rejects.toThrow('Could not launch odd:link')

  void G.launchWebView(OWN, '公告')
  expect(screens.topArguments()).toMatchObject({ url: OWN, title: '公告' })
})

/*
 * Tests what happens around the start of the home page: the tabs, the city in the head, the
 * sign-in reminder, the shortcuts and the advert popup. Most tests run against a local service,
 * with fake screens recording which route was opened and with what arguments. The user, the cached
 * launch data and the preferences are shared by the whole app, so the tests set the values that
 * they depend on.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { HomeControlEBModel, LaunchEventBusModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { LaunchPageModel } from '@/models/config/launch_page_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { Route, rootNavigator } from '@/platform/navigator'
import { preferences } from '@/platform/preferences'
import { Reply } from '@/request/reply'
import { RequestHome } from '@/request/request_home'
import { RequestTool } from '@/request/request_tool'
import { RequestUser } from '@/request/request_user'
import { G } from '@/utils/g'
import { WebviewUtil } from '@/utils/web/webview_util'
import { splitList } from '../menu/home_menu_view'
import { HomeRecommendMenuActUtil } from '../menu/home_recommend_menu_act_util'
import { takeSignReminder } from '../sign/sign_reminder'
import { AdDialog, openPopupLink } from './ad_dialog'
import { HomeControlState } from './home_control_state'
import { HomeHeadState } from './home_head_state'

test('the built-in tabs give way to those of the server, which is asked again, also to a single one', async () => {
  await startLocalService()
  StartUpAppCached.launch = undefined
  // The start gives its own question up just after the home page has opened.
  vi.spyOn(RequestHome.prototype, 'getLaunchData').mockResolvedValueOnce(undefined)
  // Not awaited: its request is the one that gets the empty answer, so the state starts with the
  // built-in tabs. The server's tabs come from the question that the state asks itself.
  void StartUpAppCached.load()
  const state = new HomeControlState({}).mount()
  onTestFinished(() => state.unmount())
  const selected = () => state.tabs[state.index].tabName
  // The start index is the smaller of 1 and the last index, so five built-in tabs start on the
  // second.
  expect(selected()).toBe('推荐')
  await expect.poll(() => state.tabs.at(-1)?.tabName).toBe('浙城赛')
  G.eventBus.fire(new HomeControlEBModel())
  await expect.poll(selected).toBe('直播')
  // A single tab starts at index 0. It isn't a live tab, so the event below finds -1, `select`
  // ignores that, and 本地 stays selected.
  StartUpAppCached.launch = LaunchPageModel.fromJson({ indexTabs: [{ tabName: '本地', tabType: 3 }] })
  G.eventBus.fire(new LaunchEventBusModel())
  G.eventBus.fire(new HomeControlEBModel())
  await expect.poll(selected).toBe('本地')
})

test('under the launch screen the tabs come with what that has asked for, and nobody asks twice', async () => {
  await startLocalService()
  StartUpAppCached.launch = undefined
  const asked = vi.spyOn(RequestHome.prototype, 'getLaunchData')
  fakeScreens('/')
  const shell = new Route(null)
  // The shell is prepared but not shown, which puts the state under the launch screen. There it
  // has to take over the tabs of the running request.
  rootNavigator.prepare(shell, rootNavigator.routes[0])
  const launch = StartUpAppCached.load()
  const state = new HomeControlState({}).mount(shell)
  onTestFinished(() => state.unmount())
  await launch
  expect(state.tabs.at(-1)?.tabName).toBe('浙城赛')
  // The one request is that of `load`; the state asks only when it is shown or returned to.
  expect(asked).toHaveBeenCalledOnce()
})

test('each city that the phone comes to is offered once', async () => {
  const { control } = await startLocalService()
  // Replaced so that the questions are recorded and the test can answer them itself.
  const ask = vi.spyOn(G, 'showCustomDialog').mockImplementation(() => {})
  const startIn = async (code: string) => {
    await control('callerCity', { code })
    const state = new HomeHeadState({})
    // `initState` is called directly so that it can be awaited, and without `mount` this flag has
    // to be set by hand.
    state.mounted = true
    await state.initState()
    return state
  }
  // Nothing has been saved yet, so the first city is settled without a question.
  expect((await startIn('330106')).placeText).toBe('杭州')
  // 330200 asks about 宁波市, 330203 lies in the same city and doesn't ask, and 999999 matches no
  // city. Nobody answers the question, so 杭州 stays.
  for (const code of ['330200', '330203', '999999']) expect((await startIn(code)).placeText).toBe('杭州')
  const state = await startIn('320102')
  expect(ask.mock.calls.map(([options]) => options?.title)).toEqual([
    '本地城市是否切换到宁波市',
    '本地城市是否切换到南京市',
  ])
  // Answers the last question with yes, which settles the city and not the district of the code.
  ask.mock.lastCall?.[0]?.rightOnTap?.()
  expect([state.placeText, G.homeCityID]).toEqual(['南京', '320100'])
})

test('the reminder renews the token and comes once a day; only a refusal signs out', async () => {
  const { control } = await startLocalService()
  const user = UserDataModel.fromJson(await control('signIn', {}))
  const { accessToken } = user
  CacheUserTool.user = user
  // No reminder is due yet, but the call has already renewed the token.
  expect(await takeSignReminder()).toBe(false)
  expect(CacheUserTool.user?.accessToken).not.toBe(accessToken)
  preferences.setJson('SignNoticeKey', true)
  // The two calls run one after the other, so the second one finds the day already used.
  expect([await takeSignReminder(), await takeSignReminder()]).toEqual([true, false])

  // Forgetting the day would allow another reminder, but the user has signed by then, so none
  // comes and the day isn't marked again.
  preferences.remove('signDayKey')
  await new RequestTool().user.userSign()
  expect([await takeSignReminder(), preferences.getString('signDayKey')]).toEqual([false, undefined])

  // Two outcomes in turn: a failed connection rejects and keeps the user, while a reply without
  // any token data signs the user out.
  vi.spyOn(RequestUser.prototype, 'UserRefreshToken')
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(new Reply({ code: 200, data: {} }))
  await expect(takeSignReminder()).rejects.toThrow('offline')
  expect(CacheUserTool.user?.id).toBe('1001')
  await takeSignReminder()
  expect(CacheUserTool.user).toBeUndefined()
})

// The first page takes five shortcuts and the later ones up to ten, so 16 split into 5, 10 and 1.
// No shortcuts still make one empty page.
test.each([
  [0, [0]],
  [5, [5]],
  [15, [5, 10]],
  [16, [5, 10, 1]],
])('%i shortcuts make pages of %j', (length, sizes) => {
  expect(splitList(Array.from({ length }), 10).map((page) => page.length)).toEqual(sizes)
})

/**
 * Matches by a part of the address, so a row names only what matters to it.
 */
const page = (part: string) => ({ url: expect.stringContaining(part) })

// Each row holds the shortcut's values, the route expected on top and a part of its arguments. An
// undefined route means that nothing opens, as for 10002 without an address.
test.each([
  [{ act: 10001, h5Url: 'tel:1' }, undefined, undefined],
  [{ act: 10002 }, undefined, undefined],
  [{ act: 10002, h5Url: 'a.html', title: '甲' }, '/webViewPage', { ...page('a.html?base=1'), title: '甲' }],
  [
    { act: 10002, h5Url: 'tovaweb/index.html#/pagesWallet/IntegralShop/index', title: '甲' },
    '/webViewPage',
    { ...page('&navBgColor=ffffff'), title: '' },
  ],
  [{ act: 10003 }, '/competitionMore', { isSameCity: false }],
  [{ act: 10007 }, '/webViewPage', page('IntegralShop')],
  [{ act: 10009 }, '/webViewPage', page('SingIn')],
  [{ act: 10010 }, undefined, undefined],
  [{ act: 10012 }, undefined, undefined],
  [{ act: 10012, h5Url: 'https://a.test/' }, '/webViewPage', { url: 'https://a.test/?base=1' }],
  [{ act: 10018 }, '/cooperationAgencyController', { organizationType: 2 }],
])('the shortcut %j opens %s', async (values, name, args) => {
  await startLocalService()
  // Fixed, so that the expected addresses can be written out: 'a.html' becomes 'a.html?base=1'.
  vi.spyOn(WebviewUtil, 'getUrlBaseParams').mockReturnValue('base=1')
  CacheUserTool.user = UserDataModel.of({ id: '1001' })
  const screens = fakeScreens()
  HomeRecommendMenuActUtil.pushWithDisplayDataAct(DisDataModel.of(values))
  expect(screens.names()[0]).toBe(name)
  if (args) expect(screens.topArguments()).toMatchObject(args)
})

test("the popup's picture is fetched once; one that can't be had gives no file", async () => {
  const { origin } = await startLocalService()
  const fetched = vi.spyOn(globalThis, 'fetch')
  const url = `${origin}/storage/poster/a.svg?v=1`
  const path = await AdDialog.downloadAdImg(url)
  // The file name is 32 hex digits plus the extension, without the query: 'a.svg?v=1' ends in
  // '.svg'.
  expect(path).toMatch(/\/adImageCache\/[0-9a-f]{32}\.svg$/)
  expect(await AdDialog.downloadAdImg(url)).toBe(path)
  // The second call found the file and made no request.
  expect(fetched).toHaveBeenCalledOnce()
  expect(await AdDialog.downloadAdImg(`${origin}/storage/none/a.svg`)).toBeUndefined()
  fetched.mockRejectedValueOnce(new TypeError('blocked'))
  // Needs another picture than the first, which is already on file and would not reach the
  // rejected fetch.
  expect(await AdDialog.downloadAdImg(`${origin}/storage/poster/b.svg`)).toBeUndefined()
})

// The second link lacks the sport, so it opens as a web page although it points to the competition
// page.
test.each([
  ['competitionID=12&sportType=1', '/competitionDetails', { competitionID: 12, sportType: 1 }],
  ['competitionID=12', '/webViewPage', { showSave: true }],
])("the popup's link to a competition with %s opens %s", async (query, name, args) => {
  await startLocalService()
  const screens = fakeScreens()
  // The `?ver=` number is cut out, which leaves the query after the hash as the link's only one.
  openPopupLink(
    WebviewUtil.getUrl(`tovaweb/#/pagesComp/CompetitionDetails/index?${query}`).replace(/\?ver=\d+/, ''),
  )
  expect([screens.names()[0], screens.topArguments()]).toMatchObject([name, args])
})

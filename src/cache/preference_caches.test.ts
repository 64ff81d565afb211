/*
 * Checks the caches that keep app state in `preferences` or in picture files. Most tests write
 * through a cache's own call or put raw text under its key, then read back through `init` or a
 * getter, as a restarted app would. The caches hold their state in static members, so a test of
 * what was saved has to get past the copy in memory first. Broken saved text is tried throughout,
 * and it must read as nothing saved instead of throwing.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { LaunchEventBusModel } from '@/common/events'
import { MatMenuType } from '@/common/match_menus'
import { UserDataModel } from '@/models/account/user_data_model'
import { KvlPath, VideoDownloadMediaInfo } from '@/models/content/download_models'
import { FindTopContentModel, GroupDataModel } from '@/models/content/feed_models'
import { MatDataModel } from '@/models/match/mat_data_model'
import { GiftDataModel } from '@/models/wallet/gift_models'
import { files } from '@/platform/files'
import { Provider } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { Analytics } from '@/platform/system'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { AppBarCacheTool } from './app_bar_cache_tool'
import { CacheDioTool } from './cache_dio_tool'
import { CacheUserTool } from './cache_user_tool'
import { ImageGifCached } from './image_gif_cached'
import { StartUpAppCached } from './start_up_app_cached'

afterEach(() => {
  // This also ends the fixed date, as `setSystemTime` replaces the clock even without fake timers.
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

describe('the saved user', () => {
  // The copy in memory goes first, so a user that comes back can only be one that `init` has read
  // from `preferences`.
  function restart(): UserDataModel | undefined {
    CacheUserTool.user = undefined
    CacheUserTool.init()
    return CacheUserTool.user
  }

  // The second number counts the calls of each analytics method: with consent 1 there is one
  // sign-in and one sign-out, without consent neither is told.
  test.each([
    [1, 1],
    [undefined, 0],
  ])('outlives a restart until sign-out; with consent %s analytics hears %i times', (consent, told) => {
    RequestURLCached.apiConfig.checkProtocol = consent
    const analytics = [vi.spyOn(Analytics, 'signIn'), vi.spyOn(Analytics, 'signOut')]
    const host = vi.spyOn(AndroidTool, 'loginStatus').mockResolvedValue(undefined)
    // Only watched: without a mock implementation the real method would run if it were called.
    const oneKeyLogin = vi.spyOn(AndroidTool, 'onKeyLogin')

    Provider.of(UserModelNoti).user = UserDataModel.of({ id: '7', accessToken: 't' })
    expect(restart()).toMatchObject({ id: '7', accessToken: 't' })
    Provider.of(UserModelNoti).logout({ accelerate: false })
    expect(restart()).toBeUndefined()

    // The host hears of both changes, first with the user and then with none. The restarts in
    // between add no calls.
    expect(host.mock.calls.map(([user]) => user?.id)).toEqual(['7', undefined])
    expect(oneKeyLogin).not.toHaveBeenCalled()
    for (const spy of analytics) expect(spy).toHaveBeenCalledTimes(told)
  })

  // In turn: JSON that is cut off, a JSON null, an array, and an object without an id.
  test.each(['{"id":', 'null', '[]', '{"canLive":"x"}'])('%s signs nobody in', (saved) => {
    preferences.setString('user', saved)
    preferences.setString('customerObjJsonKey', saved)
    expect(restart()).toBeUndefined()
    expect(CacheUserTool.sportType).toBeUndefined()
  })

  describe('in two tabs', () => {
    let tabs: EventTarget
    // Browsers send `storage` only to the other tabs, so it is imitated here. `Event` ignores
    // unknown options, which is why key and value are assigned afterwards. `preferences` stay
    // untouched by this.
    const tell = (newValue: string) =>
      tabs.dispatchEvent(Object.assign(new Event('storage'), { key: 'user', newValue }))

    beforeEach(() => {
      tabs = new EventTarget()
      // Stubbed before the sign-in and restart below, so that a listener they register lands on
      // this test's own target. `bind` is needed because the global function is called without a
      // receiver.
      vi.stubGlobal('addEventListener', tabs.addEventListener.bind(tabs))
      Provider.of(UserModelNoti).user = UserDataModel.of({ id: '7' })
      restart()
    })

    // `preferences` still hold user 7 when the sign-out is heard, so the restart finds nobody only
    // if hearing it also undid the saved copy.
    test('a sign-out holds, also when this tab has saved the user again in the same moment', () => {
      tell('')
      expect(restart()).toBeUndefined()
    })

    test('the last save counts, and is not saved again', () => {
      const [older, newer] = ['a', 'b'].map((nickName) => JSON.stringify({ nickName, id: '7' }))
      preferences.setString('user', newer)
      // These events come late, in the order of writing, when `newer` is already stored. Neither
      // the sign-out nor `older` may win in the end.
      for (const heard of ['', older, newer]) tell(heard)
      expect(CacheUserTool.user?.nickName).toBe('b')
      expect(preferences.getString('user')).toBe(newer)
    })
  })
})

// Of three `init` calls two announce: the first finds nothing stored and returns early, the second
// reads version 3, and the third meets broken text but still fires.
test('a launch configuration is announced when one was saved, also a broken one', async () => {
  const announced = vi.fn()
  G.eventBus.on(LaunchEventBusModel, announced)
  StartUpAppCached.init()
  StartUpAppCached.saveLaunch({ configData: { versionNumber: '3' } })
  StartUpAppCached.init()
  preferences.setString('launch', '{')
  StartUpAppCached.init()
  // Gives the event bus a turn to deliver before the calls are counted.
  await G.sleep(0)
  expect(announced).toHaveBeenCalledTimes(2)
  // The broken text leaves the configuration of the second `init` in place.
  expect(StartUpAppCached.launch).toMatchObject({ configData: { versionNumber: '3' } })
})

describe('tab data', () => {
  const cache = new AppBarCacheTool()

  test('comes back as it was saved, for the menus that are kept', () => {
    const days = [new MatDataModel()]
    const menus = [MatMenuType.hot, MatMenuType.football, MatMenuType.basketball, MatMenuType.follow]
    for (const menu of [MatMenuType.football, MatMenuType.follow]) cache.matchSave(days, menu)
    // Football gives back its one match. Follow was saved as well but stays empty, since that menu
    // is not kept.
    expect(menus.map((menu) => cache.getMatch(menu).length)).toEqual([0, 1, 0, 0])

    const top = FindTopContentModel.fromJson({ contents: { list: [{ displayType: 4 }] } })
    cache.findTopContentSave(top)
    expect(cache.getFindTopContent()).toEqual(top)
  })

  test('is empty when unreadable, and is all that a change of server removes', async () => {
    preferences.setString('TBFindLive', '<html>')
    expect(cache.getFindLive()).toEqual([])

    cache.findLiveSave([new GroupDataModel()])
    const others = ['TBarMatchHot', 'ADVERT_DATA_LIST_KEY', 'user', 'launch']
    for (const key of others) preferences.setString(key, '[]')
    await cache.removeAll()
    // `filter` keeps the keys that still have text, so the first three are gone while user and
    // launch configuration remain.
    expect(['TBFindLive', ...others].filter(preferences.getString)).toEqual(['user', 'launch'])
  })
})

// With `true` the list is replaced, which drops gift 9 and leaves 1, 2, 3. With `false` gift 2 is
// taken out and appended, giving 1, 3, 2.
test('updated gifts move to the end of the saved list', () => {
  const gifts = (ticket: number, ...ids: string[]) => ids.map((id) => GiftDataModel.of({ id, ticket }))
  ImageGifCached.addOrUpdate(gifts(1, '9'), false)
  ImageGifCached.addOrUpdate(gifts(1, '1', '2', '3'), true)
  ImageGifCached.addOrUpdate(gifts(5, '2'), false)
  expect(preferences.getJson('gift_list_cache')).toMatchObject([{ id: '1' }, { id: '3' }, { id: '2' }])
  expect(ImageGifCached.getById('2')?.ticket).toBe(5)
  // In the key `false` becomes 0, an omitted second argument a dash, and an omitted third one 0.
  expect([ImageGifCached.getMapKey('123', false, 0), ImageGifCached.getMapKey('')]).toEqual([
    'id123sp0cp0',
    'id-sp-cp0',
  ])
})

test('an unfinished download is listed once, until it is removed', () => {
  const download = (urlMd5: string) =>
    KvlPath.of({ urlMd5, medialnfo: VideoDownloadMediaInfo.of({ playPath: urlMd5 }) })
  // A broken list counts as empty, so the first save starts a new one.
  preferences.setString('download_video_uncomplete', '{')
  for (const id of ['a', 'b', 'a']) G.saveDownloadVideoUnComplete(download(id))
  // Removing `c`, which was never listed, changes nothing.
  for (const id of ['b', 'c']) G.removeDownloadVideoUnComplete(download(id))
  expect(G.getDownloadVideoUnComplete()).toMatchObject([download('a')])
})

describe('picture files', () => {
  const server = vi.fn<() => Promise<Response>>()
  const read = async (url: string) => (await CacheDioTool.getFile(url)).text()

  beforeEach(() => {
    // Starts anew for each test, so the text of a file tells which fetch of that test brought it.
    let version = 0
    vi.stubGlobal(
      'fetch',
      server.mockImplementation(async () => new Response(`v${++version}`)),
    )
    vi.setSystemTime('2026-03-01')
  })

  test('are fetched again after 15 days, and the old copy serves while that fails', async () => {
    // Both reads share one request; a second one would have answered v2.
    expect(await Promise.all([read('a'), read('a')])).toEqual(['v1', 'v1'])
    // 14 days after the fetch the copy still counts as fresh; two days later, at 16, it no longer
    // does.
    vi.setSystemTime('2026-03-15')
    expect(await read('a')).toBe('v1')
    vi.setSystemTime('2026-03-17')
    server.mockResolvedValueOnce(new Response('down', { status: 503 }))
    // The 503 is used up by the first read, which falls back to v1. The failure doesn't renew the
    // old copy, so the second read asks again and gets v2.
    expect([await read('a'), await read('a')]).toEqual(['v1', 'v2'])
  })

  test('are at most 100', async () => {
    // One after the other, so the last three files arrive when 100 are already there.
    for (let n = 0; n < 103; n++) await read(`p${n}`)
    expect(await files.list('/tmp/kvlImageCache')).toHaveLength(100)
  })
})

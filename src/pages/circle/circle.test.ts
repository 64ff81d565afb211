/*
 * Tests the state behind the circle page and the choices of the picker against a service started
 * locally for the test. Every test signs in first, because the cached user is cleared after each
 * one. The page tests mount a CircleMainPageState without drawing it and read its header, list and
 * relations directly. Spies record arguments or make a single request fail, while other requests
 * still reach the local service.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { Relations } from '@/provider/relations'
import { Refusal } from '@/request/reply'
import { RequestCircle } from '@/request/request_circle'
import { RequestFind } from '@/request/request_find'
import { RequestTool } from '@/request/request_tool'
import { RequestUser } from '@/request/request_user'
import { AndroidTool } from '@/utils/host/android_tool'
import { CircleMainPageState } from './home/circle_main_page_state'
import { isWhole, loadChoices } from './picker/circle_choices'

// Keeps a mocked failure or a signed-in user from leaking into the next test.
afterEach(() => {
  vi.restoreAllMocks()
  CacheUserTool.user = undefined
})

/**
 * Has to run before open or a request, since it is what starts the service.
 */
async function signIn() {
  const { control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
}

/**
 * Waits until both header and posts are ready, so a test can read circle and list.items straight
 * away.
 */
async function open(args: string) {
  const state = new CircleMainPageState({ args }).mount()
  await expect
    .poll(() => [state.header.phase, state.list.phase], { timeout: 10_000 })
    .toEqual(['ready', 'ready'])
  return state
}

test('a topic is asked for with its marks, in two orders, and a post is tied to it', async () => {
  await signIn()
  // Spied on without a replacement, so the requests still go out and return real rows to compare.
  const ask = vi.spyOn(RequestFind.prototype, 'getTopicCont')
  // Replaced, as only the argument matters here and nothing should be handed to a host app.
  const publish = vi.spyOn(AndroidTool, 'publish').mockResolvedValue(undefined as never)
  const state = await open('#复盘打卡#')
  const ids = () => state.list.items.map(({ displayDatas }) => displayDatas?.[0].contentID)
  const newest = ids()
  await state.reLoadListData({ orderType: 1 })
  expect(ids()).not.toEqual(newest)
  await state.list.refresh()
  const topicName = '#复盘打卡#'
  // The three calls are the first load, with no cursor and order 0, then the page's own reload,
  // with an empty cursor and order 1, then a refresh, again with no cursor but still in order 1.
  expect(ask.mock.calls.flat()).toEqual([
    { topicName, minTime: undefined, getType: 0 },
    { topicName, minTime: '', getType: 1 },
    { topicName, minTime: undefined, getType: 1 },
  ])
  state.publish()
  expect(publish.mock.calls[0][0]).toMatchObject({ pubType: 5, relatedType: 20, relatedName: topicName })
  // Without the closing mark the text counts as a circle's id.
  expect(new CircleMainPageState({ args: '#复盘打卡' }).isTopic).toBe(false)
})

test('a follow shows at once, and a failed unfollow is taken back', async () => {
  await signIn()
  const [{ circleID = '' }] = (await new RequestTool().circle.getCircleList({})) ?? []
  const state = await open(circleID)
  const isFollowed = () => Provider.of(Relations).get({ type: state.favType, id: circleID }).is
  // Deliberately not awaited yet: the next line checks that the follow shows before the server has
  // answered.
  const followed = state.follow(true)
  expect(isFollowed()).toBe(true)
  await followed
  // Relations changes at once, but circle comes from the header, so isFlow and the count need a
  // new load.
  await state.header.refresh()
  expect(state.circle).toMatchObject({ isFlow: 1, followCount: '1' })

  // An ordinary error makes follow return false and turn the relation back to followed; an
  // UnsureError would be thrown on to the caller.
  vi.spyOn(RequestUser.prototype, 'userFavoriteDelete').mockRejectedValue(new Error('lost'))
  expect(await state.follow(false)).toBe(false)
  expect([isFollowed(), toastOverlay.value?.message]).toEqual([true, '取消关注失败'])
})

test.each([
  ['got no answer', new Error('lost'), 'failed'],
  ['was refused', new Refusal(), 'ready'],
])('a header that %s comes with the next load of the posts', async (_, error, phase) => {
  await signIn()
  // Fails just once, so the second request for the header gets through.
  vi.spyOn(RequestCircle.prototype, 'getHuatiHomeHead').mockRejectedValueOnce(error)
  const state = new CircleMainPageState({ args: '#约球#' }).mount()
  await expect.poll(() => state.header.phase, { timeout: 10_000 }).toBe(phase)
  expect(state.circle).toBeUndefined()
  // Loading the posts asks for the header too as long as there is no circle, which is how the name
  // arrives here.
  await state.list.reload()
  await expect.poll(() => state.circle?.circleName).toBe('#约球#')
})

test('each of the ten kinds offers rows with the related type of their sport', async () => {
  await signIn()
  const tabs = (await new RequestTool().circle.getAllCircleTabs()) ?? []
  const pages = await Promise.all(tabs.map((tab) => loadChoices(tab, { page: 1 })))
  const firsts = pages.map(({ items }) => items?.[0])
  expect(firsts.map((row) => row?.kind)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10])
  // Positions count from 0: the kinds 1, 3, 4, 9 and 10 must carry the related types 20, 0, 3, 5
  // and 10.
  expect([0, 2, 3, 8, 9].map((at) => firsts[at]?.relatedType)).toEqual([20, 0, 3, 5, 10])
  expect(firsts[2]).toMatchObject({ relatedName: expect.stringMatching(/^\S+VS\S+$/), relatedIcon: '' })
  // Turns positions into kinds by adding 1, so the tabs at 0, 2, 7 and 9 are the ones whose list
  // is whole.
  expect(tabs.flatMap((tab, at) => (isWhole(tab) ? at + 1 : []))).toEqual([1, 3, 8, 10])

  // The second tab is not whole, so it has a next page, reached with the cursor of the first. The
  // first row of page 1 must not turn up again in it.
  const { items: more = [] } = await loadChoices(tabs[1], { page: 2, cursor: pages[1].cursor })
  expect(more.length).toBeGreaterThan(0)
  expect(more.map((row) => row.relatedTypeID)).not.toContain(firsts[1]?.relatedTypeID)
})

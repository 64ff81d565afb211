/*
 * Checks the discovery feed's state against a local service, with single replies, dialogs and the
 * network faked where a case needs it. Most cases sign in a user or none, mount a state, wait
 * until its list has left the loading phase, and then switch tabs, fire events or cut the network.
 * They cover late replies, follows, the separately loaded top block, the saved copy used offline,
 * and deleted posts. The last one checks how clock-ins are dated.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { expect, onTestFinished, test, vi } from 'vitest'
import { AppBarCacheTool } from '@/cache/app_bar_cache_tool'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { AppBarMatchEBModel, CusSportTypeEBModel, OwnThingEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { deleteContent } from '@/components/content/content_actions'
import { contentIDOf } from '@/components/content/content_list'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisGroupModel } from '@/models/content/feed_models'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { FindFollowNoti } from '@/provider/content_notis'
import { RequestTool } from '@/request/request_tool'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { FindState } from './find_state'
import { RecommendFollowViewState } from './follow/recommend_follow_state'
import { clockInDate } from './view/clock_in_card'

async function start(id?: string) {
  const service = await startLocalService()
  CacheUserTool.user = id ? UserDataModel.fromJson(await service.control('signIn', { id })) : undefined
  return service
}

function open() {
  const state = new FindState({}).mount()
  // Unmounting ends the state's subscriptions; a state left behind would answer the events that
  // later tests fire.
  onTestFinished(() => state.unmount())
  return state
}

const settled = (state: FindState) => expect.poll(() => state.list.phase).not.toBe('loading')
const authors = ({ list }: FindState) => new Set(list.items.map((group) => group.displayDatas?.[0].user?.id))

test("a switch during a load gets the new tab's posts, whenever the old reply comes", async () => {
  await start('1001')
  // Fetched before the spy is set, so that the late answer is a genuine feed page.
  const plaza = await new ToolBarReqService().getFindPlaza(false, undefined)
  let answerLate = () => {}
  const late = new Promise<typeof plaza>((resolve) => {
    answerLate = () => resolve(plaza)
  })
  // Just the first call is held back; later ones reach the service again.
  vi.spyOn(ToolBarReqService.prototype, 'getFindPlaza').mockReturnValueOnce(late)
  const state = open()
  state.onTabTap(1)
  await settled(state)
  answerLate()
  // Gives the handlers of the late reply a turn. Had it been accepted, the checks below would meet
  // posts of the other tab.
  await G.sleep(0)
  expect(state.follows.length).toBeGreaterThan(0)
  // The authors shown must be among those followed, though not everyone followed needs to have a
  // post on the first page.
  expect(state.follows.map(({ id }) => id)).toEqual(expect.arrayContaining([...authors(state)]))

  const signIn = () => Provider.of(FindFollowNoti).notifyRefresh()
  const publish = () => G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex: 3 }))
  // Each way of starting over comes while "关注" is still loading, so its reply must neither bring
  // back the follows nor replace the posts of "推荐".
  for (const startOver of [signIn, publish]) {
    state.onTabTap(1)
    startOver()
    await settled(state)
    expect([state.tabIndex, state.follows, contentIDOf(state.list.items[0])]).toEqual([0, [], '200001'])
  }
})

test('关注 needs a user, and is empty for one who follows nothing', async () => {
  const { control } = await start()
  // Refuses once, so the second tap below goes through the real check with a user signed in.
  const push = vi.spyOn(G, 'requireSignIn').mockReturnValueOnce(false)
  const state = open()
  state.onTabTap(1)
  expect([state.tabIndex, push.mock.calls.length]).toEqual([0, 1])
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1006' }))
  state.onTabTap(1)
  await settled(state)
  expect([state.list.phase, state.follows]).toEqual(['empty', []])
})

test('what is followed while a post is open comes into 关注; of the recommendations all are followed first', async () => {
  await start('1006')
  fakeScreens('/index')
  const state = new FindState({}).mount(rootNavigator.top)
  onTestFinished(() => state.unmount())
  state.onTabTap(1)
  await settled(state)
  // Set after the first load, so it counts only the requests that following causes.
  const asked = vi.spyOn(ToolBarReqService.prototype, 'getFindPlazaFollows')
  const follow = (id: string) => new RequestTool().message.getUserFavoriteCreate(id, FavType.user)
  const card = new RecommendFollowViewState({ action: state }).mount()
  await expect.poll(() => card.selection.size).toBeGreaterThan(1)
  await card.oneKeyFollow()
  // While the recommendations are being followed, each success would otherwise reload the tab and
  // take the card away before the rest are done.
  expect(asked).not.toHaveBeenCalled()
  // Runs under another key than "follow", so the state doesn't hold back its quiet refresh.
  await state.run(() => follow('1002'), { key: 'post' })
  await expect.poll(() => state.follows.map(({ id }) => id)).toContain('1002')
})

test('the top block loads with a pull-down and a new sport, but not with a tab or a page', async () => {
  await start('1001')
  const top = vi.spyOn(ToolBarReqService.prototype, 'getFindTopContent')
  const state = open()
  await settled(state)
  await state.list.loadMore()
  state.onTabTap(1)
  await settled(state)
  // The one call is from the first load. A further page doesn't pass through the first-page
  // request, and a tab change reloads without the top block.
  expect(top).toHaveBeenCalledTimes(1)
  await state.list.refresh()
  G.eventBus.fire(CusSportTypeEBModel.of({ sportType: 1 }))
  // The pull-down makes the second call and the new sport the third. The pull-down also shows that
  // the tab change switched the top block off for one load only.
  await expect.poll(() => top.mock.calls.length).toBe(3)
})

test('offline, a new run shows the saved header and first page, until there is a network again', async () => {
  await start()
  const online = open()
  // Gives false until the list is ready and the number of topics after that, so one poll waits for
  // both.
  await expect.poll(() => online.list.phase === 'ready' && online.top.hotTopics?.length).toBe(6)
  const firstPage = online.list.items.map(contentIDOf)
  // Loads a second page, to show below that offline just the first one comes back.
  await online.list.loadMore()
  online.unmount()

  NetStateTool.currentState = 'none'
  onTestFinished(() => {
    NetStateTool.currentState = 'wifi'
  })
  const offline = open()
  // Checked without waiting, since the saved header is read while the state is being created.
  expect(offline.top.hotTopics).toHaveLength(6)
  await settled(offline)
  await offline.list.loadMore()
  expect(offline.list.items.map(contentIDOf)).toEqual(firstPage)

  const asked = vi.spyOn(ToolBarReqService.prototype, 'getFindPlaza')
  NetStateTool.currentState = 'wifi'
  // Setting the network state must start the load at once, and a single time, so nothing is
  // awaited in between.
  expect(asked).toHaveBeenCalledOnce()
})

test('a post that was sent as the network went shows once that is back; the last one can go, too', async () => {
  const { world } = await start('1001')
  const state = open()
  await settled(state)
  await state.list.loadMore()
  const { length } = state.list.items
  const toast = vi.spyOn(G, 'toast')
  const change = () => G.eventBus.fire(OwnThingEBModel.of({ kind: 'content' }))
  world.contents.publish({ ...world.contents.posts[0], likedBy: [], title: '雨停了' })
  NetStateTool.currentState = 'none'
  onTestFinished(() => {
    NetStateTool.currentState = 'wifi'
  })
  change()
  // Leaves time for a wrong reaction to show up: offline, a quiet refresh must neither drop rows
  // nor raise a toast.
  await G.sleep(50)
  expect([state.list.items.length, toast.mock.calls]).toEqual([length, []])
  NetStateTool.currentState = 'wifi'
  // No second event is fired. The change made offline has to be remembered and fetched when the
  // network returns.
  await expect.poll(() => state.list.items[0].displayDatas?.[0].title).toBe('雨停了')
  for (const post of world.contents.posts) world.contents.remove(post)
  // With no posts left, the refresh must end in the empty phase and not keep the last row on
  // screen.
  change()
  await expect.poll(() => state.list.phase).toBe('empty')
})

test('a post that is deleted elsewhere leaves the feed, the clock-ins and what is saved of them', async () => {
  await start('1001')
  const state = open()
  await settled(state)
  const [own] = state.list.items.flatMap(({ displayDatas: [item] = [] }) =>
    item.user?.id === '1001' ? item : [],
  )
  await expect.poll(() => state.top.contents?.length).toBeGreaterThan(0)
  const clockIns = state.top.contents?.map(contentIDOf)
  // Added after the ids were noted, so that the clock-ins must be back to exactly those ids once
  // the post is deleted.
  state.top.contents?.push(DisGroupModel.of({ displayDatas: [own] }))
  // Confirms the deletion as soon as the dialog is asked for. As no dialog really opens, pop is
  // replaced too.
  vi.spyOn(G, 'showCustomDialog').mockImplementation((dialog) => dialog?.rightOnTap?.())
  vi.spyOn(G, 'pop').mockImplementation(() => {})
  await new Promise<void>((deleted) => deleteContent(state, own, deleted))
  const shown = state.list.items.map(contentIDOf)
  expect(shown).not.toContain(own.contentID)
  const saved = new AppBarCacheTool()
  expect(saved.getFindPlaza()?.list?.map(contentIDOf)).toEqual(shown)
  // The block on screen and its saved copy are checked alike, as a post left in the copy would
  // return offline.
  for (const top of [state.top, saved.getFindTopContent()])
    expect(top?.contents?.map(contentIDOf)).toEqual(clockIns)
})

// The clock is set to 9:00 on 1 January 2026. The day before is "昨天" although the year differs,
// the same day shows its date, and the same 31 December a year earlier must not pass for
// yesterday. Text that is no date gives an empty string.
test.each([
  ['2025-12-31 23:59:00', '昨天'],
  ['2026-01-01 00:10:00', '01月01日'],
  ['2024-12-31 08:00:00', '12月31日'],
  ['soon', ''],
])('on New Year, a clock-in of %s is dated "%s"', (time, date) => {
  vi.setSystemTime(new Date(2026, 0, 1, 9))
  onTestFinished(() => void vi.useRealTimers())
  expect(clockInDate(time)).toBe(date)
})

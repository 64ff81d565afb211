/*
 * Runs the state classes behind the chat views without rendering them: each is mounted by hand,
 * and its methods are called as a view would call them. The like and entry tests move a fake
 * clock, the follow test talks to a local service, and the homepage test sets up the navigator's
 * stack itself. The signed-in user, the navigator and the toast are shared by the whole program,
 * so a test sets the ones it relies on.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, expect, it, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { Route, rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { RequestTool } from '@/request/request_tool'
import { ChatTools } from '@/utils/chat/chat_tools'
import { LiveRoomLikeAnimateState } from './like_state'
import { UserCardState } from './user_card_state'
import { VideoPlayNewUserInState } from './video_play_new_user_in_view'

// The follow test waits for real replies and would hang on a clock that stands still.
afterEach(() => void vi.useRealTimers())

it('reports a series of taps and a long press once each, and never 0', () => {
  vi.useFakeTimers()
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const onLikeCount = vi.fn()
  const state = new LiveRoomLikeAnimateState({ onLikeCount }).mount()
  // Taps 500 ms apart keep restarting the 1000 ms wait, so nothing is reported within the loop.
  // Its last step and the 500 ms after it complete the wait, and all 10 go out together.
  for (let taps = 0; taps < 10; taps++) {
    state.tap()
    vi.advanceTimersByTime(500)
  }
  vi.advanceTimersByTime(500)
  // At one like per 100 ms, 2000 ms give 20 and 50 ms give none, which must not be reported. The
  // second release must change nothing.
  for (const ms of [2000, 50]) {
    state.startHolding()
    vi.advanceTimersByTime(ms)
    state.endHolding()
    state.endHolding()
  }
  expect(state.rising).toEqual([])
  // This like is still waiting when the state is unmounted, which has to report it; the forbidden
  // tap in between adds nothing.
  state.tap()
  state.props = { onLikeCount, isForbidden: true }
  state.tap()
  state.unmount()
  expect(onLikeCount.mock.calls).toEqual([[10], [20], [1]])
})

it('shows an entry for four ticks from the latest new message', () => {
  vi.useFakeTimers()
  const entry = (msgID: string) => ({ message: ChatMsgContentModel.of({ msgID }) })
  const state = new VideoPlayNewUserInState(entry('a')).mount()
  const isShownAfter = (msgID: string, seconds: number) => {
    const old = state.props
    state.props = entry(msgID)
    state.didUpdateProps(old)
    vi.advanceTimersByTime(seconds * 1000)
    return state.visible
  }
  // The entry b is visible after 3 seconds and gone after the fourth, as the same message doesn't
  // start the count again. A new one, c, does.
  expect([isShownAfter('a', 2), isShownAfter('b', 3), isShownAfter('b', 1), isShownAfter('c', 3)]).toEqual([
    true,
    true,
    false,
    true,
  ])
})

// With a place, the follow and the unfollow each close the card, hence 2; without one it stays
// open.
it.each([
  [undefined, '取消关注成功', 0],
  [{ matchID: 1, sportType: 0 }, '取消关注', 2],
])('follows once for two taps on the card of %o, and unfollows', async (place, toast, closings) => {
  const { control } = await startLocalService()
  const me = Object.assign(UserDataModel.fromJson(await control('signIn', { id: '1006' })), {
    followManSum: undefined,
  })
  CacheUserTool.user = me
  const person = () => new RequestTool().user.getUserPerson('1004')
  const user = (await person()) as UserDataModel
  const state = new UserCardState({
    message: { userID: '1004' },
    place,
    user,
    shielded: false,
    reported: false,
  }).mount()
  const close = vi.spyOn(state, 'close')
  // The second tap comes while the first is still being sent. If it counted, it would undo the
  // follow.
  await Promise.all([state.onFollowClick(), state.onFollowClick()])
  expect([(await person())?.isFavorite, me.followManSum]).toEqual([true, 1])
  await state.onFollowClick()
  expect([me.followManSum, toastOverlay.value?.message, close.mock.calls.length]).toEqual([
    0,
    toast,
    closings,
  ])
})

it.each([
  ['closed', () => rootNavigator.pop(), { matchInfo: { matchID: 7, sportType: 1 } }],
  ['replaced', () => void rootNavigator.replace(new Route(null, { arguments: { other: 1 } })), { other: 1 }],
])('leaves the chat for the homepage, and returns only if that is closed: %s', async (_, leave, onTop) => {
  rootNavigator.onGenerateRoute = (name, args) => new Route(null, { name, arguments: args })
  rootNavigator.entries = [new Route(null, { name: '/index' }), new Route(null, { name: '/matchDetails' })]
  const quitRoom = vi.spyOn(ChatTools.getInstance(), 'quitRoom')
  const state = new UserCardState({
    message: { userID: '4' },
    place: { matchID: 7, sportType: 1 },
    user: UserDataModel.of({ id: '4' }),
    shielded: false,
    reported: false,
  }).mount()
  const done = state.toUserHome()
  expect(rootNavigator.routes.map(({ name }) => name)).toEqual(['/index', '/mineFollow'])
  expect(quitRoom).toHaveBeenCalled()
  // The homepage has to go before done is awaited, because toUserHome waits for exactly that.
  leave()
  await done
  // Both cases end with two routes: a closed homepage leaves one and the match page is pushed
  // again, while a replaced one leaves its successor in the same slot.
  expect(rootNavigator.routes).toHaveLength(2)
  expect(rootNavigator.top?.arguments).toMatchObject(onTop)
})

/*
 * Checks likes, follows and bookings against the local service: what `Relations` shows must agree
 * with what the service's world holds, also when taps are doubled, answers are lost or the user
 * changes. The tests act through the functions that the screens use and then compare the two
 * sides. Lost connections are played by replacing `fetch`, in some tests with the real one kept to
 * pass calls on.
 */
import { startLocalService } from '@test/local_service'
import { loseCalls } from '@test/replies'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavoriteEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import type { Thing } from '@/common/thing'
import { CommenItemViewState } from '@/components/comment/commen_item_state'
import { likeContent } from '@/components/content/like_content'
import { toggleReservation } from '@/components/live/li_column_actions'
import { UserDataModel } from '@/models/account/user_data_model'
import { ReplyCommentData } from '@/models/content/comment_models'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { Relations } from '@/provider/relations'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { RequestUser } from '@/request/request_user'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import type { World } from '../../sandbox/world/world.ts'
import { type FollowOptions, sendMatchFollow, turnFollow } from './follow_req_service'
import { askForList, askRelations } from './relation_service'

class Screen extends ViewState {}

const POST = { type: 'post', id: '200002' } as const
/**
 * Each call gets a screen of its own, so two likes at once can only be held together by what the
 * screens share.
 */
const like = () => new Screen({}).run(() => likeContent({ contentID: POST.id }))
const relationTo = (thing: Parameters<Relations['get']>[0]) => Provider.of(Relations).get(thing)

beforeEach(() => {
  Provider.reset()
  // Late answers to the last test's questions were another user's.
  CacheUserTool.user = undefined
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

async function signIn(id: string) {
  const service = await startLocalService()
  // Changes the user on the same service, so what earlier users have liked stays in the world.
  const become = async (next: string) => {
    Provider.of(UserModelNoti).user = UserDataModel.fromJson(await service.control('signIn', { id: next }))
  }
  await become(id)
  return { ...service, become }
}

test('two screens that like a post at once send one like; the next user likes for themselves', async () => {
  const { world, become } = await signIn('1006')
  const post = world.contents.require(POST.id)
  post.likedBy.clear()
  await new RequestTool().find.getFindPlaza(undefined)
  await Promise.all([like(), like()])
  expect([post.likedBy.size, relationTo(POST)]).toEqual([1, { is: true, count: 1 }])
  // If the first user's `is: true` were kept, the next tap would try to take a like back instead
  // of adding the second.
  await become('1005')
  await like()
  expect([post.likedBy.size, relationTo(POST)]).toEqual([2, { is: true, count: 2 }])
  await like()
  expect([post.likedBy.size, relationTo(POST)]).toEqual([1, { is: false, count: 1 }])
})

test('after a login, a like that was there already is shown, not taken back', async () => {
  const { world } = await signIn('1006')
  const post = world.contents.require(POST.id)
  // The like is put straight into the world, so the client does not know of it when the tap comes.
  // It has to ask first; a blind toggle would take the like back.
  post.likedBy.add(world.users.require('1006'))
  const { size } = post.likedBy
  await like()
  expect([post.likedBy.size, relationTo(POST)]).toEqual([size, { is: true, count: size }])
})

test('without knowing whether it is liked already, nothing is toggled', async () => {
  const { world } = await signIn('1006')
  const { size } = world.contents.require(POST.id).likedBy
  // The post's present state is asked for by this call. Without an answer a tap could mean either
  // direction, so the likes must stay as they are and the user is told of the failure.
  loseCalls('ContentListByIds')
  await like()
  expect([world.contents.require(POST.id).likedBy.size, toastOverlay.value?.message]).toEqual([
    size,
    '操作失败',
  ])
})

/**
 * Prepared from the world after signing in: the thing to look up in `Relations`, and the function
 * that taps it.
 */
type Tap = (world: World) => [thing: Thing, tap: () => Promise<unknown>]

const follow =
  (favType: FavType, favoriteID: string, options: Partial<FollowOptions> = {}): Tap =>
  () => {
    const target = { favType, favoriteID, ...options }
    const screen = new Screen({})
    return [{ type: favType, id: favoriteID }, () => screen.run(() => turnFollow(target))]
  }

/**
 * Beside each tap stand the toast for success, undefined where success is silent, and the toast
 * for failure.
 */
const TAPS: Record<string, [tap: Tap, done: string | undefined, failed: string]> = {
  'a like': [() => [POST, like], undefined, '操作失败'],
  'a like of a comment': [
    ({ contents }) => {
      const [comment] = contents.all.flatMap(({ id }) => contents.commentsOn(id))
      // With its likes cleared, the comment starts as not liked, so the first tap is a like and
      // not the taking back of one.
      comment.likedBy.clear()
      const row = new CommenItemViewState({ comment: ReplyCommentData.of({ id: comment.id }) })
      return [{ type: 'comment', id: comment.id }, () => row.mount().like()]
    },
    undefined,
    '操作失败',
  ],
  'a follow': [follow(FavType.user, '1002'), '关注成功', '关注失败'],
  'a follow in a feed': [follow(FavType.topic, '3', { inFeed: true }), undefined, '操作失败'],
  'a booking': [
    () => {
      const activity = MatActivModel.of({ id: '5' })
      const card = new Screen({})
      return [{ type: FavType.liveActivity, id: '5' }, () => toggleReservation(card, activity)]
    },
    '预约成功',
    '操作失败，请稍后重试！',
  ],
}

test.each(Object.entries(TAPS))(
  'after a lost answer to %s the server is asked, so that only what is not there has failed',
  async (_, [prepare, done, failed]) => {
    const { world } = await signIn('1006')
    world.contents.require(POST.id).likedBy.clear()
    const [thing, tap] = prepare(world)
    const toasts = vi.spyOn(toastOverlay, 'show')
    // Taken before `fetch` is replaced. Calling `fetch` by name inside the mock would call the
    // mock itself.
    const send = fetch
    // Taps once while `loses` decides the fate of each request: 'call' means that it never leaves,
    // 'answer' that the service carries it out but the reply is thrown away, false that it passes.
    // Returns the state shown afterwards and the last toast.
    const outcomeOf = async (loses: (url: string) => 'call' | 'answer' | false) => {
      // Asked before the loss begins, so that the tap starts from a known state and only its own
      // requests are hit.
      await askRelations([thing])
      const lossy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
        const loss = loses(String(url))
        const reply = loss !== 'call' && (await send(url, init))
        if (!reply || loss) throw new TypeError('lost')
        return reply
      })
      toasts.mockClear()
      await tap()
      lossy.mockRestore()
      return [relationTo(thing).is, toasts.mock.lastCall?.[0]]
    }
    const isWrite = (url: string) => /User(Like|Favorite)/.test(url)
    // First the write is lost but the question after it gets through, and the service says that
    // nothing is there: failed. Then everything is lost, so the outcome can't be confirmed. Last,
    // the write arrives and only its reply is lost, so asking finds it done. That case must come
    // last, since it leaves the thing set and the next tap would undo it.
    expect(await outcomeOf((url) => isWrite(url) && 'call')).toEqual([false, failed])
    expect(await outcomeOf(() => 'call')).toEqual([false, '未能确认是否成功'])
    expect(await outcomeOf((url) => isWrite(url) && 'answer')).toEqual([true, done])
  },
)

test('a follow during which the network went shows, and is announced, when that is back', async () => {
  await signIn('1006')
  const onFollow = vi.fn()
  onTestFinished(G.eventBus.on(FavoriteEBModel, onFollow))
  // `currentState` is static and would otherwise stay set for the tests that follow.
  onTestFinished(() => {
    NetStateTool.currentState = undefined
  })
  // Another test's questions about its own may go out now, and would tell.
  const thing = { type: FavType.user, id: '1004' }
  await askRelations([thing])
  const send = fetch
  // The follow does reach the service, but its reply is lost and the network counts as gone from
  // then on, so nobody can ask yet whether it took effect.
  const lossy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    await send(url, init)
    NetStateTool.currentState = 'none'
    throw new TypeError('lost')
  })
  await expect(turnFollow({ favoriteID: thing.id, favType: thing.type })).rejects.toThrow('未能确认是否成功')
  expect(relationTo(thing).is).toBe(false)
  // The real `fetch` has to be back before the network is, or the question sent on its return
  // would be lost as well.
  lossy.mockRestore()
  NetStateTool.currentState = 'wifi'
  await expect.poll(() => relationTo(thing).is).toBe(true)
  // Exactly one announcement is expected, although the follow itself was reported to its caller as
  // unconfirmed.
  await expect.poll(() => onFollow.mock.calls).toMatchObject([[{ ...thing, isFavorite: true }]])
  // The user's own count must also catch up with the follow that was found later.
  expect(CacheUserTool.user?.followManSum).toBe(1)
})

test('a follow counts for the user once, and a failure not at all', async () => {
  await signIn('1006')
  const target = { favoriteID: '1002', favType: FavType.user, onChanged: vi.fn() }
  const tap = () => turnFollow(target)
  const state = () => [relationTo({ type: FavType.user, id: '1002' }).is, CacheUserTool.user?.followManSum]
  // Two taps at once must act as one follow. Were they handled one after the other, the second
  // would undo the first; were both counted, the sum would be 2.
  await Promise.all([tap(), tap()])
  expect(state()).toEqual([true, 1])

  const lost = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('lost'))
  await expect(tap()).rejects.toThrow('未能确认是否成功')
  expect(state()).toEqual([true, 1])
  lost.mockRestore()
  // The failed tap has left the state at followed, so this one unfollows and brings the sum from 1
  // to 0. `onChanged` has then been called for the two changes that succeeded, and not for the
  // failure between them.
  await tap()
  expect([...state(), target.onChanged.mock.calls]).toEqual([false, 0, [[true], [false]]])
})

test("a double tap on a match's star follows once and tells the match lists; a refusal changes nothing", async () => {
  const { world } = await signIn('1006')
  const match = MatInfoDataModel.of({ matchID: world.startMatch(0).id, sportType: 0 })
  const thing = { type: FavType.match, id: match.matchID, sportType: 0 }
  const send = (isFollow: boolean) => sendMatchFollow(match, isFollow)
  const tap = () =>
    turnFollow({ favoriteID: String(match.matchID), favType: FavType.match, sportType: 0, send })
  const create = vi.spyOn(RequestUser.prototype, 'userFavoriteCreate')
  await Promise.all([tap(), tap()])
  expect([create.mock.calls.length, relationTo(thing).is]).toEqual([1, true])
  expect(Provider.of(MatchFollowNoti)).toMatchObject({ isFollow: true, favMatch: match })

  // Here the service answers and refuses, with false rather than an error. The star must stay set,
  // with a message that names the unfollowing.
  vi.spyOn(RequestUser.prototype, 'userFavoriteDelete').mockResolvedValue(false)
  await tap()
  expect([toastOverlay.value?.message, relationTo(thing).is]).toEqual(['取消关注失败', true])
})

test('lists that load at once ask once what the user follows, and again when they load again', async () => {
  await signIn('1006')
  const ask = vi.spyOn(RequestUser.prototype, 'getMyIsFavorite')
  const teams = ['20001', '20002', '20003'].map((id) => ({ type: FavType.team, id, sportType: 0 }))
  // What another test has left may go out with them.
  const asked = () =>
    teams.map(({ id }) => ask.mock.calls.flatMap(([ids]) => ids).filter((one) => one === id).length)
  // The three lists overlap: teams 1 and 2, then 2 and 3, then 1 again. Asked separately, the
  // first two teams would each go out twice; gathered, each id goes out once.
  for (const rows of [teams.slice(0, 2), teams.slice(1), teams.slice(0, 1)]) askForList(rows)
  await vi.waitFor(() => expect(relationTo(teams[2]).is).toBeDefined())
  expect(asked()).toEqual([1, 1, 1])
  // An answer already held does not stop a list from asking again when it reloads. Only the first
  // team is in it, so only its count rises to 2.
  askForList(teams.slice(0, 1))
  await vi.waitFor(() => expect(asked()).toEqual([2, 1, 1]))
})

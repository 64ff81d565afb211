import { startLocalService } from '@test/local_service'
import { beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { likeContent } from '@/components/content/like_content'
import { UserDataModel } from '@/models/account/user_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { Relations } from '@/provider/relations'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { RequestUser } from '@/request/request_user'
import { sendMatchFollow, turnFollow } from './follow_req_service'

class Screen extends ViewState {}

const POST = { type: 'post', id: '200002' } as const
const like = () => new Screen({}).run(() => likeContent({ contentId: POST.id }))
const relationTo = (thing: Parameters<Relations['get']>[0]) => Provider.of(Relations).get(thing)

beforeEach(() => {
  Provider.reset()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

async function signIn(id: string) {
  const service = await startLocalService()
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
  await become('1005')
  await like()
  expect([post.likedBy.size, relationTo(POST)]).toEqual([2, { is: true, count: 2 }])
  await like()
  expect([post.likedBy.size, relationTo(POST)]).toEqual([1, { is: false, count: 1 }])
})

test('after a login, a like that was there already is shown, not taken back', async () => {
  const { world } = await signIn('1006')
  const post = world.contents.require(POST.id)
  post.likedBy.add(world.users.require('1006'))
  const { size } = post.likedBy
  await like()
  expect([post.likedBy.size, relationTo(POST)]).toEqual([size, { is: true, count: size }])
})

test('without knowing whether it is liked already, nothing is toggled', async () => {
  const { world } = await signIn('1006')
  const { size } = world.contents.require(POST.id).likedBy
  const send = fetch
  vi.spyOn(globalThis, 'fetch').mockImplementation((url, init) =>
    String(url).includes('ContentListByIds') ? Promise.reject(new TypeError('lost')) : send(url, init),
  )
  await like()
  expect([world.contents.require(POST.id).likedBy.size, toastOverlay.value?.message]).toEqual([
    size,
    '操作失败',
  ])
})

test('a like whose reply was lost is not taken back by the next tap', async () => {
  const { world } = await signIn('1006')
  const { likedBy } = world.contents.require(POST.id)
  likedBy.clear()
  await new RequestTool().find.getFindPlaza(undefined)
  const send = fetch
  const lossy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    const reply = await send(url, init)
    if (String(url).includes('UserLikeCont')) throw new TypeError('lost')
    return reply
  })
  await like()
  lossy.mockRestore()
  expect([likedBy.size, relationTo(POST).is]).toEqual([1, false])
  await like()
  expect([likedBy.size, relationTo(POST)]).toEqual([1, { is: true, count: 1 }])
})

test('a follow counts for the user once, and a failure not at all', async () => {
  await signIn('1006')
  const target = { favoriteId: '1002', favType: FavType.user, onChanged: vi.fn() }
  const tap = () => turnFollow(target)
  const state = () => [relationTo({ type: FavType.user, id: '1002' }).is, CacheUserTool.user?.followManSum]
  await Promise.all([tap(), tap()])
  expect(state()).toEqual([true, 1])

  const lost = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('lost'))
  await tap()
  expect(state()).toEqual([true, 1])
  lost.mockRestore()
  await tap()
  expect([...state(), target.onChanged.mock.calls]).toEqual([false, 0, [[true], [false]]])
})

test("a double tap on a match's star follows once and tells the match lists; a refusal changes nothing", async () => {
  const { world } = await signIn('1006')
  const match = MatInfoDataModel.of({ matchID: world.startMatch(0).id, sportType: 0 })
  const thing = { type: FavType.match, id: match.matchID, sportType: 0 }
  const send = (isFollow: boolean) => sendMatchFollow(match, isFollow)
  const tap = () =>
    turnFollow({ favoriteId: String(match.matchID), favType: FavType.match, sportType: 0, send })
  const create = vi.spyOn(RequestUser.prototype, 'userFavoriteCreate')
  await Promise.all([tap(), tap()])
  expect([create.mock.calls.length, relationTo(thing).is]).toEqual([1, true])
  expect(Provider.of(MatchFollowNoti)).toMatchObject({ isFollow: true, favMatch: match })

  vi.spyOn(RequestUser.prototype, 'userFavoriteDelete').mockResolvedValue(false)
  await tap()
  expect([toastOverlay.value?.message, relationTo(thing).is]).toEqual(['取消关注失败', true])
})

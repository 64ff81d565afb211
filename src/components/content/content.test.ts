import { answer, ok } from '@test/replies'
import { beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { DBTool } from '@/db/db_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { G } from '@/utils/g'
import { deleteContent, pushUserPerson, shareContent } from './content_actions'
import { LikeState } from './like_state'
import { pictureMark } from './picture_mark'

const post = (fields: object = {}) =>
  DisDataModel.fromJson({ contentId: '7', pubTime: '2025-05-18 21:30:00', user: { id: '2' }, ...fields })

beforeEach(() => {
  CacheUserTool.user = UserDataModel.of({ id: '1', accessToken: 'token' })
  toastOverlay.cancel()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

test.each([
  ['https://a.test/goal.GIF', 'GIF'],
  ['https://a.test/goal.gif?picPro=1', 'GIF'],
  ['https://a.test/goal.jpg?picType=1', 'GIF'],
  ['https://a.test/goal.jpg?w=1&picPro=1#top', '长图'],
  ['https://a.test/goal.jpg?picPro=10&from=a.gif', undefined],
  ['http://[%', undefined],
  [undefined, undefined],
])('the mark of %s is %s', (address, mark) => {
  expect(pictureMark(address)).toBe(mark)
})

test.each([
  [{ isLike: 0, likeCount: 4 }, ok(), [1, 5], undefined],
  [{}, ok(), [1, 1], undefined],
  [{ isLike: 2, likeCount: 0 }, ok(), [0, 0], undefined],
  [{ isLike: 0, likeCount: 4 }, { code: 500 }, [0, 4], '操作失败'],
  [{ isLike: 0, likeCount: 4 }, new TypeError('connection lost'), [0, 4], '操作失败'],
])('two quick likes of %o, answered %o, are one request', async (fields, reply, after, message) => {
  const sent = answer(reply)
  const toast = vi.spyOn(toastOverlay, 'show')
  const data = post(fields)
  const state = new LikeState({ data }).mount()
  await Promise.all([state.clickLike(), state.clickLike()])
  expect(sent.map(({ body }) => body)).toEqual([{ contentId: '7', PublishDate: '2025-05-18 21:30:00' }])
  expect([data.isLike, data.likeCount]).toEqual(after)
  expect(toast.mock.lastCall?.[0]).toBe(message)
  expect(state.isLiking).toBe(false)
})

test.each([
  [
    { isLike: 0, likeCount: 4 },
    { isLike: 1, likeCount: 5 },
  ],
  [{ likeCount: 4 }, { isLike: 0 }],
])('a like of %o counts once, though the page of the post has brought %o first', async (fields, brought) => {
  answer(ok())
  const data = post(fields)
  const liking = new LikeState({ data }).mount().clickLike()
  Object.assign(data, brought)
  await liking
  expect([data.isLike, data.likeCount]).toEqual([1, 5])
})

test('a like reaches its own record after the card has been given another and has gone', async () => {
  answer(ok())
  const [liked, other] = [post(), post()]
  const state = new LikeState({ data: liked }).mount()
  const liking = state.clickLike()
  state.props = { data: other }
  state.unmount()
  await liking
  expect([liked.isLike, other.isLike]).toEqual([1, undefined])
})

test.each([
  ['1', '2', true, 'report'],
  ['1', '1', true, 'delete'],
  ['1', '2', false, 'delete'],
  [undefined, undefined, true, 'report'],
])('user %s on a post of %s, hiding delete %s, may %s it', (userId, authorId, hideShareMenuDelete, offer) => {
  answer()
  CacheUserTool.user = userId ? UserDataModel.of({ id: userId }) : undefined
  const show = vi.spyOn(G, 'showShareMenu').mockImplementation(() => {})
  shareContent(post({ user: { id: authorId } }), { hideShareMenuDelete })
  expect(show.mock.lastCall?.[0]).toMatchObject({
    url: 'http://web.localhost/web/tovaweb/index.html#/pages/DownloadAPP/downloadAPP',
    menuDisplayStatus: { showDelete: offer === 'delete', showReport: offer === 'report' },
  })
})

test("an author's homepage opens once, a streamer's as their room, an unknown one's not at all", async () => {
  CacheUserTool.user = undefined
  answer({ code: 422, msg: '用户不存在' }, ok({ id: '2' }), ok({ id: '2', canLive: true, roomID: '9' }))
  const push = vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(undefined)
  const card = new (class extends ViewState {})({})
  const tap = () => pushUserPerson(card, post())
  for (let round = 0; round < 3; round++) await Promise.all([tap(), tap()])
  await expect
    .poll(() => push.mock.calls)
    .toMatchObject([
      ['/mineFollow', { userId: '2', tabIndex: 0 }],
      ['/liveRoomDetail', { roomId: '9', anchorTabIndex: undefined }],
    ])
})

test('a deleted post leaves the watch history, a refused one stays', async () => {
  await DBTool.init()
  const history = new WatchHistoryReqService()
  await history.saveNewsHistory(post(), 1012)
  vi.spyOn(G, 'showCustomDialog').mockImplementation((dialog) => dialog?.rightOnTap?.())
  vi.spyOn(G, 'pop').mockImplementation(() => {})
  const remove = (reply: Parameters<typeof answer>[0]) => {
    answer(reply)
    const done = vi.fn()
    deleteContent(new LikeState({ data: post() }).mount(), post(), done)
    return done
  }
  const rows = async () => (await history.listWatchHistoryNews(1)).list.length
  remove({ code: 500, msg: '审核中' })
  await expect.poll(() => toastOverlay.value?.message).toBe('审核中')
  expect(await rows()).toBe(1)
  const done = remove(ok())
  await expect.poll(() => done.mock.calls.length).toBe(1)
  await expect.poll(rows).toBe(0)
})

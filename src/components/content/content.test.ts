/*
 * Checks picture marks, likes, the share menu, opening an author's page and deleting a post.
 * Except for the picture marks, the tests script the service's replies with `answer`, in the order
 * the requests will use them. The signed-in user, the toast and the relations are shared objects,
 * so the setup or the test itself puts them in a known state first.
 */
import { answer, ok } from '@test/replies'
import { beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { DBTool } from '@/db/db_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { Relations } from '@/provider/relations'
import { pushUserPerson } from '@/service/open_user'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { G } from '@/utils/g'
import { deleteContent, shareContent } from './content_actions'
import { likeContent } from './like_content'
import { pictureMark } from './picture_mark'

class Card extends ViewState {}

/**
 * `fields` comes last and replaces whole entries: a given `user` takes the place of the default
 * author 2.
 */
const post = (fields: object = {}) =>
  DisDataModel.fromJson({ contentId: '7', pubTime: '2025-05-18 21:30:00', user: { id: '2' }, ...fields })

// The viewer is user 1 and the default author user 2, so a post is somebody else's unless a test
// says otherwise. An old toast has to go, as the delete test polls for the message on show.
beforeEach(() => {
  CacheUserTool.user = UserDataModel.of({ id: '1', accessToken: 'token' })
  toastOverlay.cancel()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

// The extension counts in either case and wins over `picPro=1`. `picPro=10` is no match for
// `picPro=1`, and a `.gif` inside the query is no extension. An address that can't be parsed has
// no mark and doesn't throw.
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

// Each row holds the post, the reply, the relation afterwards, the toast and the number of later
// look-ups. In the second row a like is taken back at a count of 0, which must not become -1. A
// refusal and a lost connection both leave the old state, but with different messages.
test.each([
  [{ isLike: 0, likeCount: 4 }, ok(), { is: true, count: 5 }, undefined, 0],
  [{ isLike: 2, likeCount: 0 }, ok(), { is: false, count: 0 }, undefined, 0],
  [{ isLike: 0, likeCount: 4 }, { code: 500 }, { is: false, count: 4 }, '操作失败', 1],
  [
    { isLike: 0, likeCount: 4 },
    new TypeError('connection lost'),
    { is: false, count: 4 },
    '未能确认是否成功',
    2,
  ],
])('two quick likes of %o, answered %o, are one request', async (fields, reply, after, message, asked) => {
  const sent = answer(reply)
  const toast = vi.spyOn(toastOverlay, 'show')
  const data = post(fields)
  const relations = Provider.of(Relations)
  // Every row uses post 7, so the relation has to be set to the row's own start before the taps.
  relations.learn(data.relations)
  // Each call mounts a new card, so the two likes can't be merged by one card's action runner;
  // `likeContent` has to do it.
  const like = () => new Card({}).mount().run(() => likeContent(data))
  await Promise.all([like(), like()])
  const callsOf = (endpoint: string) => sent.filter(({ path }) => path === endpoint)
  expect(callsOf('UserLikeCont').map(({ body }) => body)).toEqual([
    { contentId: '7', PublishDate: '2025-05-18 21:30:00' },
  ])
  expect(relations.get(data.relations[0])).toMatchObject(after)
  expect(toast.mock.lastCall?.[0]).toBe(message)
  // What came of it is asked for a little later too, and would take a reply of the next test.
  await expect.poll(() => callsOf('ContentListByIds')).toHaveLength(asked)
})

// The last row has neither a viewer nor an author: two missing ids must not pass for the same
// person, so the offer is to report.
test.each([
  ['1', '2', true, 'report'],
  ['1', '1', true, 'delete'],
  ['1', '2', false, 'delete'],
  [undefined, undefined, true, 'report'],
])('user %s on a post of %s, hiding delete %s, may %s it', (userID, authorID, hideShareMenuDelete, offer) => {
  answer()
  CacheUserTool.user = userID ? UserDataModel.of({ id: userID }) : undefined
  const show = vi.spyOn(G, 'showShareMenu').mockImplementation(() => {})
  shareContent(post({ user: { id: authorID } }), { hideShareMenuDelete })
  expect(show.mock.lastCall?.[0]).toMatchObject({
    url: 'http://web.localhost/web/tovaweb/index.html#/pages/DownloadAPP/downloadAPP',
    menuDisplayStatus: { showDelete: offer === 'delete', showReport: offer === 'report' },
  })
})

test("an author's homepage opens once, a streamer's as their room, an unknown one's not at all", async () => {
  CacheUserTool.user = undefined
  // The three replies serve three rounds: unknown, plain user, streamer. The first round opens
  // nothing, which leaves two pushes.
  answer({ code: 422, msg: '用户不存在' }, ok({ id: '2' }), ok({ id: '2', canLive: true, roomID: '9' }))
  const push = vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(undefined)
  const card = new Card({})
  const tap = () => pushUserPerson(card, post())
  // Both taps of a round start together and have to share one reply, or six taps would run out of
  // the three. Awaiting the round keeps the next one from joining it.
  for (let round = 0; round < 3; round++) await Promise.all([tap(), tap()])
  await expect
    .poll(() => push.mock.calls)
    .toMatchObject([
      ['/mineFollow', { userID: '2', tabIndex: 0 }],
      ['/liveRoomDetail', { roomID: '9', anchorTabIndex: undefined }],
    ])
})

test('a deleted post leaves the watch history, also when only the answer was lost; a refused one stays', async () => {
  await DBTool.init()
  const history = new WatchHistoryReqService()
  await history.saveNewsHistory(post(), 1012)
  // Confirms the dialog at once, so the request starts without a tap.
  vi.spyOn(G, 'showCustomDialog').mockImplementation((dialog) => dialog?.rightOnTap?.())
  vi.spyOn(G, 'pop').mockImplementation(() => {})
  // `deleteContent` returns before the reply is in, hence the polling below. The returned mock
  // tells whether `onDeleted` was called.
  const remove = (...replies: Parameters<typeof answer>) => {
    answer(...replies)
    const done = vi.fn()
    deleteContent(new Card({}).mount(), post(), done)
    return done
  }
  const rows = async () => (await history.listWatchHistoryNews(1)).list.length
  remove({ code: 500, msg: '审核中' })
  await expect.poll(() => toastOverlay.value?.message).toBe('审核中')
  const lost = new TypeError('connection lost')
  // The delete's answer is lost, and the look-up still lists post 7, so it counts as failed and
  // the history row stays.
  remove(lost, ok({ list: [{ displayDatas: [{ contentId: '7' }] }] }))
  await expect.poll(() => toastOverlay.value?.message).toBe('删除失败')
  expect(await rows()).toBe(1)
  // Here the look-up comes back empty, which counts as a successful delete.
  const done = remove(lost, ok({ list: [] }))
  await expect.poll(() => done.mock.calls.length).toBe(1)
  // Polled, because the history row is removed without being awaited and may outlast `onDeleted`.
  await expect.poll(rows).toBe(0)
})

/*
 * Checks the content page through its view state and without rendering it, partly against a local
 * service and partly against prepared replies. A test signs a user in or sets the cached one, then
 * calls mount, or open when the first load has to be over, and works on the state as the page
 * would. The cached user and the network state are shared by the tests, so each test sets up what
 * it relies on. Since much of the loading runs on after a method has returned, results are often
 * polled for.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { watchGone } from '@/components/content/content_list'
import { UserDataModel } from '@/models/account/user_data_model'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { ContentData } from '@/models/content/content_data'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { Relations } from '@/provider/relations'
import { Refusal } from '@/request/reply'
import { RequestComments } from '@/request/request_comments'
import { RequestTool } from '@/request/request_tool'
import { ContentDetailPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { aspectOf, lengthLabel, picturesOf } from './content_blocks'
import { ContentDetailViewState } from './content_detail_state'

// Loaded by a page, its code could send that page's request for adverts only during a later test.
beforeAll(() => RequestTool.preload('match'))

/**
 * Sets the cached user from the service's answer, as the page's state reads the viewer from there.
 * The service is returned so that a test can look into its world or change it.
 */
async function signedIn(id: string) {
  const service = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await service.control('signIn', { id }))
  return service
}

/**
 * The activity event is silenced because initState sends one on mounting. The date defaults to
 * 'then', which lets a test tell the page's own date from the header's. Unmounting is registered
 * before the mount, so it also happens when the test fails.
 */
function mount(args: Partial<ContentDetailPageRouter>) {
  vi.spyOn(UserActivityEventUtil, 'userActivityEvent').mockImplementation(() => {})
  const state = new ContentDetailViewState({
    args: ContentDetailPageRouter.of({ publishDate: 'then', ...args }),
  })
  onTestFinished(() => state.unmount())
  return state.mount()
}

/**
 * A load can end in two ways. Without a content the loader becomes empty and the comments are
 * never asked for; with one the comments come last, so their leaving 'loading' shows that the
 * related news is done too.
 */
async function open(args: Partial<ContentDetailPageRouter>) {
  const state = mount(args)
  await expect.poll(() => state.loader.phase === 'empty' || state.comments.phase !== 'loading').toBe(true)
  return state
}

// The second send starts while the first is under way and must answer false. After all pages are
// read, the list has to match the service's ids in order, the relation's count has to match their
// number, and the input has to be empty.
test('the comments page to their end, with an own one in front; two quick sends post once', async () => {
  const { world } = await signedIn('1006')
  const state = await open({ id: '200001' })
  const { comments } = state
  expect([comments.hot.length > 0, state.related.length]).toEqual([true, 3])
  comments.input.setText('精彩')
  expect(await Promise.all([comments.send(), comments.send()])).toEqual([true, false])
  await comments.refresh()
  while (comments.controller.footerStatus === 'idle') await comments.loadMore()
  const ids = world.contents.commentsOn('200001').map(({ id }) => id)
  expect(comments.items.map(({ id }) => id)).toEqual(ids)
  const { count } = Provider.of(Relations).get({ type: 'comments', id: '200001' })
  expect([count, comments.input.text]).toEqual([ids.length, ''])
})

// The latest comments are held back while a comment is posted, and then arrive as they were before
// it. The old first one must still end up second, behind the new one.
test('a comment posted while the others load stays among them', async () => {
  await signedIn('1006')
  const before = await new RequestTool().comments.getCommentList('200001', 'then')
  // The promise's executor runs at once and replaces this function, so calling deliver later
  // settles the held reply.
  let deliver = (_: typeof before) => {}
  const reply = new Promise<typeof before>((resolve) => (deliver = resolve))
  const asking = vi.spyOn(RequestComments.prototype, 'getCommentList')
  // The hot comments are asked for first and get an empty list; the second call, for the latest
  // ones, gets the held reply. Later calls reach the real method again.
  asking.mockResolvedValueOnce([]).mockReturnValueOnce(reply)
  const { comments } = mount({ id: '200001' })
  await expect.poll(() => asking.mock.calls.length).toBe(2)
  comments.input.setText('沙发')
  await comments.send()
  deliver(before)
  await expect.poll(() => comments.items[1]?.id).toBe(before[0].id)
})

// The service stores the comment but the sender sees a failure. So send answers false and the text
// stays, yet the comment must appear once the network is back, with no refresh called here.
test('a comment during which the network went is among the others when that is back', async () => {
  await signedIn('1006')
  const { comments } = await open({ id: '200001' })
  onTestFinished(() => {
    NetStateTool.currentState = undefined
  })
  // Kept before the spy is set, as the mock would otherwise call itself.
  const send = fetch
  const lossy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    await send(url, init)
    NetStateTool.currentState = 'none'
    throw new TypeError('lost')
  })
  comments.input.setText('沙发')
  expect([await comments.send(), comments.input.text]).toEqual([false, '沙发'])
  lossy.mockRestore()
  NetStateTool.currentState = 'wifi'
  await expect.poll(() => comments.items[0].contentDatas?.[0].content).toBe('沙发')
})

// Each state is checked before and after a refresh, so that a change which only the page knows of
// would be noticed.
test("a collection and a follow of the author last and change the user's count", async () => {
  await signedIn('1006')
  const state = await open({ id: '200001' })
  const shown = () => [
    Provider.of(Relations).get({ type: FavType.news, id: '200001' }).is,
    Provider.of(Relations).get(state.followed).is,
    CacheUserTool.user?.followManSum,
  ]
  // The two follow clicks at once must end as a single follow, with a count of 1, and the
  // collection beside them must go through as well.
  await Promise.all([state.onCollectClick(), state.onFollowClick(), state.onFollowClick()])
  expect(shown()).toEqual([true, true, 1])
  await state.loader.refresh()
  expect(shown()).toEqual([true, true, 1])
  await Promise.all([state.onCollectClick(), state.onFollowClick()])
  await state.loader.refresh()
  expect(shown()).toEqual([false, false, 0])
})

// Following here concerns the competition and not the author, so the user's count of followed
// people must stay as it was while the service records the follow.
test('a notice follows its competition', async () => {
  const { world } = await signedIn('1003')
  const { league } = world.competitions.seeded
  const comp = CompDetailsModel.of({ competitionID: league.id, sportType: league.sportType })
  const state = await open({ id: world.contents.noticesOf(league)[0].id, comp })
  const { followManSum } = CacheUserTool.user ?? {}
  await state.onFollowClick()
  expect([state.canFollow, CacheUserTool.user?.followManSum]).toEqual([true, followManSum])
  expect(world.follows.has(world.users.require('1003'), 4, league.id)).toBe(true)
})

// Two kinds of failure are told apart: a lost connection leaves the blocks in place, while a
// content that the service no longer has clears the detail and is announced to those who listen
// through watchGone.
test('a failed refresh keeps the content; one that finds it deleted does not, nor do the lists', async () => {
  const { world } = await signedIn('1006')
  const state = await open({ id: '200002' })
  const fetch = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('connection lost'))
  await state.loader.refresh()
  expect(state.blocks).not.toEqual([])
  // The second refresh has to reach the service to learn of the deletion.
  fetch.mockRestore()
  world.contents.remove(world.contents.require('200002'))
  const gone = vi.fn()
  onTestFinished(watchGone(gone))
  await state.loader.refresh()
  expect([state.detail, state.loader.phase]).toEqual([undefined, 'empty'])
  await vi.waitFor(() => expect(gone).toHaveBeenCalledWith('200002'))
})

// More than the first page is read before the quiet reload, so a reload that went back to one page
// would show up as a shorter list.
test('a load that nobody asked for keeps the comments that were read, and tells nobody when it is refused', async () => {
  await signedIn('1006')
  const { loader, comments } = await open({ id: '200001' })
  await comments.loadMore()
  const { items } = comments
  const asking = vi.spyOn(RequestComments.prototype, 'getCommentList')
  // Waits for the controller's count of loads, because the loader does not wait for the comments
  // that it sets off.
  const reloaded = async () => {
    const { loads } = comments.controller
    await loader.refreshQuietly()
    await expect.poll(() => comments.controller.loads).toBe(loads + 1)
    return comments.items.map(({ id }) => id)
  }
  expect(await reloaded()).toEqual(items.map(({ id }) => id))
  asking.mockRejectedValue(new Refusal('服务器忙'))
  // Clears what an earlier step may have shown, so that undefined afterwards means the refusal
  // raised no toast.
  toastOverlay.cancel()
  expect([(await reloaded()).length, toastOverlay.value]).toEqual([items.length, undefined])
})

// The replies follow the order of the page's requests: the content, the related news, the hot
// comments and the latest ones. The two in the middle fail and the last must still be shown. With
// neither a title nor any text the share title falls back to its constant.
test('the comments load without a header, related news or hot comments; without an id nothing does', async () => {
  CacheUserTool.user = undefined
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const sent = answer(ok({ contentDatas: [] }), { code: 500 }, { code: 500 }, ok([{ id: '1' }]))
  expect((await open({})).loader.phase).toBe('empty')
  expect(sent).toEqual([])
  const state = await open({ id: '7' })
  expect([state.canFollow, state.comments.items.length]).toEqual([false, 1])
  expect(state.shareTitle).toBe('快人一步来Korvel看比赛直播')
})

// The first reply's own message is shown. The second carries an empty address, so the default
// message appears. Mounting without an id keeps the page from sending a load that would take the
// reply meant for the video.
test.each([
  [{ code: 500, status: 0, msg: '视频已下架' }, '视频已下架'],
  [ok(''), '视频鉴权失败'],
])('a video that is answered %o does not open', async (reply, message) => {
  answer(reply)
  const toast = vi.spyOn(toastOverlay, 'show')
  await mount({}).playVideo(ContentData.of({ video: 'a.mp4' }))
  expect(toast.mock.lastCall?.[0]).toBe(message)
})

// The bar passes showReport as false, which must switch off both entries of the menu. The title is
// expected to join the post's own with the name of the match's first team.
test("the bar's share offers neither delete nor report, and a post about a match names it", async () => {
  const { world } = await signedIn('1006')
  const [post] = world.contents.about(world.showcase.penalties)
  const state = await open({ id: post.id })
  const show = vi.spyOn(G, 'showShareMenu').mockImplementation(() => {})
  state.showShare({ showReport: false })
  expect(show.mock.lastCall?.[0]).toMatchObject({
    title: expect.stringContaining(`${post.title} ${world.showcase.penalties.teams[0].name}`),
    menuDisplayStatus: { showDelete: false, showReport: false },
  })
})

// The page is opened with 'then' and the header says 'header', so each request reveals which date
// it took. The viewer and the author share the id '1', which makes the content the viewer's own.
test('a like and a report name the content as the page was opened, a deletion as its header does', async () => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const headList = { detailId: '7', pubTime: 'header', isLike: 0, user: { id: '1' } }
  const sent = answer(ok({ contentDatas: [], headList }))
  const state = await open({ id: '7' })
  const show = vi.spyOn(G, 'showShareMenu').mockImplementation(() => {})
  state.showShare()
  const [share] = show.mock.lastCall ?? []
  expect(share?.report).toMatchObject({ contentID: '7', publishDate: 'then' })

  // Answers the dialog at once through its right button, so the deletion goes ahead.
  vi.spyOn(G, 'showCustomDialog').mockImplementation((dialog) => dialog?.rightOnTap?.())
  vi.spyOn(G, 'pop').mockImplementation(() => {})
  await state.onLikeClicked()
  share?.deleteTap?.()
  const bodyOf = (endpoint: string) => sent.find(({ path }) => path === endpoint)?.body
  await expect.poll(() => bodyOf('ContentDelete')).toMatchObject({ contentId: '7', publishDate: 'header' })
  expect(bodyOf('UserLikeCont')).toEqual({ contentId: '7', PublishDate: 'then' })
})

// Only the first address has two positive, finite sizes: 750 / 500 is 1.5, with the part after #
// ignored. A length of 125 seconds reads 02:05. Among the blocks, the empty gif falls back to 'b',
// the video gives nothing, the second 'a' is a repeat and the last has no address.
test('blocks with odd values', () => {
  const sizes = ['?w=750&h=500#top', '?w=0&h=500', '?w=750', '?w=a&h=1', '?w=Infinity&h=1', '']
  expect(sizes.map((query) => aspectOf(`a.jpg${query}`) ?? '-').join()).toBe('1.5,-,-,-,-,-')
  expect(['125', '03:10', 'long', undefined].map(lengthLabel)).toEqual(['02:05', '03:10', '', ''])
  const blocks = [
    { type: 2, icon: 'a' },
    { type: 3, icon: 'still', gif: '', bigImageUrl: 'b' },
    { type: 4, icon: 'cover' },
    { type: 2, bigImageUrl: 'a' },
    { type: 2 },
  ]
  expect(picturesOf(blocks.map((block) => ContentData.of(block)))).toEqual(['a', 'b'])
})

/*
 * Checks the post feed from request to rows, and what happens when a post is opened. Most tests
 * mount real lists over a local service and compare their rows with the posts that it holds, while
 * the last two answer with prepared replies or spies. Changes reach a mounted list through shared
 * state such as the shield notifier and the current user, so that state has to be set before the
 * step that reads it.
 */
import { startLocalService } from '@test/local_service'
import { answer, loseReplies, ok } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { TargetType } from '@/common/target_type'
import { ShieldDataModel } from '@/models/account/report_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { ContentDelModel } from '@/models/content/content_detail_models'
import { DisDataModel } from '@/models/content/dis_data_model'
import { PubArticleModel, PublishArticleContent } from '@/models/content/publish_models'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { RequestTool } from '@/request/request_tool'
import { ShieldReqService } from '@/service/shield_req_service'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { G } from '@/utils/g'
import { type OpenContentOptions, openContent } from './content_actions'
import { ContentList, contentIDOf } from './content_list'

/**
 * Mounts the list without a view and waits for its first page. It waits for `ready`, so the first
 * load must leave at least one row: a list that settles as `empty` fails here.
 */
async function loadedList() {
  const list = ContentList.of({
    request: ({ cursor }) => new RequestTool().find.getFindPlaza(cursor),
  }).mount()
  // Runs after a failed test too, so the list's shield listener doesn't outlive its test.
  onTestFinished(() => list.unmount())
  await expect.poll(() => list.phase).toBe('ready')
  return list
}

/**
 * Looks through `contentIDOf`, so a banner never matches, and a post that has been removed gives
 * undefined.
 */
const itemOf = (list: ContentList, id: string) =>
  list.items.find((group) => contentIDOf(group) === id)?.displayDatas?.[0]

test('the pages hold every post once, and what is in the watch history arrives as read', async () => {
  const { world } = await startLocalService()
  const ids = world.contents.posts.map(({ id }) => id)
  // Saved before the list loads, because the read flags are set once, while a page is being taken
  // in.
  await new WatchHistoryReqService().saveNewsHistory(DisDataModel.of({ contentID: ids[30] }), 1011)
  const list = await loadedList()
  while (list.controller.footerStatus === 'idle') await list.loadMore()
  // Groups without a post id, such as banners, drop out here. Comparing whole arrays also catches
  // a wrong order or a post that came twice.
  expect(list.items.flatMap((group) => contentIDOf(group) ?? [])).toEqual(ids)
  expect(ids.filter((id) => itemOf(list, id)?.isViewed)).toEqual([ids[30]])
})

test('every open list takes a shield; a banner is no post', async () => {
  await startLocalService()
  const lists = [await loadedList(), await loadedList()]
  // Shielding the banner's id must change nothing, as `contentIDOf` gives no id for a banner.
  // Hence each list loses one row for two shields.
  const bannerID = lists[0].items.find(({ displayType }) => displayType === 1001)?.displayDatas?.[0].contentID
  const { length } = lists[0].items
  for (const contentID of ['200001', bannerID])
    Provider.of(FindShieldModelNoti).shield(DisDataModel.of({ contentID }))
  // No polling: the rows have to be gone as soon as `shield` returns.
  for (const list of lists) {
    expect(itemOf(list, '200001')).toBeUndefined()
    expect(list.items).toHaveLength(length - 1)
  }
})

test('what may have been published is in every open list, behind what was read', async () => {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1001' }))
  const lists = [await loadedList(), await loadedList()]
  // Only the first list reads on, so the two lists differ in how many rows they must keep.
  await lists[0].loadMore()
  const before = lists.map(({ items }) => items.length)
  const [circle] = world.circles.all
  // The reply is lost, so the call fails although the post may have been stored. The lists must
  // show it all the same.
  loseReplies('CirclePost')
  const post = PubArticleModel.of({
    content: [PublishArticleContent.of({ type: 1, content: '雨停了' })],
    relatedType: 20,
    relatedTypeID: String(circle.id),
  })
  await expect(new RequestTool().minePublish.publishCirclePost(post)).rejects.toThrow('未能确认是否成功')
  for (const [at, list] of lists.entries()) {
    await expect.poll(() => list.items[0].displayDatas?.[0].title).toBe('雨停了')
    // A list that fell back to its first page would be shorter than before.
    expect(list.items.length).toBeGreaterThanOrEqual(before[at])
  }
})

test('a first page that the user has shielded whole is the end only without a cursor', async () => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const shield = ShieldDataModel.of({ targetType: TargetType.content, contentID: '1' })
  await new ShieldReqService().saveShieldRecord(shield)
  // Leaving out `minTime` makes a last page, since that field becomes the cursor.
  const page = (contentID: string, minTime?: string) =>
    ok({ list: [{ displayDatas: [{ contentId: contentID }] }], minTime })
  // Post 1 is shielded, so the first page has nothing to show, but its cursor makes the list fetch
  // the second one.
  answer(page('1', 'older'), page('2'))
  const list = await loadedList()
  expect(list.items.map(contentIDOf)).toEqual(['2'])
  // Two replies are ready, but without a cursor only one may be asked for.
  const sent = answer(page('1'), page('1'))
  await list.refresh()
  expect([list.phase, sent.length]).toEqual(['empty', 1])
})

// The columns are the group's type, the options, the expected route and the number of history
// saves. In the last row `shortVideoTypes` replaces the usual types, so 1014 opens as an article.
test.each<[number, OpenContentOptions, string, number]>([
  [1011, {}, '/contentDetails', 1],
  [1014, {}, '/shortVideo', 1],
  [1022, { savesHistory: false }, '/shortVideo', 0],
  [1014, { shortVideoTypes: [1022] }, '/contentDetails', 1],
])('type %i with %o opens %s, and says so when it was deleted there', async (type, options, route, saves) => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  // The opened page closes at once and answers that post 7, the one just opened, was deleted.
  const push = vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(ContentDelModel.of({ contentID: '7' }))
  const save = vi.spyOn(WatchHistoryReqService.prototype, 'saveNewsHistory').mockResolvedValue(true)
  const toast = vi.spyOn(toastOverlay, 'show')
  const item = DisDataModel.of({ contentID: '7' })
  await openContent(item, type, options)
  expect(push.mock.calls.map(([name]) => name)).toEqual([route])
  // The item counts as read even where `savesHistory` is false and nothing is saved.
  expect([item.isViewed, save.mock.calls.length]).toEqual([true, saves])
  expect(toast.mock.lastCall?.[0]).toBe('删除成功')
})

/*
 * Checks the video lists against a local service or queued replies: the same paid video reached
 * from several sources, paging after failures, and the marks of purchase with and without an
 * answer. All but the last test open their list through one helper that waits for the first page.
 * Mounting already sends a request, so replies have to be queued before it.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { toastOverlay } from '@/platform/overlay'
import { RequestTool } from '@/request/request_tool'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { VideoListState } from './video_list_state'
import { isVideoBought } from './video_purchase'

// The signed-in user is static and outlives a test. Left in place, it would make isVideoBought
// consult TicketAccess in the tests that count on the list's own marks.
afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

async function open(source: Partial<CollectReplayData>) {
  const { list } = new VideoListState({ source: CollectReplayData.of({ sportType: 0, ...source }) }).mount()
  // A first page that fails never gets to 'ready', so this would time out; the last test mounts
  // its own state for that reason.
  await vi.waitUntil(() => list.phase === 'ready')
  return list
}

test('a paid replay is the same paid video in the lists of its match, team, player and competition', async () => {
  const { world } = await startLocalService()
  const [match] = world.matches.all.filter(({ competition }) => competition.ticketed)
  const found = []
  for (const source of [
    { isMatch: true, id: match.id },
    { isTeam: true, id: match.teams[0].id },
    { isPlayer: true, id: match.game.squads[0][0].id },
    { id: match.competition.id },
  ]) {
    // Type 1 stands for the replays, the second of the video tabs.
    const { items } = await open({ ...source, videoType: 1 })
    const entry = items.find((item) => item.match?.matchID === match.id)
    const { videoUrl, paid } = entry?.mediaList?.[0] ?? {}
    found.push({ id: entry?.contentID, videoUrl, paid })
  }
  // Setting paid to true on the expected value keeps four missing or unpaid entries from passing
  // merely because they equal one another.
  expect(found).toEqual(Array(4).fill({ ...found[0], paid: true }))
})

test('a failed page is asked for again, and only the videos of the bought match lose their mark', async () => {
  const { world, control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1002' }))
  const [match] = world.matches.all.filter(({ competition }) => competition.ticketed)
  const api = new RequestTool().match
  const orderID = String(
    (await api.matchTicketBuy({ sportType: 0, matchID: match.id, productType: 2 })).map?.orderId,
  )
  for (const _ of [1, 2, 3]) await api.matchQueryOrder(orderID)

  const list = await open({ id: match.competition.id })
  // Fetch fails for this one load only: the ten rows of the first page have to stay while the
  // footer tells of the failure.
  const lost = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('lost'))
  await list.loadMore()
  expect([list.items.length, list.controller.footerStatus]).toEqual([10, 'failed'])
  lost.mockRestore()
  while (list.controller.footerStatus !== 'noMore') await list.loadMore()

  const ids = (where: (item: (typeof list.items)[0]) => boolean) =>
    list.items.filter(where).map((item) => item.contentID)
  const ofMatch = (await open({ isMatch: true, id: match.id })).items.map((item) => item.contentID)
  // Polled, because the first calls may come before the answer about the ticket, and until then
  // each video has the mark that the list gave it.
  await expect.poll(() => ids(isVideoBought)).toEqual(ofMatch)
})

test("signed out, a team's paid videos have the marks that the server gave them; an empty refresh leaves them", async () => {
  // Makes videos 0 and 1; the second has no checkVideoPurchase, which the list state takes as
  // false.
  const videos = [true, undefined].map((checkVideoPurchase, id) => ({ id, paid: true, checkVideoPurchase }))
  answer(ok(videos), ok([]))
  const list = await open({ isTeam: true, id: 1 })
  await list.refresh()
  expect(list.items.map(isVideoBought)).toEqual([true, false])
})

test('a lost question about a purchase leaves the marks as they were', async () => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const videos = [true, false].map((checkVideoPurchase, id) => ({ id, paid: true, checkVideoPurchase }))
  // The list's page takes the first reply. The two lost ones are for the requests that follow the
  // isVideoBought calls, hence the wait for three.
  const sent = answer(ok(videos), new TypeError('lost'), new TypeError('lost'))
  const list = await open({ isTeam: true, id: 1 })
  list.items.map(isVideoBought)
  await vi.waitUntil(() => sent.length === 3)
  // At this point the third request has been sent, but its rejection may not have been handled;
  // the pause lets it arrive before the marks are read again.
  await G.sleep(0)
  expect(list.items.map(isVideoBought)).toEqual([true, false])
})

test('a refusal costs neither the videos that are shown nor the next page', async () => {
  const { world } = await startLocalService()
  const [match] = world.matches.all.filter(({ competition }) => competition.ticketed)
  const lists = [await open({ id: match.competition.id }), await open({ isMatch: true, id: match.id })]
  const shown = lists.map(({ items }) => items.length)
  // One refusal for loadMore and one for the refresh of each of the two lists.
  answer(...Array(3).fill({ code: 500, msg: '服务器繁忙' }))
  await lists[0].loadMore()
  expect(lists[0].controller.footerStatus).toBe('failed')
  for (const list of lists) await list.refresh()
  expect(lists.map(({ items }) => items.length)).toEqual(shown)
})

test.each([
  ['服务器繁忙', '服务器繁忙'],
  [undefined, '数据获取失败'],
])("a team's videos that are refused with %s say %s", async (msg, message) => {
  // With a msg the toast shows the server's words; without one it shows the text that _readPage
  // gives to orTell.
  answer({ code: 500, msg })
  const { list } = new VideoListState({ source: CollectReplayData.of({ isTeam: true, id: 1 }) }).mount()
  await vi.waitUntil(() => list.phase === 'failed')
  expect(toastOverlay.value?.message).toBe(message)
})

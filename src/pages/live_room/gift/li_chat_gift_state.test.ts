/*
 * Runs the state of the gift sheet against a local service, without rendering its components, and
 * judges it by the wallet, the rankings and the toasts. A test signs in, opens a sheet, chooses a
 * gift and sends it. Tests about an unfinished sheet mount the state themselves and act before its
 * answers are in. A sheet that was opened earlier leaves its list of gifts in a cache, so some
 * tests open one just to fill that.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { loseCalls, loseReplies } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { loadRanking, RankType } from '@/components/support/ranking'
import { UserDataModel } from '@/models/account/user_data_model'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { LiSourceModel } from '@/models/live/li_source_model'
import { comeback } from '@/platform/comeback'
import { Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import type { GiftSheetArgs } from '../li_chat_gift_view'
import { LiChatGiftViewState } from './li_chat_gift_state'

/**
 * tickets is a function, so each call reads the wallet in the service as it is then; the balance
 * in the sheet may lag behind it.
 */
async function signIn(id = '1001') {
  const { world, control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id }))
  const played = world.showcase.basketball
  const requests = new RequestTool().matchDetails
  const matchInfo = await requests.matchInfo({ matchID: played.id, sportType: played.sportType })
  if (!matchInfo) throw new Error('no match')
  const tickets = () => world.wallet.balance(world.users.require(id))
  return { played, requests, tickets, matchInfo, room: { matchInfo, chatRoomID: matchInfo.getChatRoomID() } }
}

/**
 * Mounts a sheet and waits until it is ready to send.
 */
async function open(args: GiftSheetArgs) {
  const sheet = new LiChatGiftViewState(args).mount()
  await loaded(sheet)
  return sheet
}

/**
 * Each entry is true while something is lacking: with gifts but no balance yet the array is
 * [false, true, false], and the wait goes on.
 */
const loaded = (sheet: LiChatGiftViewState) =>
  vi.waitFor(() =>
    expect([!sheet.gifts, sheet.balance === undefined, sheet.isAwaitingPlayer]).not.toContain(true),
  )

/**
 * Takes the record out of the sheet's present list and returns that same object, so a test can
 * compare it by identity or change its price.
 */
function choose(sheet: LiChatGiftViewState, id: string, count = 1) {
  const gift = sheet.gifts?.find((one) => one.id === id)
  if (!gift) throw new Error(`no gift ${id}`)
  sheet.selectGift(gift)
  sheet.selectCount(count)
  return gift
}

const told = () => toastOverlay.value?.message

// The id of a home player is passed along with the away team, to show that the team decides: the
// sheet doesn't wait for the squads and opens on tab 1.
test('supporting the away team pays once for a double tap, and counts for that team', async () => {
  const { room, requests, played, matchInfo, tickets } = await signIn()
  const sendGiftSuccess = vi.fn()
  const toPlayerID = String(played.teams[0].members[0].player.id)
  const sheet = await open({ ...room, isSupportHomeTeam: false, toPlayerID, sendGiftSuccess })
  expect([sheet.tabIndex, sheet.gifts?.[0].id, sheet.gift?.id]).toEqual([1, '8', '8'])
  const before = tickets()
  sheet.selectCount(5)
  // Both calls start before either has ended. Five gifts of 2 tickets cost 10; 20 would mean that
  // both were paid.
  await Promise.all([sheet.send(), sheet.send()])
  expect([before - tickets(), sendGiftSuccess.mock.calls.length]).toEqual([10, 1])

  // Asked for again, because matchInfo still has the count from before the gift.
  const after = await requests.matchInfo({ matchID: played.id, sportType: played.sportType })
  expect(after?.awaySupportCount).toBe((matchInfo.awaySupportCount ?? 0) + 5)
  expect(await requests.matchUserInfo({ matchID: played.id, sportType: played.sportType })).toMatchObject({
    userIsSupport: 2,
    hasGiftGiving: true,
  })
})

test('a gift whose answer was lost is paid once, and counts as given as soon as the list of gifts has it', async () => {
  const { room, tickets } = await signIn()
  const sendGiftSuccess = vi.fn()
  const sheet = await open({ ...room, sendGiftSuccess })
  const { ticket = 0 } = choose(sheet, '8', 3)
  const before = tickets()
  // The list that _isGiven reads is lost as well, so the first try can't find out whether its gift
  // arrived.
  const mend = loseReplies(/GiftGiving|MyGivingGiftList/)
  await sheet.send()
  expect([told(), sendGiftSuccess.mock.calls]).toEqual(['未能确认是否成功，请先查看我的钱包', []])
  await vi.waitFor(() => expect(sheet.balance).toBe(before - 3 * ticket))
  mend()
  // Gift, count and receiver are the same, so this try finds the earlier gift in the list and
  // succeeds without paying again.
  await sheet.send()
  expect([before - tickets(), sendGiftSuccess.mock.calls.length]).toEqual([3 * ticket, 1])
})

test('a gift to a team that was lost on its way is not taken for the like one to its player', async () => {
  const { room, tickets } = await signIn()
  const sheet = await open(room)
  const { ticket = 0 } = choose(sheet, '1', 2)
  const [home] = sheet.tabs
  const [team, player] = home.receivers
  const before = tickets()
  // Here the call itself is lost, not its reply, so the first try costs nothing.
  const mend = loseCalls('GiftGiving')
  await sheet.send()
  mend()
  // It won't arrive any longer.
  vi.setSystemTime(Date.now() + 16_000)
  onTestFinished(() => void vi.useRealTimers())
  // The same gift and count for another receiver is a deed of its own, and is paid.
  sheet.selectReceiver(home, player)
  await sheet.send()
  const confirm = vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(true)
  // The list now has the player's gift, alike in gift and count. Only the receiver tells them
  // apart; a false match would leave the total at 2 * ticket instead of 4.
  sheet.selectReceiver(home, team)
  await sheet.send()
  expect([before - tickets(), confirm.mock.calls.length]).toEqual([4 * ticket, 0])
})

test('a gift that has become dearer since the last visit costs that only when the user agrees', async () => {
  const { room, tickets } = await signIn()
  const earlier = await open(room)
  const gift = choose(earlier, '8')
  const price = gift.ticket ?? 0
  // Changes the record that the cache shares, so the next sheet starts with a price one ticket
  // below the one the service charges.
  gift.ticket = price - 1
  const confirm = vi.spyOn(G, 'showConfirmDialog').mockResolvedValueOnce(false).mockResolvedValue(true)
  // Not waited for, so that the gift is chosen from the cached list.
  const sheet = new LiChatGiftViewState(room).mount()
  const before = tickets()
  choose(sheet, '8', 2)
  await sheet.send()
  expect([before - tickets(), confirm.mock.calls[0][0]]).toEqual([0, `将扣除您${price * 2}球票`])
  // The sheet has the server's record by now, so the price it expects is the real one and the
  // dialog isn't shown a second time.
  await sheet.send()
  expect([before - tickets(), confirm.mock.calls.length]).toEqual([price * 2, 1])
})

test('a player is found in the away squad, and nothing goes to the home team before that', async () => {
  const { room, played, matchInfo, tickets } = await signIn()
  const toPlayerID = String(played.teams[1].members[8].player.id)
  await open(room)
  const before = tickets()
  // The earlier visit supplies the gifts at once, while the squads are still on their way; send
  // has to do nothing in that state.
  const sheet = new LiChatGiftViewState({ ...room, toPlayerID }).mount()
  expect(sheet.gift).toBeDefined()
  await sheet.send()
  expect(tickets()).toBe(before)

  await loaded(sheet)
  expect(sheet.tabIndex).toBe(1)
  choose(sheet, '5')
  await sheet.send()
  expect((await loadRanking(matchInfo, RankType.player))?.[0]).toMatchObject({
    playerID: toPlayerID,
    likeNum: 520,
  })
})

test('while the squads are missing a gift for a player goes to nobody; they come by themselves, also in a sheet', async () => {
  const { room, played, tickets } = await signIn()
  const toPlayerID = String(played.teams[1].members[8].player.id)
  const before = tickets()
  fakeScreens('/matchDetails')
  const route = new Route(null, { kind: 'sheet' })
  void rootNavigator.push(route)
  // Loses the squads and the gifts together, so the sheet has neither when it is told to try
  // again.
  const mend = loseCalls(/MatchDetail$|GiftProducts/)
  const sheet = new LiChatGiftViewState({ ...room, toPlayerID }).mount(route)
  await vi.waitFor(() => expect(sheet.haveGiftsFailed).toBe(true))
  await sheet.send()
  mend()
  // Nothing here calls loadGifts: the sheet asks again for both by itself.
  comeback.notifyListeners()
  await loaded(sheet)
  expect([sheet.tabIndex, sheet.tabs[1].chosen?.sendToID, tickets()]).toEqual([1, toPlayerID, before])
  sheet.unmount()
})

test("a choice from the cached list outlasts the server's, and a limited gift runs out", async () => {
  const { room } = await signIn()
  await open(room)
  const sheet = new LiChatGiftViewState(room).mount()
  const cached = choose(sheet, '6', 1)
  // toContain compares array entries by identity, so this waits until the server's records have
  // replaced the cached ones.
  await vi.waitFor(() => expect(sheet.gifts).not.toContain(cached))
  expect(sheet.gift?.id).toBe('6')
  await sheet.send()

  const next = new LiChatGiftViewState(room).mount()
  // One of 3 was sent, and the cached record already says 2, so 5 are too many.
  expect(choose(next, '6', 5).residual).toBe(2)
  await next.send()
  expect(told()).toBe('该礼物的剩余数量不足')
})

test("a room's streamer is the only receiver; without one, without tickets or as a teenager, nothing is sent", async () => {
  const { tickets } = await signIn('1004')
  const room = { chatRoomID: 'room', isLiveRoom: true }
  // No streamer means no chosen receiver, and that is checked before the gift and the balance.
  await (await open(room)).send()
  expect(told()).toBe('请选择礼物发送对象')

  const liveSources = ['1003', '1002'].map((authorUserID) => LiSourceModel.of({ authorUserID }))
  const sheet = await open({ ...room, liveSources })
  expect([sheet.mode, sheet.tabs[0].chosen?.sendToID]).toEqual(['streamer', '1003'])
  choose(sheet, '3')
  await sheet.send()
  expect([told(), tickets()]).toEqual(['球票余额不足，请选充值', 5])
  choose(sheet, '2')
  preferences.setJson('TeenagerModeIsOpen', true)
  await sheet.send()
  expect([told(), tickets()]).toEqual([expect.stringContaining('青少年模式下无法'), 5])
  preferences.setJson('TeenagerModeIsOpen', false)
  // The gift costs exactly the 5 tickets that are left; only a price above the balance counts as
  // too high.
  await sheet.send()
  expect(tickets()).toBe(0)
})

test('tickets that were bought elsewhere can be given away at once', async () => {
  const { room, tickets } = await signIn()
  const sheet = await open(room)
  const { ticket = 0 } = choose(sheet, '8')
  const before = tickets()
  // Makes the sheet's balance too small for the gift, so that send has to reload it before it
  // judges.
  sheet.wallet.value = 0
  await sheet.send()
  expect(before - tickets()).toBe(ticket)
})

test('whoever signs in while the sheet is open sees their own tickets', async () => {
  const { room, tickets } = await signIn()
  const { user } = CacheUserTool
  // With nobody signed in the gifts still load, but the balance stays unknown.
  CacheUserTool.user = undefined
  const sheet = new LiChatGiftViewState(room).mount()
  await vi.waitFor(() => expect(sheet.gifts).toBeDefined())
  expect(sheet.balance).toBeUndefined()
  // Set through the provider, whose identity the sheet listens to.
  Provider.of(UserModelNoti).user = user
  await vi.waitFor(() => expect(sheet.balance).toBe(tickets()))
})

test("a gift to a competition's team moves it up that ranking", async () => {
  const { played } = await signIn('1002')
  const { id: competitionID, sportType, seasonId: seasonID } = played.competition
  const competition = CompDetailsModel.of({ competitionID, sportType, seasonID })
  const competitionList = await loadRanking(competition, RankType.team)
  // Starts from the last entry of the ranking, so that reaching the first place can only come from
  // the gift.
  const toPlayerID = competitionList?.at(-1)?.playerID
  const sheet = await open({
    chatRoomID: `${competitionID}`,
    competition,
    competitionList,
    isTeam: true,
    toPlayerID,
  })
  choose(sheet, '5', 10)
  await sheet.send()
  expect((await loadRanking(competition, RankType.team))?.[0].playerID).toBe(toPlayerID)
})

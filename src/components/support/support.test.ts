/*
 * Checks support from the arithmetic of the bar up to the paged ranking. An accepted support ends
 * in `LiChatGiftView.show`, so a spy takes that method's place and its arguments are read, while
 * refusals are read from the toast. Some tests ask a local service; those of the full ranking fix
 * the answers of the request methods instead, page by page.
 */
import { startLocalService } from '@test/local_service'
import { describe, expect, it, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { PlayerRankModel, TeamRankModel } from '@/models/match/rank_models'
import { LiChatGiftView } from '@/pages/live_room/li_chat_gift_view'
import { toastOverlay } from '@/platform/overlay'
import { RequestMatchDetails } from '@/request/request_match_details'
import { G } from '@/utils/g'
import { MoreSupportListState } from './more_support_list_state'
import { loadRanking, RankType, SuppListUpdateEvent } from './ranking'
import { supportEntry, supportTeam } from './support_actions'
import { supportShares } from './support_shares'

// With 1 against 2, `home` is trunc(33.3) = 33 and `away` trunc(66.7) = 66, but `rest` is 100 - 33
// = 67, so `home` and `rest` fill the bar where the two percentages fall short. `toMatchObject`
// lets the last rows leave out `homeShare`.
test.each([
  [0, 0, { homeShare: 0.5, home: 0, away: 0, rest: 0 }],
  [5, undefined, { homeShare: 1, home: 100, away: 0, rest: 0 }],
  [29, 71, { home: 29, away: 71, rest: 71 }],
  [1, 2, { home: 33, away: 66, rest: 67 }],
])('%s supporters against %s', (homeSupportCount, awaySupportCount, shares) => {
  expect(supportShares({ homeSupportCount, awaySupportCount })).toMatchObject(shares)
})

/**
 * A user is set because `_openSheet` stops at `G.requireSignIn()` before it looks at the match.
 */
function watchSheet() {
  CacheUserTool.user = UserDataModel.of({ id: '1001' })
  return vi.spyOn(LiChatGiftView, 'show').mockImplementation(() => {})
}

test('a side is taken once and before the end, while players can be supported again', async () => {
  const { world } = await startLocalService()
  const show = watchSheet()
  const { football, penalties } = world.showcase
  const match = MatDetailModel.of({
    matchID: 5,
    sportType: 0,
    status: football.game.status,
    userIsSupport: 2,
  })
  // The user supports side 2 and now asks for the home side: either side taken blocks both.
  supportTeam(match, true)
  expect([toastOverlay.value?.message, show.mock.calls]).toEqual(['已支持过了', []])
  supportEntry(match, '7', {})
  expect(show).toHaveBeenCalledWith(expect.objectContaining({ chatRoomID: '50', toPlayerID: '7' }))

  // The end of the match holds for players too. The call count stays at the 1 of the step before.
  match.status = penalties.game.status
  supportEntry(match, '7', {})
  expect([toastOverlay.value?.message, show.mock.calls.length]).toEqual(['比赛已结束', 1])
})

test('the local service has rankings of every length', async () => {
  const { world } = await startLocalService()
  const { football, basketball, badminton } = world.showcase
  // `Promise.all` keeps the order of the array, so the lengths line up with their matches although
  // the requests overlap.
  const lengths = [football, basketball, badminton, world.startMatch(0)].map(async ({ id, sportType }) => {
    const match = MatDetailModel.of({ matchID: id, sportType })
    return (await loadRanking(match, RankType.contribution)).length
  })
  expect(await Promise.all(lengths)).toEqual([20, 9, 2, 0])
})

describe('the full ranking', () => {
  const subject = CompDetailsModel.of({ competitionID: 3, sportType: 0, seasonID: 4 })
  const open = async (rankType: RankType) => {
    const state = new MoreSupportListState({ subject, rankType }).mount()
    await vi.waitFor(() => expect(state.list.phase).toBe('ready'))
    return state
  }

  it('shows the teams ten at a time, from one request', async () => {
    // The likes rise with the ID, so the answer comes in the reverse of the order shown and team
    // 24 has to end up first.
    const teams = Array.from({ length: 25 }, (_, n) => TeamRankModel.of({ teamID: `${n}`, likeNum: n }))
    const request = vi.spyOn(RequestMatchDetails.prototype, 'getTeamSupportRank').mockResolvedValue(teams)
    const state = await open(RankType.team)
    const seen = [state.entries.length]
    // The 25 teams show as 10, 20 and 25; the third pull finds nothing more.
    for (let pull = 0; pull < 3; pull++) {
      await state.list.loadMore()
      seen.push(state.entries.length)
    }
    expect([seen, state.list.controller.footerStatus]).toEqual([[10, 20, 25, 25], 'noMore'])
    expect([state.entries[0].playerID, request.mock.calls]).toEqual([
      '24',
      [[{ sportType: 0, competitionID: 3, seasonID: 4 }]],
    ])
  })

  it('asks for a failed page again, sorts it in, and tells the tabs of a gift', async () => {
    const page = (...likes: number[]) =>
      likes.map((likeNum) => PlayerRankModel.of({ playerID: `${likeNum}`, likeNum }))
    const request = vi.spyOn(RequestMatchDetails.prototype, 'getPlayerSupportRank')
    // The answers are used up in this order; `page(7)` then serves the retry and the reload after
    // the gift.
    request.mockResolvedValueOnce(page(9, 5)).mockRejectedValueOnce(new Error()).mockResolvedValue(page(7))
    const state = await open(RankType.player)
    await state.list.loadMore()
    expect(state.list.controller.footerStatus).toBe('failed')
    await state.list.loadMore()
    // The 7 came with the second page, yet stands between the two of the first.
    expect(state.entries.map(({ likeNum }) => likeNum)).toEqual([9, 7, 5])

    const show = watchSheet()
    const told = vi.fn()
    G.eventBus.on(SuppListUpdateEvent, told)
    state.save('7')
    const [args] = show.mock.calls[0]
    expect(args).toMatchObject({ chatRoomID: '3', toPlayerID: '7', isTeam: false })
    args.sendGiftSuccess?.(undefined as never)
    // Page 1 on opening, page 2 failing, page 2 again, then page 1 because of the gift.
    await vi.waitFor(() => expect(request.mock.calls.map((call) => call[0].page)).toEqual([1, 2, 2, 1]))
    expect(told).toHaveBeenCalledWith({ rankType: RankType.player })
  })
})

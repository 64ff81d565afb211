/*
 * Checks when the popularity state sends its two ranking requests, and how it borrows the player's
 * start callback. The requests are replaced by spies whose running totals are compared after each
 * step, so the steps depend on their order.
 */
import { expect, test, vi } from 'vitest'
import { OwnThingEBModel } from '@/common/events'
import { RankType, SuppListUpdateEvent } from '@/components/support/ranking'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { UserContriRankModel } from '@/models/match/rank_models'
import { RequestMatchDetails } from '@/request/request_match_details'
import { UIState } from '@/txplayer/ui_state'
import { G } from '@/utils/g'
import { PopularityListDetailsState } from './popularity_state'

test('the fans are read when first shown, by a pull while shown, and after a gift', async () => {
  const players = vi.spyOn(RequestMatchDetails.prototype, 'getPlayerSupportRank').mockResolvedValue([])
  const fans = vi.spyOn(RequestMatchDetails.prototype, 'getUserContributeRank')
  // The values come in ascending, so the later expectation of 3 before 1 shows that the ranking is
  // put in order.
  fans.mockResolvedValue([1, 3].map((val) => UserContriRankModel.of({ val })))
  const tab = new PopularityListDetailsState({ detail: new MatDetailModel() }).mount()
  // Waits for the current ranking to settle, then compares the totals since the start, players
  // first and fans second.
  const asked = (...counts: number[]) =>
    vi.waitFor(() => {
      expect(tab.ranking.phase).not.toBe('loading')
      expect([players.mock.calls.length, fans.mock.calls.length]).toEqual(counts)
    })
  await asked(1, 0)

  tab.onSwitch()
  await asked(1, 1)
  expect(tab.ranking.value?.map(({ likeNum }) => likeNum)).toEqual([3, 1])
  tab.onSwitch()
  // Hiding and showing a list that is ready asks for nothing, so the second request for the fans
  // comes from the pull alone.
  tab.onSwitch()
  await tab.ranking.refresh()
  await asked(1, 2)

  tab.onSwitch()
  // The fans are hidden here but were wanted before, so a gift reloads both rankings.
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'gift' }))
  await asked(2, 3)
  // The team's update is ignored and the player's adds one request, hence 3 and still 3.
  for (const rankType of [RankType.team, RankType.player])
    G.eventBus.fire(SuppListUpdateEvent.of({ rankType }))
  await asked(3, 3)
})

test('once it has been opened, its card is the only one that a starting stream brings', () => {
  vi.spyOn(RequestMatchDetails.prototype, 'getPlayerSupportRank').mockResolvedValue([])
  const offerDialog = vi.fn()
  const uiState = UIState.of({ liveStartedCallback: offerDialog })
  const tab = new PopularityListDetailsState({ detail: new MatDetailModel(), uiState }).mount()
  // Mounting has put the tab's own callback in this place, so the dialog's isn't reached until
  // unmounting puts it back.
  uiState.liveStartedCallback?.()
  expect(offerDialog).not.toHaveBeenCalled()
  tab.unmount()
  expect(uiState.liveStartedCallback).toBe(offerDialog)
})

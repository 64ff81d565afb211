/*
 * Checks the rules behind the home cards: shortened counts, near dates, fallbacks for
 * server-chosen looks, podium order, follow requests and the tile of followed anchors. The text
 * rules are called directly, while the last two tests queue server replies with answer and then
 * look at what was sent. Replies are used up in order, so the calls in those tests must stay in
 * sequence.
 */
import { answer, ok } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FollUserEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import { TeamModel } from '@/models/team/team_model'
import { toastOverlay } from '@/platform/overlay'
import { sendFeedFollow } from '@/service/follow_req_service'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { podiumOf } from '../lists/popul_anchor_list_body'
import { anchorFollow, competitionFollow, playerFollow, teamFollow } from './card_actions'
import { placeText, starBackground, stripGradient } from './card_texts'
import { FollowedAnchorsState } from './home_anchor_star_list_view'

test('counts are shortened by their own rules', () => {
  const counts = [undefined, 999.9, 1000, 1000.5, 10000, 19999, 123456]
  // Digits are cut off, not rounded, so 999.9 gives 999 and 19999 gives 1.9w. Exactly 1000 is
  // still written out, but 1000.5 already becomes 0.1w.
  expect(counts.map((count) => G.formatHotCount(count)).join(' ')).toBe('0 999 1000 0.1w 1.0w 1.9w 12.3w')
  expect(G.formatHotCount(1500, 'W')).toBe('0.1W')
  // This format does round: 15060 is 1.506万 and shows as 1.51万. It starts above 10000, not at it.
  expect([undefined, 10000, 10001, 15060].map(G.getClickCount)).toEqual(['0', '10000', '1.00万', '1.51万'])
})

test('near days are named, also across the end of a year', () => {
  // Months count from 0, so this is 31 December 2025 at 23:00, when tomorrow lies in another year.
  vi.setSystemTime(new Date(2025, 11, 31, 23))
  const days = ['2025-12-31', '2026-01-01', '2025-12-30', '2024-12-31', 'soon']
  const texts = days.map((day) => TimeTool.toNearDay(`${day} 08:30:00`, { namesYesterday: true }))
  // The same day a year earlier must not pass for today, and an unreadable date gives an empty
  // text.
  expect(texts).toEqual(['今天 08:30', '明天 08:30', '昨天 08:30', '12-31 08:30', ''])
  expect(TimeTool.toNearDay('2025-12-30 08:30:00')).toBe('12-30 08:30')
  // Without this the mocked date would stay in force for the tests that follow.
  vi.useRealTimers()
})

test('what the server chooses for a card stays harmless', () => {
  expect(starBackground('home_star_bg2')).toBe(Res.png('home_star_bg2'))
  for (const name of [undefined, '', '../guide/1', '//evil.example/a', 'a.svg?b'])
    expect(starBackground(name)).toBe(Res.png('home_star_bg'))
  // A value that would break out of the gradient's CSS has to give the same result as no colours
  // at all.
  expect(stripGradient(['red), url(//evil.example'])).toBe(stripGradient())
  expect([undefined, '浙江', '浙江,杭州,西湖区'].map(placeText)).toEqual(['', '浙江', '浙江  杭州'])
})

// Each pair holds the ranks received and the ranks in drawing order. The winner moves to the
// middle, so 1, 2, 3, 4 becomes 2, 1, 3 and the fourth is dropped; without a winner, 2, 3, 4 keeps
// its order.
test.each([
  [[1], [1]],
  [
    [1, 2],
    [2, 1],
  ],
  [
    [1, 2, 3, 4],
    [2, 1, 3],
  ],
  [
    [2, 3, 4],
    [2, 3, 4],
  ],
])('the ranks %j stand on the podium as %j', (ranks, shown) => {
  expect(podiumOf(ranks.map((rank) => DisDataModel.of({ rank }))).map(({ rank }) => rank)).toEqual(shown)
})

test('each card sends its own follow, and only a competition announces success', async () => {
  const toasts = vi.spyOn(toastOverlay, 'show')
  // Three acceptances and one refusal, matched to the four awaited calls below by their order.
  const sent = answer(ok(), ok(), ok(), { code: 422, msg: '太快了' })
  const item = DisDataModel.fromJson({ contentId: '7', sportType: 1, pubTime: 'then', user: { id: '9' } })
  const outcomes = [
    await sendFeedFollow(competitionFollow(item), true),
    await sendFeedFollow(anchorFollow(item), true),
    await sendFeedFollow(teamFollow(TeamModel.of({ teamID: 3, sportType: 0 }), 'then'), false),
    await sendFeedFollow(playerFollow(PlayerInfoDataModel.of({ playerID: 4, sportType: 0 })), true),
  ]
  expect(outcomes).toEqual([true, true, true, false])
  // The team's date 'then' is given to the call but does not show up in the body of the delete.
  expect(
    sent.map(({ path, body }) => [path, body.FavoriteType, body.FavoriteID, body.PublishDate ?? '']),
  ).toEqual([
    ['UserFavoriteCreate', 4, '7', ''],
    ['UserFavoriteCreate', 9, '9', 'then'],
    ['UserFavoriteDelete', 1, '3', ''],
    ['UserFavoriteCreate', 0, '4', ''],
  ])
  // Three calls succeed but one success is announced; the refusal is shown with the server's own
  // message.
  expect(toasts.mock.calls.map(([text]) => text)).toEqual(['关注成功', '操作失败，错误码：太快了'])
})

test('the tile of followed anchors outlasts a bad reply and empties on sign-out', async () => {
  const sent = answer(ok([{ iconUrl: 'a' }]), ok('nonsense'))
  // The user must be set before mounting, because a signed-out state answers with an empty list
  // and sends nothing.
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const state = new FollowedAnchorsState({}).mount()
  await expect.poll(() => state.authors).toHaveLength(1)
  // The second reply leaves the length at 1, so polling could not tell when it has been handled;
  // the redraw tells it.
  const drawn = new Promise((done) => state.addListener(() => done(true)))
  G.eventBus.fire(new FollUserEBModel())
  await drawn
  expect([sent.length, state.authors?.length]).toEqual([2, 1])
  CacheUserTool.user = undefined
  G.eventBus.fire(new FollUserEBModel())
  // Signing out has to give an empty list, not undefined, which would keep the old anchors.
  await expect.poll(() => state.authors).toEqual([])
  state.unmount()
})

/*
 * Checks the topic's helpers with plain models, and then the state of the data tab, whose requests
 * are replaced by spies. In that last test the details are held back and released by hand, so that
 * they can arrive in another order than they were asked for.
 */
import { expect, test, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { CompData } from '@/models/match/mat_comp'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { OrganiCompModel } from '@/models/organization/organi_comp_model'
import { OrganizationStatModel } from '@/models/organization/organi_detail_model'
import { SpecialTopiRankUpdataModel } from '@/provider/page_notis'
import { RequestCompetition } from '@/request/request_competition'
import { RequestOrganization } from '@/request/request_organization'
import { G } from '@/utils/g'
import { ruleText } from './competitions/open_competitions_body'
import { SpecialTopicDataState, seasonsOf } from './data/special_topic_data_state'
import { sortHotMatchData } from './summary/hot_match_order'
import { figureText } from './summary/summary_head'

const LIVE = 3
const OVER = 19

test('live matches come first, then those to come; of each kind the latest leads, and a push moves one', () => {
  const item = (matchID: number, status: number, date?: string) =>
    DisDataModel.fromJson({ match: { matchID, sportType: 0, status, date } })
  const items = [
    item(1, OVER, '2026-05-03 15:00:00'),
    item(2, LIVE, '2026-05-02 14:00:00'),
    item(3, 0, '2026-05-04 15:00:00'),
    item(4, LIVE, '2026-05-02 15:00:00'),
    item(5, 0),
    new DisDataModel(),
  ]
  const order = () => sortHotMatchData(items).map(({ match }) => match?.matchID)
  // 4 and 2 are live, and 4 starts an hour later. 5 and the empty model have no date, so they
  // follow the dated 3 but still stand before 1, which is over.
  expect(order()).toEqual([4, 2, 3, 5, undefined, 1])
  // The item of match 3 keeps its status 0; the cached push alone makes it count as live, and its
  // start is then the latest of the live ones.
  MatchWebSocketCache.put(
    new MatchWebSocketCache(MatInfoDataModel.of({ matchID: 3, sportType: 0, status: LIVE })),
  )
  expect(order().at(0)).toBe(3)
})

// Only a count above 1000 is shortened, so 1000 stays while 1001 reads 1.0k. 总赛事 is not among the
// shortened names, and a value that is no number is shown as it came.
test.each([
  ['总球队', '1000', '1000'],
  ['总球员数', '1001', '1.0k'],
  ['总球员', '12345', '12.3k'],
  ['总赛事', '12345', '12345'],
  ['总球队', '很多', '很多'],
])('the figure %s of %s reads %s', (name, value, text) => {
  expect(figureText(OrganizationStatModel.of({ name, value }))).toBe(text)
})

// Eleven players of sport 0 read as ten and one; the other numbers read as even sides, and a
// missing number gives an empty text.
test.each([
  [0, 11, '10 + 1'],
  [0, 3, '3 v 3'],
  [1, 5, '5 v 5'],
  [0, undefined, ''],
])('an open competition of sport %s with %s players reads %s', (sportType, competitionRules, text) => {
  const data = CompData.fromJson({ competition: { sportType }, season: { competitionRules } })
  expect(ruleText(data)).toBe(text)
})

const competition = (competitionID: number, seasonID: number) =>
  OrganiCompModel.of({ competitionID, seasonID, sportType: 0, competitionName: `${competitionID}` })

// Compared as texts, '7' is greater than '12', which is why season 7 leads although 12 is the
// higher number.
test('the last season as a text leads, and each keeps the order of its competitions', () => {
  const seasons = seasonsOf([competition(1, 12), competition(2, 7), competition(3, 12)])
  expect(
    seasons.map(({ tag, competitions }) => [tag, competitions?.map((one) => one.competitionID)]),
  ).toEqual([
    ['7', [2]],
    ['12', [1, 3]],
  ])
})

test('only the latest choice is announced and shown, with the chosen season; one that was lost comes when the list is loaded again', async () => {
  const all = [competition(1, 9), competition(2, 9), competition(3, 9)]
  vi.spyOn(RequestOrganization.prototype, 'getOrganizationCompetitions').mockResolvedValue(all)
  vi.spyOn(RequestCompetition.prototype, 'getCompPeriodList').mockResolvedValue([])
  // Holds one resolver for each competition; a later request for the same one replaces the earlier
  // resolver.
  const answers = new Map<unknown, () => void>()
  vi.spyOn(RequestCompetition.prototype, 'getCompetitionDetail').mockImplementation(
    ({ competitionID }) =>
      new Promise((resolve) => {
        answers.set(competitionID, () => resolve(CompDetailsModel.of({ competitionID, seasonID: 12 })))
      }),
  )
  const answer = async (id: number) => {
    await vi.waitFor(() => expect(answers.has(id)).toBe(true))
    answers.get(id)?.()
  }
  const announced: unknown[] = []
  const stop = G.eventBus.on(SpecialTopiRankUpdataModel, ({ competitionID }) => announced.push(competitionID))
  const state = new SpecialTopicDataState({ organizationID: 1 }).mount()
  await answer(1)
  await vi.waitFor(() => expect(state.detail?.competitionID).toBe(1))
  void state.chageSelect(0, 1)
  void state.chageSelect(0, 2)
  await answer(3)
  await answer(2)
  await vi.waitFor(() => expect(state.detail?.competitionID).toBe(3))
  // The positions 1 and 2 are the competitions 2 and 3. The late answer for 2 changes nothing, and
  // the first load of 1 was not announced. The details say season 12, but the 9 of the chosen
  // competition stands.
  expect([state.detail?.seasonID, announced]).toEqual([9, [3]])
  // There and back while the first is still on its way.
  answers.clear()
  for (const at of [0, 1, 0]) void state.chageSelect(0, at)
  // The map is keyed by competition, so it holds two entries once 1 and 2 have been asked for,
  // however often that was.
  await vi.waitFor(() => expect(answers.size).toBe(2))
  await answer(1)
  await vi.waitFor(() => expect(announced).toEqual([3, 1]))
  expect(state.detail?.competitionID).toBe(1)

  void state.chageSelect(0, 1)
  // The rejection serves a single call; after it the mock holds its answers back again.
  vi.mocked(RequestCompetition.prototype.getCompetitionDetail).mockRejectedValueOnce(new Error('lost'))
  await state.loadDetail()
  expect(state.detail).toBeUndefined()
  // Otherwise answer(2) could find a resolver left from before and not wait for the new request.
  answers.clear()
  await state.competitions.refreshQuietly()
  await answer(2)
  await vi.waitFor(() => expect(state.detail?.competitionID).toBe(2))
  expect(state.chosen?.competitionID).toBe(2)
  state.unmount()
  stop()
  vi.restoreAllMocks()
})

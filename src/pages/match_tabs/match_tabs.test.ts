/*
 * Tests the rules behind the match tabs: timeline, statistics, squad, facts, publishing, table and
 * competition sheet. The first groups call pure functions with small inputs. The later ones spy on
 * navigation and requests, or start the local service and compare with the world it was seeded
 * with.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { describe, expect, test, vi } from 'vitest'
import { FtbStatus } from '@/common/match_status'
import { publishAbout } from '@/components/content/publish_menu'
import { FtbDynamicEventModel } from '@/models/match/ftb_dynamic_event_model'
import { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatchInfo } from '@/models/match/mat_info_model'
import { RequestCompetition } from '@/request/request_competition'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { rowShares } from './common/home_away_ratio'
import { MatCompInfoViewState } from './competition/mat_comp_info_state'
import { subjectOf } from './content/mat_detail_cont_body'
import { minuteLabel, timelineOf } from './football/timeline'
import { posterRows } from './ftb_full_count_share_view'
import { loadInfo } from './info/mat_detail_info_body'
import { basicFacts, entryFacts, getRules } from './info/match_facts'
import { squadSections } from './squad/squad_sections'

describe('the timeline', () => {
  // The default minute of 5 keeps cases short where only type and side matter.
  const event = (type: number, teamType: number, time = 5, status?: number) =>
    FtbDynamicEventModel.of({ type, teamType, time, status })
  // Level at 1-1 with shoot-out points of 4 and 3, so a final score that leaves the shoot-out out
  // would be noticed.
  const match = (status: number) =>
    MatDetailModel.of({
      sportType: 0,
      status,
      homeScoreAll: 1,
      awayScoreAll: 1,
      homeScorePoint: 4,
      awayScorePoint: 3,
    })
  const [waiting, playing, ended] = [0, FtbStatus.FirstHalf, FtbStatus.FinishTheField]
  // Ends with an end marker on side 2. The expected timelines don't keep it but show a new one
  // opposite the last kept event.
  const played = [event(3, 2), event(0, 1), event(10, 2), event(-2, 2)]

  // Entries read type:side, with -1 for the start and -2 for the end. With goals only, the 0 on
  // side 1 is kept, so both markers move to side 2. In the last case nothing is kept, and the
  // start falls back to side 1.
  test.each([
    [[], waiting, false, ''],
    [[], playing, false, '-1:1'],
    [[], ended, false, '-1:1 -2:2'],
    [played, ended, false, '-1:1 3:2 0:1 10:2 -2:1'],
    [played, ended, true, '-1:2 0:1 -2:2'],
    [[event(3, 1)], playing, true, '-1:1'],
  ])('puts each marker opposite its neighbour (%#)', (events, status, onlyGoals, shown) => {
    const entries = timelineOf(events, match(status), onlyGoals)
    expect(entries.map(({ type, teamType }) => `${type}:${teamType}`).join(' ')).toBe(shown)
  })

  test('counts the shoot-out in, and labels its kicks', () => {
    // One case for each label: an ordinary minute, a time of 0, and a shoot-out kick, whose status
    // outweighs its minute of 90.
    const kicks = [event(0, 1, 12), event(1, 1, 0), event(8, 2, 90, FtbStatus.PenaltyKick)]
    const entries = timelineOf(kicks, match(ended), false)
    expect(entries.map(minuteLabel)).toEqual(['', '12′', '点′', '点′′', ''])
    // 1 + 4 against 1 + 3.
    expect(entries.at(-1)?.score).toBe('5-4')
  })
})

// Key 1 shares out the sum of both sides: 3 and 1 give 0.75 and 0.25. Key 8 fills each side by its
// own fraction, so 7/10 gives 0.7 whatever the other side has. Missing or unreadable values count
// as 0, and two zeros fill nothing.
test.each([
  [1, '3', '1', [0.75, 0.25]],
  [1, '0', '0', [0, 0]],
  [1, undefined, '2', [0, 1]],
  [1, 'many', '2', [0, 1]],
  [8, '7/10', '0/0', [0.7, 0]],
  [8, '7', 'x/4', [0, 0]],
])('statistic %i with %s against %s fills %j', (key, home, away, shares) => {
  expect(rowShares(FullStatCountModel.of({ key, home, away }))).toEqual(shares)
})

test("the poster adds the shots up and leaves the page's rows alone", () => {
  // The corner row, key 10, must not turn up on the poster.
  const rows = [
    { key: 22, title: '控球率', home: '60', away: '40' },
    { key: 18, home: '3', away: '1' },
    { key: 19, home: '2', away: '4' },
    { key: 10, home: '9', away: '9' },
  ].map((row) => FullStatCountModel.of(row))
  expect(posterRows(rows).map(({ title, home, away }) => `${home} ${title} ${away}`)).toEqual([
    '5 射门 5',
    '60 控球% 40',
  ])
  // The poster renames possession on a copy; the page still needs its own title on this row.
  expect(rows[0].title).toBe('控球率')
})

// No data at all leaves the injuries card alone, while an empty list gives the squad card as well.
// A list of officials only comes down to the injuries card, and known sections keep the order and
// names they came with.
test.each([
  [undefined, ['伤停信息']],
  [[], ['名单', '伤停信息']],
  [[{ sectionType: 15, sectionName: '官员' }], ['伤停信息']],
  [
    [
      { sectionType: 14, sectionName: '伤停' },
      { sectionType: 10, sectionName: '首发' },
    ],
    ['伤停', '首发'],
  ],
])('the squad tab has its cards for %j', (modeData, titles) => {
  expect(squadSections(modeData).map((section) => section.sectionName)).toEqual(titles)
})

test('the information tab words its facts', () => {
  // Football splits off the goalkeeper for 11 and 4 players but not for 3.
  expect([11, 4, 3, undefined].map((n) => getRules(n, 0))).toEqual([
    '10 + 1 人制',
    '3 + 1 人制',
    '3人制',
    undefined,
  ])
  expect([getRules(5, 1), getRules(2, 2)]).toEqual(['5 v 5', undefined])
  // 'soon' is no date and comes out as an empty text below, while a readable date loses its
  // seconds.
  const info = MatchInfo.of({ date: 'soon', applyEndDate: '2025-03-04 05:06:07', mostPlayerNum: 20 })
  expect(entryFacts(info)).toMatchObject({ 报名人数: '1 - 20', 报名截止时间: '2025-03-04 05:06' })
  const facts = (competitionID?: number) =>
    basicFacts(info, MatDetailModel.of({ sportType: 1, competitionID }))
  // The info sets no `matchMode`, so this also checks the name given in that case.
  expect(facts(7)).toMatchObject({ 时间: '', 比赛类型: '标准篮球' })
  expect(facts()).not.toHaveProperty('比赛类型')
})

test('a post is published about its match, by a signed-in user only', () => {
  // False for the first call only: that attempt is the signed-out user's.
  const login = vi.spyOn(G, 'requireSignIn').mockReturnValueOnce(false)
  // Runs the consent callback at once, as though the user had agreed, so publishing goes on
  // without a dialog.
  vi.spyOn(G, 'tryCheckUserClause').mockImplementation(({ consentCallback } = {}) => !consentCallback?.())
  const push = vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(undefined)
  const match = MatDetailModel.of({ matchID: 7, sportType: 1, homeTeamName: '甲', awayTeamName: '乙' })
  publishAbout(subjectOf(match), 4)
  // Checked before the sign-in changes, as the calls are counted together further down.
  expect(push).not.toHaveBeenCalled()

  login.mockReturnValue(true)
  publishAbout(subjectOf(match), 4)
  // With one team name empty the post keeps its match ID but gets an empty `relatedName`.
  publishAbout(subjectOf(MatDetailModel.of({ ...match, awayTeamName: '' })), 1)
  expect(push.mock.calls).toMatchObject([
    ['/publish', { pubType: 4, relatedType: 1, relatedTypeID: '7', relatedName: '甲 VS 乙' }],
    ['/publish', { pubType: 1, relatedTypeID: '7', relatedName: '' }],
  ])
})

test('the table is that of the competition, with shoot-out columns where they give points; a friendly has none', async () => {
  const { world } = await startLocalService()
  // Goes through the real requests: match info first, then the information tab built on it.
  // `expect.unreachable()` fails the test at the spot where an answer is missing.
  const load = async ({ id, sportType }: { id: number; sportType: number }) => {
    const detail =
      (await new RequestTool().matchDetails.matchInfo({ matchID: id, sportType })) ?? expect.unreachable()
    const { table, hasRankingPoints } = (await loadInfo({ detail, tabID: '6' })) ?? expect.unreachable()
    return [table?.scoreRankGroupList?.[0].scoreRankList?.length, hasRankingPoints]
  }
  const { league, shootOuts } = world.competitions.seeded
  // The table must have a row for each team of the seeded competition; only the second competition
  // has ranking points.
  expect(await load(world.matches.ofCompetition(league)[0])).toEqual([league.teams.length, false])
  expect(await load(world.matches.ofCompetition(shootOuts)[0])).toEqual([shootOuts.teams.length, true])
  // Without a competition the table is undefined rather than empty.
  expect(await load(world.showcase.noCompetition)).toEqual([undefined, false])
})

test("a match's competition shows its schedule, also when nobody tells what the user may do there", async () => {
  const { world } = await startLocalService()
  const { id: competitionID, sportType } = world.showcase.football.competition
  // The request for the user's rights fails here, and the schedule must open all the same.
  vi.spyOn(RequestCompetition.prototype, 'getCompetitionUserInfo').mockRejectedValue(new Error('lost'))
  const screens = fakeScreens('/matchDetails')
  const detail = MatDetailModel.of({ competitionID, sportType })
  await new MatCompInfoViewState({ detail }).mount().showCompDetailBottomSheet(true)
  // The sheet on top of the match's page is the proof that the rejection didn't stop it.
  expect(screens.names()).toEqual(['/matchDetails', 'sheet'])
})

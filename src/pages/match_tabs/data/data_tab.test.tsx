/*
 * Checks the data tab's cards from two ends. The first group feeds section JSON through the model
 * and DataSection, renders static markup and compares the visible words and leader marks, with
 * some direct calls to the figure helpers. The second group runs loadData, against a local service
 * started inside the test or with one stubbed reply. There a match is read as sections, so both
 * the replies and the ranking-point flag take part.
 */
import { startLocalService } from '@test/local_service'
import { renderToStaticMarkup } from 'react-dom/server'
import { describe, expect, test, vi } from 'vitest'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatDetailsDataModel } from '@/models/match/mat_details_data_model'
import { MatchDataHistoryBattleDetails } from '@/models/match/match_data_battle_models'
import type { Json } from '@/platform/model'
import { RequestMatchDetails } from '@/request/request_match_details'
import { leaderShares, resultOf, segmentsOf } from './figures'
import { DataSection, loadData } from './mat_detail_data_body'

// Photos and team logos render as nothing, so they add no img tag of their own; the absence test
// relies on that.
vi.mock('@/components/pictures/cus_img_cache_view', () => ({ CusImgCacheView: () => null }))

/**
 * Starts from raw JSON, so the model's parsing is tested along with the card. Sport 0, the
 * default, is the one with draws; the tests use 1 for a sport without them.
 */
function markup(json: Json, sportType = 0): string {
  const section = MatDetailsDataModel.fromJson(json)
  const detail = MatDetailModel.of({ sportType })
  return renderToStaticMarkup(<DataSection {...{ section, detail }} hasRankingPoints={false} />)
}
/**
 * A run of adjacent tags becomes one space, so empty elements leave no trace while the text of
 * neighbouring cells stays apart. The trim also takes away the non-breaking space of a blank
 * title.
 */
const words = (html: string) => html.replace(/(<[^>]*>)+/g, ' ').trim()
/**
 * The marked sides in the order of the rows; a level row adds nothing to the list.
 */
const leaders = (html: string) => [...html.matchAll(/data-leader="(\w+)"/g)].map(([, side]) => side)

describe('the cards', () => {
  // These inputs stop just short of content: a team without absences, twelveBattles without the
  // sixBattles that the card depends on, a player table without rows.
  test.each([
    { sectionType: 27 },
    { sectionType: 28, groupRank: [] },
    { sectionType: 14, injurys: { homeTeam: { teamID: 1 }, homeInjurys: [] } },
    { sectionType: 21, historyBattle: { twelveBattles: { homeWin: 1 } } },
    { sectionType: 22, recentBattle: { homeRecentBattle: { team: { teamID: 1 } } } },
    { sectionType: 23, futureRecord: { homeFutureRecord: { teamID: 1, futureRecordDatas: [] } } },
    { sectionType: 24 },
    { sectionType: 25, teamAverage: {} },
    { sectionType: 26, playerAverageStats: { homeTeamName: '甲', playerAverage: [] } },
  ])('section $sectionType without content has none', (section) => {
    expect(markup(section)).toBe('')
  })

  // With host 2, team 1 is the visitor, so 3 - 1 is a lead for the other side and a loss. Missing
  // scores count as 0, and a level score is a draw only in football, here sport 0.
  test.each([
    [2, 1, 3, 0, 'win'],
    [2, 3, 1, 0, 'loss'],
    [1, 3, 1, 1, 'win'],
    [2, 2, 2, 0, 'draw'],
    [2, 2, 2, 1, 'loss'],
    [1, undefined, undefined, 0, 'draw'],
  ])('team 1 sees the match of host %i, %s - %s, in sport %i as a %s', (host, home, away, sport, result) => {
    const match = MatDetailModel.of({ homeTeamID: host, homeScoreAll: home, awayScoreAll: away })
    expect(resultOf(match, 1, sport)).toBe(result)
  })

  // A draw that was counted stays on the bar even in sport 1. Only when nothing was counted does
  // the sport decide which empty parts appear.
  test.each([
    [[3, 0, 2], 0, 'win3 loss2'],
    [[0, 4, 0], 1, 'draw4'],
    [[0, 0, 0], 0, 'win0 draw0 loss0'],
    [[0, 0, 0], 1, 'win0 loss0'],
  ])('the bar of %j in sport %i is %s', ([homeWin, homeFlat, homeLost], sport, shown) => {
    const segments = segmentsOf(MatchDataHistoryBattleDetails.of({ homeWin, homeFlat, homeLost }), sport)
    expect(segments.map(({ result, count }) => result + count).join(' ')).toBe(shown)
  })

  test('form leaves out a team without matches, and draws outside football', () => {
    const form = (battleData: Json[]) => {
      // The one draw in homeFlat must not show up below, because the markup is made for sport 1.
      const side = {
        team: { teamName: '乙' },
        sixBattles: { homeWin: 4, homeFlat: 1, homeLost: 2, battleData },
      }
      return words(markup({ sectionType: 22, recentBattle: { awayRecentBattle: side } }, 1))
    }
    // The date cannot be read and leaves no text, and neither do the missing team names, while
    // missing scores print as 0 - 0.
    expect(form([{ date: 'soon', competitionName: '杯' }])).toBe(
      '近期战绩 近6场 近12场 乙 ( 4 胜 2 负) 日期赛事 主队 比分 客队 杯 0 - 0',
    )
    // The counts 4, 1 and 2 are still present, but without matches the side is dropped, and with
    // no side left the card shows its empty text.
    expect(form([])).toBe('近期战绩 近6场 近12场 暂无数据')
  })

  test('a card with an empty title keeps its switch', () => {
    const html = markup({ sectionType: 21, sectionName: '', historyBattle: { sixBattles: { homeWin: 1 } } })
    expect(words(html)).toMatch(/^近6场 近12场 最近6场交锋/)
  })

  test('fixtures go by date, with the own team in bold', () => {
    // The later fixture is listed first, so the expected order can only come from the sorting.
    const futureRecordDatas = [
      { date: '2030-05-09 19:00:00', homeTeamID: 2, homeTeamName: '乙', awayTeamName: '甲', intervalDay: 8 },
      { date: '2030-05-02 19:00:00', homeTeamID: 1, homeTeamName: '甲', competitionName: '杯' },
    ]
    const html = markup({
      sectionType: 23,
      futureRecord: { awayFutureRecord: { teamID: 1, futureRecordDatas } },
    })
    expect(words(html)).toContain('间隔 2030-05-02 杯 甲 - - 2030-05-09 - 乙 甲 8')
    // Team 1 hosts the earlier fixture and visits in the later one, so each row has one bold name
    // and it is 甲 both times.
    expect(html.match(/<b>.*?</g)).toEqual(['<b>甲<', '<b>甲<'])
  })

  test('an absence shows dashes for what is missing, and no icon for an unknown reason', () => {
    const homeInjurys = [{ playerName: '甲', position: '无', shirtNo: '', injuryType: 5 }]
    const html = markup({ sectionType: 14, injurys: { homeInjurys } })
    // The two dashes are the position, which is not a known one, and the reason, which is absent.
    expect(words(html)).toBe('伤停情况 球员 位置 球衣号 原因 甲 - -')
    expect(html).not.toContain('<img')
  })

  test('the overview marks the lower rank and the higher rate, and compares no missing rank', () => {
    const away = { rank: 5, winRate: 66.67, seriesResult: -2 }
    const both = markup({
      sectionType: 24,
      teamOverviews: { home: { rank: 3, winRate: 50, seriesResult: 0 }, away },
    })
    expect(words(both)).toContain('3 排名 5 50.0% 胜率 66.67% 0连胜 连续战绩 2连负')
    // Rank 3 beats 5 for the home side, and 66.67 beats 50 for the away side.
    expect(leaders(both)).toEqual(['home', 'away'])
    const one = markup({ sectionType: 24, teamOverviews: { away } })
    expect(words(one)).toContain('- 排名 5 0% 胜率 66.67% - 连续战绩 2连负 - 近10场战绩 -')
    // A missing rate counts as 0 and loses to 66.67, but a missing rank leaves its row without a
    // leader.
    expect(leaders(one)).toEqual(['away'])
  })

  test('team averages print as reals and compare before they are cut; player averages as they come', () => {
    const teamAverage = {
      home: { avgScore: 80, avgShootNumRate: 45.678 },
      away: { avgScore: 85, avgShootNumRate: 45.61 },
    }
    const html = markup({ sectionType: 25, teamAverage })
    expect(words(html)).toMatch(/80\.0 得分 85\.0 0 篮板 0 .* 45\.6% 投篮命中率 45\.6% 0\.0% 三分球命中率/)
    // Both rates print as 45.6%, yet home leads with 45.678 against 45.61, which shows that the
    // comparison uses the uncut values. The rows at 0 on both sides have no leader.
    expect(leaders(html)).toEqual(['away', 'home'])
    // The shares of 1 and 3 are 0.25 and 0.75, and the smaller is set to 0. Equal shares both
    // stay.
    expect([leaderShares(1, 3), leaderShares(12, 12), leaderShares()]).toEqual([
      [0, 0.75],
      [0.5, 0.5],
      [0, 0],
    ])
    const playerAverage = [{ keyName: '得分', homePlayerName: '甲', homeValue: 20 }]
    expect(words(markup({ sectionType: 26, playerAverageStats: { playerAverage } }))).toContain(
      '甲 20 得分 0',
    )
  })
})

describe('with the local service', () => {
  // Picks the sections by position, so it depends on the order in which the service sends them;
  // the second one is skipped. A load that yields undefined fails the test at once.
  async function load(match: unknown) {
    const detail = MatDetailModel.fromJson(match)
    const { sections = [], hasRankingPoints } =
      (await loadData({ detail, tabID: '9' })) ?? expect.unreachable()
    const [table, , history, recent, future, overview, average] = sections
    return {
      hasRankingPoints,
      rows: table.groupRank?.flatMap((group) => group.scoreRankList ?? []) ?? [],
      meetings: history.historyBattle?.twelveBattles,
      form: recent.recentBattle,
      fixtures: future.futureRecord,
      overview: overview.teamOverviews,
      average: average.teamAverage,
    }
  }

  test('a match played to its end changes table, meetings, form and averages', async () => {
    const { control } = await startLocalService()
    await control('pause')
    const match = await control<Json>('startMatch', { sportType: 1 })
    // Must be read before the match is advanced, as the assertions compare the two states.
    const before = await load(match)
    const { homeScoreAll, awayScoreAll } = await control<Json>('advance', {
      matchID: match.matchID,
      seconds: 1e5,
    })
    const after = await load(match)

    const games = ({ rows }: typeof before) =>
      Number(rows.find(({ teamID }) => teamID === match.homeTeamID)?.games)
    expect(games(after)).toBe(games(before) + 1)
    expect(after.meetings?.matchs).toBe(Number(before.meetings?.matchs) + 1)
    // The newest match is expected at the head of the list.
    expect(after.form?.awayRecentBattle?.sixBattles?.battleData?.[0].matchID).toBe(match.matchID)
    // A run is positive for wins and negative for losses, so its sign must match the home side's
    // score difference.
    expect(Math.sign(Number(after.overview?.home?.seriesResult))).toBe(
      Math.sign(Number(homeScoreAll) - Number(awayScoreAll)),
    )
    expect(after.average).not.toEqual(before.average)
    expect(after.fixtures?.homeFutureRecord?.futureRecordDatas).toHaveLength(3)
  })

  // A missing reply still gives a value, only without sections; an empty list gives no cards; a
  // reply whose modeData is null gives no value at all.
  test.each([
    [undefined, { sections: undefined, hasRankingPoints: false }],
    [{ modeData: [] }, { sections: [], hasRankingPoints: false }],
    [{ modeData: null }, undefined],
  ])('a reply of %j loads as %j', async (reply, loaded) => {
    // The method is replaced on the prototype because loadData creates its own request object.
    vi.spyOn(RequestMatchDetails.prototype, 'matchDetail').mockResolvedValueOnce(reply)
    expect(await loadData({ detail: new MatDetailModel() })).toEqual(loaded)
  })

  test('a new team has no past; only a competition with shoot-out points gets their columns', async () => {
    const { control, world } = await startLocalService()
    const { noPast } = await control<Json>('showcase')
    const { meetings, form, overview, rows, hasRankingPoints } = await load(noPast)
    expect([meetings?.matchs, form?.awayRecentBattle?.sixBattles?.matchs, rows.length]).toEqual([0, 0, 0])
    expect([overview?.away?.winRate, hasRankingPoints]).toEqual([undefined, false])

    // The flag needs a competition of the right kind, so a match is taken from the seeded one and
    // reduced to the fields used for loading.
    const [{ id, competition }] = world.matches.ofCompetition(world.competitions.seeded.shootOuts)
    const match = { matchID: id, sportType: 0, competitionID: competition.id, seasonID: competition.seasonId }
    expect((await load(match)).hasRankingPoints).toBe(true)
  })
})

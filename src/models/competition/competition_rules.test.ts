/*
 * Checks the rules that the competition records apply beyond plain reading: which notices and
 * group choices are offered, how a user's relation is merged, how a walkover is displayed, and
 * what a ranking filter or a picture sends. Most cases start from a JSON-like object, pass it
 * through fromJson and compare the result of one method or of toJson. The tests share only
 * constant inputs and build their own records, so they do not depend on their order.
 */
import { describe, expect, test } from 'vitest'
import { SportType } from '@/common/sport_type'
import { AlbumItemModel } from './album_model'
import { CompDetailsModel, CompUserInfoModel } from './comp_details_model'
import { CompetitionScheduleData, Schedule } from './competition_schedule_data'
import { Dic, Period } from './period'
import { PeriodsRequestBean } from './rankings'
import { CompPeriodTreeModel, CompSchedulePosterModel, CompScore } from './score_rank'

describe('a competition', () => {
  // Each title becomes a block of its own with a single display entry. Without titles the list is
  // empty, which is the case of a notice group without blocks.
  const group = (groupKey: string, ...titles: string[]) => ({
    groupKey,
    list: titles.map((title) => ({ displayDatas: [{ title }] })),
  })

  // Only the first block of the first notice group counts: c is in that group's second block and d
  // in a second group, so b alone remains. With nothing to show the result is undefined, not an
  // empty list.
  test.each([
    ['no notice group', [group('menus', 'a')], undefined],
    ['a notice group without blocks', [group('notice')], undefined],
    ['several notice groups', [group('menus', 'a'), group('notice', 'b', 'c'), group('notice', 'd')], ['b']],
  ])('finds its notices with %s', (_, groupData, titles) => {
    const notices = CompDetailsModel.fromJson({ competitionData: { groupData } }).getNoticeList()
    expect(notices?.map((notice) => notice.title)).toEqual(titles)
  })

  test("takes over the user's relation, also a role that was withdrawn", () => {
    // Merging undefined must leave the record untouched. The second merge carries no userRole, and
    // that absence has to clear the earlier role 1 instead of keeping it.
    const competition = CompDetailsModel.fromJson({ state: 2, userRole: 1, canManage: true })
    competition.mergeUserInfo(undefined)
    expect(competition).toMatchObject({ state: 2, userRole: 1, canManage: true })
    competition.mergeUserInfo(CompUserInfoModel.fromJson({ state: 3, isFavorite: true, canManage: false }))
    expect(competition).toMatchObject({ state: 3, userRole: undefined, canManage: false, isFavorite: true })
  })

  // Only an exact 0 leaves the name bare. A missing value gets the suffix just as 3 does.
  test.each([
    [0, 'A'],
    [3, 'A组'],
    [undefined, 'A组'],
  ])('names the entry A with value %s as %s', (value, name) => {
    expect(Dic.of({ name: 'A', value }).getShowName()).toBe(name)
  })
})

describe('a schedule row', () => {
  // Team 7 wins at home and the row has no away score, so the 0 expected for the away side stands
  // for a missing score.
  const walkover = { status: 18, homeTeamID: 7, awayTeamID: 9, winTeamID: 7, homeScoreAll: 20 }

  test.each([
    ['the winner', {}, 3, SportType.basketball, ['W', '0']],
    [
      'the team that goes through before the winner',
      { winOutTeamID: 9 },
      3,
      SportType.basketball,
      ['20', 'W'],
    ],
    ['nobody with five a side', {}, 5, SportType.basketball, ['20', '0']],
    ['nobody in football', {}, 3, SportType.football, ['20', '0']],
  ])('marks in a walkover %s', (_, more, rules, sport, scores) => {
    const row = CompetitionScheduleData.fromJson({ ...walkover, ...more })
    expect([row.getCheckedHomeScoreAll(rules, sport), row.getCheckedAwayScoreAll(rules, sport)]).toEqual(
      scores,
    )
  })

  // The matchStatus of 2 must not replace the status of 18. The colour sent as the text 3 arrives
  // as a number, and the missing record flag becomes false.
  test("becomes a match with the sport's own status", () => {
    const row = CompetitionScheduleData.fromJson({ ...walkover, matchStatus: 2, homeClothesColor: '3' })
    const match = row.toMatchInfo()
    expect(match).toMatchObject({ status: 18, homeScoreAll: 20, homeClothesColor: 3, isHaveRecord: false })
    expect(match.sportType).toBeUndefined()
  })

  test('of a player becomes a match that knows its season and sport', () => {
    const match = Schedule.fromJson({ matchID: 4, seasionID: 12, sportType: 1 }).fromMatchInfo()
    expect(match).toMatchObject({ matchID: 4, seasonID: 12, sportType: 1 })
  })
})

describe('a points table', () => {
  // A missing stage id is held as the text 0 and written as the number 0. The group id x cannot be
  // parsed as a number, so it is written as null.
  test('holds its ids as texts and writes them as numbers', () => {
    const stage = CompScore.fromJson({
      periodMode: 3,
      scoreRankGroupList: [{ winOutTeamsNum: 2, groupId: 'x' }],
    })
    expect(stage).toMatchObject({
      periodMode: '3',
      periodID: '0',
      scoreRankGroupList: [{ winOutTeamsNum: '2' }],
    })
    expect(stage.toJson()).toMatchObject({
      periodMode: 3,
      periodId: 0,
      scoreRankGroupList: [{ winOutTeamsNum: 2, groupId: null }],
    })
  })

  // 66.7 is cut to 66, not rounded to 67, and a row without the value keeps undefined.
  test('survives a row without a win rate', () => {
    const stage = CompScore.fromJson({ scoreRankGroupList: [{ scoreRankList: [{ winRate: 66.7 }, {}] }] })
    expect(stage.scoreRankGroupList?.[0].scoreRankList?.map((row) => row.winRate)).toEqual([66, undefined])
  })

  // No groups at all give no children, while a single group named like its stage gives an empty
  // list, because that group is filtered out.
  test.each([
    [[], undefined],
    [['联赛'], []],
    [
      ['A', '联赛', 'B'],
      ['A', 'B'],
    ],
  ])('offers of the groups %j the choices %j', (names, choices) => {
    const stage = CompScore.fromJson({
      periodName: '联赛',
      scoreRankGroupList: names.map((groupName) => ({ groupName })),
    })
    expect(CompPeriodTreeModel.ofStage(stage).children?.map((node) => node.key)).toEqual(choices)
  })
})

// Both lists are present in the data, so the sport alone decides which one is kept. An unknown
// sport takes the same list as basketball.
test.each([
  [SportType.football, 1],
  [SportType.basketball, 2],
  [undefined, 2],
])('the round report of sport %s keeps ranking %s', (sport, playerID) => {
  const data = { shootRank: [{ playerId: 1 }], playerRank: [{ playerId: 2 }] }
  expect(CompSchedulePosterModel.fromJson(data, sport).rankList).toMatchObject([{ playerID }])
})

// An entry for the whole stage empties both lists, even though A has the value 5. Rounds go by
// name despite their value 3, and a value of 0 counts as none.
test.each([
  ['the whole stage', [{ name: 'A', value: 5 }, { name: '全部' }], [], []],
  [
    'groups by id and rounds by name',
    [
      { name: 'A', value: 5 },
      { name: 'R', value: 3, isRound: true },
    ],
    [5],
    ['R'],
  ],
  ['entries without a value by name', [{ name: 'A', value: 0 }, { name: 'B' }], [], ['A', 'B']],
])('a ranking filter asks for %s', (_, dicList, GroupIDs, Names) => {
  const bean = PeriodsRequestBean.ofPeriod(Period.fromJson({ periodID: 12, dicList }))
  expect(bean.toJson()).toEqual({ PeriodID: 12, GroupIDs, Names })
})

test('an uploaded picture is sent without its counters and its selection', () => {
  const item = AlbumItemModel.of({ url: 'a.png', clickCount: 3, downLoadCount: 1, isSelected: true })
  // Comparing the keys also fixes their order, and fields that were never set, such as id, are
  // still expected.
  expect(Object.keys(item.toJson())).toEqual([
    'id',
    'albumID',
    'title',
    'url',
    'createDate',
    'orderIndex',
    'itemType',
    'sort',
    'urlThumbnail',
  ])
})

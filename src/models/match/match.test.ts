/*
 * Checks the match records through their public methods: merging a push into a held match, the
 * rules for scores and chat rooms, and the conversions between record types. Most cases build a
 * record from plain values or JSON, call one method and compare the result. The merge cases start
 * from a filled sample, because a target with gaps reports a change of its own.
 */
import { fullSample } from '@test/record_samples'
import { describe, expect, test } from 'vitest'
import { BkbStatus } from '@/common/match_status'
import { HistoryMatchInfo } from './history_match_model'
import { MatDetailModel } from './mat_detail_model'
import { MatInfoDataModel } from './mat_info_data_model'
import { UserContriRankModel } from './rank_models'
import { MatchTextLivePushData } from './text_live_models'
import { UserMatOrderModel } from './user_mat_order_model'

type Values = Partial<MatInfoDataModel>
/**
 * A function, because `copy` writes into its target and each case needs a fresh record.
 */
const fullMatch = () => MatInfoDataModel.fromJson(fullSample(MatInfoDataModel))

describe('merging a push into a match', () => {
  const kickOff = '2024-03-05 19:30:00'

  // Each row gives a title, the pushed values and the part of them that must arrive. The sport
  // decides: football (0) takes `homeScorePoint` and ignores `proceedTime`, basketball (1) does
  // the reverse. 11:30Z is 19:30 at UTC+8, the same moment as the held kick-off, so nothing is
  // taken.
  test.each<[string, Values, Values]>([
    ['a score, also zero', { sportType: 0, homeScoreAll: 0, status: 3 }, { homeScoreAll: 0, status: 3 }],
    ['nothing that the push lacks', { sportType: 2 }, {}],
    ['nothing that is not live', { sportType: 0, matchID: 9, date: kickOff, isFavorite: false }, {}],
    ['penalties in football', { sportType: 0, homeScorePoint: 4, proceedTime: 5 }, { homeScorePoint: 4 }],
    [
      'the clock in basketball',
      { sportType: 1, homeScorePoint: 4, proceedTime: 5, quarterHomeScore: 1 },
      { proceedTime: 5 },
    ],
    [
      'the sets in volleyball',
      { sportType: 4, quarterHomeScore: 1, quarterScores: [], proceedTime: 5 },
      { quarterHomeScore: 1, quarterScores: [] },
    ],
    [
      'a new kick-off',
      { sportType: 0, realTime: '2024-03-05 20:30:00' },
      { realTime: '2024-03-05 20:30:00' },
    ],
    ['not the same kick-off spelt otherwise', { sportType: 0, realTime: '2024-03-05T11:30:00Z' }, {}],
    ['not an unreadable kick-off', { sportType: 0, realTime: 'soon' }, {}],
  ])('takes %s', (_, pushed, taken) => {
    const held = Object.assign(fullMatch(), { realTime: kickOff })
    // Cloned before the merge; comparing `held` with itself would always pass.
    const expected = Object.assign(held.clone(), taken)
    const push = MatInfoDataModel.of(pushed)

    // An empty `taken` means that `copy` must report no change.
    expect(MatInfoDataModel.copy(push, held)).toBe(Object.keys(taken).length > 0)
    expect(held).toEqual(expected)
    // Merging the same push again must find nothing left to change.
    expect(MatInfoDataModel.copy(push, held)).toBe(false)
  })

  test.each([undefined, ''])('a held kick-off of %j gives way to a real one', (realTime) => {
    const held = MatInfoDataModel.of({ realTime })
    MatInfoDataModel.copy(MatInfoDataModel.of({ sportType: 0, realTime: kickOff }), held)
    // Only the value is checked, since the other gaps in `held` would make `copy` return true
    // anyway.
    expect(held.realTime).toBe(kickOff)
  })

  test('a gap in the target counts as a change, a missing record does not', () => {
    expect(MatInfoDataModel.copy(new MatInfoDataModel(), new MatInfoDataModel())).toBe(true)
    expect(MatInfoDataModel.copy(undefined, new MatInfoDataModel())).toBe(false)
  })
})

describe('rules of a match', () => {
  // The home side wins and `awayScoreAll` is left out, which is why the away score shows as '0'
  // below.
  const walkover = {
    sportType: 1,
    competitionRules: 3,
    status: BkbStatus.abstention,
    homeTeamID: 1,
    awayTeamID: 2,
    winOutTeamID: 1,
    homeScoreAll: 8,
  }

  // 'W' replaces the winner's score only in an abandoned three-a-side match. With team 2 as winner
  // the home side keeps its 8. `matchRules` 5 outweighs `competitionRules` 3, so the plain scores
  // come back.
  test.each([
    [{}, ['W', '0']],
    [{ winOutTeamID: 2 }, ['8', 'W']],
    [{ matchRules: 5 }, ['8', '0']],
    [{ status: BkbStatus.FinishField }, ['8', '0']],
  ])('a three-a-side walkover with %j shows %j', (change, scores) => {
    const match = MatInfoDataModel.fromJson({ ...walkover, ...change })
    expect([match.getCheckedHomeScoreAll(), match.getCheckedAwayScoreAll()]).toEqual(scores)
  })

  // The room is an id followed by the sport: match 1234 in sport 1 gives '12341', while a
  // challenge uses its own id, so 56 in sport 0 gives '560'. The arena parameter goes away once
  // the challenge has finished.
  test.each([
    [{ sportType: 1, status: 1 }, '12341', ''],
    [{ sportType: 0, status: 1, isChallengeMatch: true }, '560', '&arena=true'],
    [{ sportType: 0, status: 4, isChallengeMatch: true }, '560', ''],
  ])('%j chats in room %s', (json, room, arena) => {
    const match = MatInfoDataModel.fromJson({ matchID: 1234, challengeMatchID: 56, ...json })
    const detail = match.toMatchDetails()
    expect([match.getChatRoomID(), detail.getChatRoomID(), detail.getArenaParam()]).toEqual([
      room,
      room,
      arena,
    ])
  })

  test('the squad tab is the first of its type', () => {
    // The null entry must not break the search, and of the two tabs of type 3 the first one wins.
    const tabs = [{ tabType: 1, tabId: 'a' }, null, { tabType: 3, tabId: 'b' }, { tabType: 3, tabId: 'c' }]
    expect(MatDetailModel.fromJson({ tabs }).getSquadTabID()).toBe('b')
    expect(MatDetailModel.fromJson({}).getSquadTabID()).toBeUndefined()
  })
})

describe('conversions', () => {
  test('the list record and the detail record turn into each other', () => {
    const detail = MatDetailModel.fromJson(fullSample(MatDetailModel))
    const match = detail.toMatchInfo()
    const { homeTeamID, time, competitionCity, competitionHalfTime, competitionStartDate } = detail
    expect(match).toMatchObject({ homeTeamID, time, city: competitionCity, isOnline: true })
    // `toMatchInfo` doesn't carry this flag over, even though the sample detail is filled.
    expect(match.isHaveRecord).toBeUndefined()
    expect(match.toMatchDetails()).toMatchObject({
      time,
      competitionCity,
      competitionHalfTime,
      competitionStartDate,
      videoPurchased: true,
    })
    // An empty list of sources gives false, not undefined.
    expect(MatDetailModel.fromJson({ sources: [] }).toMatchInfo().isOnline).toBe(false)
  })

  test('the written forms hold the derived keys and leave out what is only live', () => {
    const match = MatInfoDataModel.of({ sportType: 0, status: 4, quarterHomeScore: 3 }).toJson()
    expect(match).toMatchObject({
      matchStatus: 2,
      haveLiveProgram: false,
      quarterScores: [],
      advertisingModels: [],
    })
    // The counts cover the whole written form, including `haveLiveProgram`, which `toJson` adds
    // outside `fields`. Adding or dropping a written key means updating them.
    expect(Object.keys(match)).toHaveLength(71)
    expect(Object.keys(new MatDetailModel().toJson())).toHaveLength(66)
  })

  test('a match with a row id of its own goes into the history and comes back', () => {
    const match = fullMatch()
    // Takes the history row's `id` out, so it isn't read back as the match's own row id.
    const { id, ...row } = HistoryMatchInfo.fromJson(match.toJson()).toJson()
    const { matchID, homeTeamName, awayScoreAll, status, isHaveRecord } = match
    expect(MatInfoDataModel.fromJson(row)).toMatchObject({
      matchID,
      homeTeamName,
      awayScoreAll,
      status,
      isHaveRecord,
    })
  })

  test('a contributor becomes a ranking row', () => {
    const row = UserContriRankModel.fromJson({
      val: 9,
      userId: 'u',
      nickName: '小王',
      photo: 'p',
      userLevel: 4,
    })
    // The one `userLevel` of 4 yields two values, the label 'Lv.4' and level 1.
    expect(row.toPlayerSupportRankModel()).toEqual({
      likeNum: 9,
      playerID: 'u',
      playerName: '小王',
      photo: 'p',
      level: 1,
      lvLabel: 'Lv.4',
      isSelected: false,
    })
  })

  // Seconds become minutes and seconds: 754 is 12 × 60 + 34. Fractions are cut, so 59.9 stays at
  // 59, and minutes run past 60 without turning into hours. Null counts as zero, but text that
  // isn't a number gives no time.
  test.each([
    [754, "12'34''"],
    ['754.0', "12'34''"],
    [59.9, "00'59''"],
    [6000, "100'00''"],
    [null, "00'00''"],
    ['中场', undefined],
  ])('a line pushed at %j shows %s', (matchTime, time) => {
    const line = MatchTextLivePushData.fromJson({ id: 'x', msg: '进球', matchTime })
    // `toEqual` ignores undefined properties, so the last row passes whether `time` is undefined
    // or absent. An `id` carried over would fail.
    expect(line.toMatchDetailsTextLiveItem()).toEqual({ msg: '进球', time, trendTime: 0, trendScore: 0 })
  })

  test('an order without a match is a competition ticket', () => {
    // Both 0 and null stand for no match.
    const orders = [0, null, 7].map((matchID) => UserMatOrderModel.fromJson({ matchID }))
    expect(orders.map((order) => order.isTaoPiao)).toEqual([true, true, false])
  })
})

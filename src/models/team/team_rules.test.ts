/*
 * Checks how JSON turns into team and player models and back again. The tables feed raw objects to
 * fromJson: one lists input that must throw a TypeError, the other input that is converted, with
 * the values expected. The single tests around them build models with of or fromJson and look at
 * what toJson sends, at what survives a second read, and at the text a schedule row shows for its
 * score.
 */
import { expect, test } from 'vitest'
import type { Json, ModelClass } from '@/platform/model'
import { PlayerInfoDataModel } from '../player/player_info_data_model'
import { TeamDetailsDataModel } from './team_details_data_model'
import { TeamDetailLineUpDataModel } from './team_line_up'
import { CreateTeamModel, TeamModel } from './team_model'
import { TeamScheduleDetailModel } from './team_sched_model'
import { TeamPatData, TeamSquadDataModel } from './team_squad_data_model'
import { TeamStatModel } from './team_stat_model'
import { TeamVideoDataModel } from './team_video_data_model'

test('a team update carries every key, but not the pin', () => {
  // Fields without a value still appear, as null, so the count covers the whole key set: a field
  // added to the JSON changes 51. isPinned is set here and must not show up; cooperationStatus has
  // a default that is not null.
  const entries = Object.entries(TeamModel.of({ teamName: '飞鹰', isPinned: true }).toJson())
  expect(entries).toHaveLength(51)
  expect(entries.filter(([, value]) => value !== null)).toEqual([
    ['teamName', '飞鹰'],
    ['cooperationStatus', 0],
  ])
})

test('a new team is sent under the keys of the form', () => {
  const form = CreateTeamModel.of({
    teamName: '飞鹰',
    sportType: 1,
    teamLogo: 'a.png',
    areaName: '上海',
    areaID: 31,
  })
  expect(form.toJson()).toEqual({
    TeamId: null,
    TeamName: '飞鹰',
    sportType: 1,
    TeamLogo: 'a.png',
    AreaName: '上海',
    AreaID: 31,
    ContactName: null,
    ContactPhone: null,
    HomeClothesColor: null,
    AwayClothesColor: null,
    EntryCode: null,
  })
})

// Each row holds a function, because expect can only catch the error if the read runs inside it.
test.each([
  ['a team whose id is a text', () => TeamModel.fromJson({ teamId: '12' })],
  ['a team page without its team', () => TeamDetailsDataModel.fromJson({ players: [] })],
  ['a participation without one of its lists', () => TeamPatData.fromJson({ pating: [] })],
  [
    'a participant whose age has a fraction',
    () => TeamPatData.fromJson({ pating: [{ age: 20.5 }], noPating: [] }),
  ],
  ['a player with a text for a count that is dropped', () => PlayerInfoDataModel.fromJson({ redCard: '1' })],
  [
    'a line-up with a position that is no number',
    () => TeamDetailLineUpDataModel.fromJson({ lineUp: [{ posX: 'left' }] }),
  ],
])('%s is refused', (_, read) => {
  expect(read).toThrow(TypeError)
})

// Only the named fields are compared, but arrays must match in length. A null entry next to one
// player, with a list of one expected, therefore shows that the null is dropped.
test.each<[ModelClass, Json, Json]>([
  [
    TeamModel,
    { teamId: 12.9, teamName: 123 },
    { teamID: 12, teamName: '123', isTeamManager: false, isJoinMatch: undefined },
  ],
  [TeamDetailLineUpDataModel, { lineUp: {} }, { lineUp: [] }],
  [TeamDetailLineUpDataModel, { lineUp: [null, { playerID: 7 }] }, { lineUp: [{ playerID: '7' }] }],
  [TeamPatData, { pating: [null, { isStart: true }], noPating: [] }, { pating: [{ isStart: 1 }] }],
  [TeamStatModel, { winRate: 0.5, score: '80' }, { winRate: 0.5, score: 0, blocks: undefined }],
  [TeamVideoDataModel, { id: 5, matchID: 'none', time: 90 }, { id: '5', matchID: undefined, time: '90' }],
  [PlayerInfoDataModel, { isStart: true, isSelected: false }, { isStart: 1, isSelected: 0 }],
])('$0.name converts $1', (type, json, values) => {
  expect(type.fromJson(json)).toMatchObject(values)
})

test('a line-up is saved as ids and places only', () => {
  const { lineUp } = TeamDetailLineUpDataModel.fromJson({
    lineUp: [{ playerID: 8, playerName: '李雷', position: 'GK', posX: '0.5', posY: 1, inTheField: 1 }],
  })
  expect(lineUp[0].toJson()).toEqual({ playerID: '8', position: 'GK', posX: 0.5, posY: 1 })
})

test('a squad keeps its starters when it is stored and read again', () => {
  // A missing isStart ends as 0, like false. The second read gets what toJson wrote, not the
  // booleans, and must still tell the starter apart.
  const section = TeamSquadDataModel.fromJson({ homePlayers: [{ isStart: true }, { isStart: false }, {}] })
  const again = TeamSquadDataModel.fromJson(section.toJson())
  expect(again.homePlayers?.map((player) => player.isStart)).toEqual([1, 0, 0])
})

test("a team's schedule marks the winner of a three-a-side walkover", () => {
  // The away id 9 equals winOutTeamID, so that side shows W though it has no score; the home side
  // keeps its 4.
  const row = TeamScheduleDetailModel.fromJson({
    matchState: 18,
    homeTeamID: 7,
    awayTeamID: 9,
    winOutTeamID: 9,
    homeScoreAll: 4,
  })
  expect([row.getCheckedHomeScoreAll(3, 1), row.getCheckedAwayScoreAll(3, 1)]).toEqual(['4', 'W'])
})

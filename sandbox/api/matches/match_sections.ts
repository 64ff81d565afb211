// The sections of a match's squad and information tabs.
import type { Call } from '../../core/call.ts'
import type { Participant } from '../../games/game.ts'
import { fieldName } from '../../world/courts.ts'
import { timeText } from '../../world/dates.ts'
import { kitsOf, type Match } from '../../world/matches.ts'
import { Sport } from '../../world/sports.ts'
import { stageTableJson } from '../competitions/tables.ts'
import { playerPhoto } from '../players/player_json.ts'

const ENTRIES_CLOSE_MS = 24 * 3600 * 1000
// biome-ignore format: a table
const KITS = [
  '白色', '红色', '天蓝色', '深蓝色', '黄色', '绿色', '黑色', '紫色', '粉色',
  '橙色', '灰色', '其他', '深色', '浅色', '红黑混合', '蓝黑混合', '红白混合',
]
const FOOTBALL_LINES = ['后卫', '中场', '前锋']
const BASKETBALL_POSITIONS = ['控球后卫', '得分后卫', '小前锋', '大前锋', '中锋']

function tableOf(match: Match, call: Call) {
  if (match.friendly) return []
  const groups = stageTableJson(call, match.round.stage).scoreRankGroupList
  // A match outside a group looks for group 0. When the stage has no such group, the ranking is an
  // empty list.
  return groups.find(({ groupId }) => groupId === (match.group?.id ?? 0))?.scoreRankList ?? []
}

export function infoSection(match: Match, call: Call) {
  const { competition, field, arrangement, game, kickOff, postponed } = match
  // Kits are numbered from 1, so kit 2 is KITS[1], 红色, and the order of that table must not
  // change. The larger of the two squads sets mostPlayerNum.
  const info = {
    date: timeText(kickOff),
    place: arrangement?.stadium ?? fieldName(field),
    rules: competition.playersPerSide,
    homeClothes: KITS[kitsOf(match)[0] - 1],
    awayClothes: KITS[kitsOf(match)[1] - 1],
    leastPlayerNum: competition.playersPerSide,
    mostPlayerNum: Math.max(...game.squads.map((squad) => squad.length)),
    applyEndDate: timeText(kickOff - ENTRIES_CLOSE_MS),
    matchMode: 0,
    remark: postponed ? '因场地积水延期，补赛时间另行通知' : undefined,
  }
  return { sectionType: 13, sectionName: '比赛信息', info, scoreRankList: tableOf(match, call) }
}

/** By the place on the team sheet. */
function positionOf({ sportType, competition: { playersPerSide } }: Match, place: number): string {
  // Places count from 0 and start over after five, so places 0 and 5 are both 控球后卫.
  if (sportType === Sport.basketball) return BASKETBALL_POSITIONS[place % BASKETBALL_POSITIONS.length]
  if (sportType !== Sport.football) return '无'
  const outfield = playersPerSide - 1
  // Place 0 keeps goal and the outfield is split into thirds. With eleven a side, outfield is 10:
  // places 1 to 4 give 后卫, 5 to 7 give 中场 and 8 to 10 give 前锋. Place 11 wraps round to 后卫, so
  // substitutes go through the same lines. It needs more than one player a side, as outfield is
  // the divisor.
  return place === 0 ? '守门员' : FOOTBALL_LINES[Math.floor((3 * ((place - 1) % outfield)) / outfield)]
}

/** Each side's players who are out. */
export function absencesOf(match: Match) {
  // Members without an absence yield an empty list and vanish, but they still count towards place,
  // so a position matches the full team sheet. The result has one list per side, in the order of
  // match.teams.
  return match.teams.map(({ members }) =>
    members.flatMap(({ absence, ...member }, place) =>
      absence ? { ...member, absence, position: positionOf(match, place) } : [],
    ),
  )
}

function absenceSection(match: Match) {
  const [homePlayers, awayPlayers] = absencesOf(match).map((side) =>
    side.map(({ player, absence }) => ({
      playerID: player.id,
      playerName: player.name,
      suspension: absence.reason,
      suspensionType: absence.type,
    })),
  )
  return { sectionType: 14, sectionName: '伤停信息', homePlayers, awayPlayers }
}

/** The teams of a friendly name their players only at the start. */
export const hasSquads = (match: Match) => !match.friendly || match.game.elapsed > 0

export function squadSections(match: Match, call: Call) {
  // Without a line-up the whole tab is empty, absences included.
  if (!hasSquads(match)) return []
  const starters = match.competition.playersPerSide
  // The order of the squad decides who starts: with five a side, places 0 to 4 get isStart 1 and
  // place 5 gets 0.
  const playerJson = (player: Participant, place: number) => ({
    playerID: player.id,
    playerName: player.name,
    playerNo: `${player.shirtNo}号`,
    photo: playerPhoto(call, player),
    posName: positionOf(match, place),
    isStart: place < starters ? 1 : 0,
  })
  const squads = match.game.squads.map((squad) => squad.map(playerJson))
  // Answers a list of one section or none, ready to be spread, so a heading without players on
  // either side is not sent. If only one side has players, the section stays and the other list is
  // empty.
  const section = (sectionName: string, isStart: number) => {
    const [homePlayers, awayPlayers] = squads.map((squad) => squad.filter((one) => one.isStart === isStart))
    return homePlayers.length + awayPlayers.length > 0
      ? [{ sectionType: 10, sectionName, homePlayers, awayPlayers }]
      : []
  }
  // The absences close the tab and are sent even when both of their lists are empty.
  return [...section('首发阵容', 1), ...section('替补阵容', 0), absenceSection(match)]
}

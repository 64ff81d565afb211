/*
 * Turns the sections of a basketball match's dynamic tab into score rows and models.
 * getBasketballDetailsDynamic picks the raw parts out of modeData, and the other exports parse
 * those parts, so a caller can first see what the reply contained. Team totals go both ways: they
 * are handed on raw and also merged at once into fullCount. No state is kept between calls, but
 * getScoreList writes into the row it is given.
 */
import type { ScoreCount } from '@/cache/match_web_socket_cache'
import { BkbStatus } from '@/common/match_status'
import {
  BkbBallOptimalModel,
  BkbPlayerCountModel,
  BkbTeamCountModel,
} from '@/models/match/bkb_details_dynamic_model'
import { BkbPlayerModel } from '@/models/match/bkb_player_model'
import { BkbTeamModel } from '@/models/match/bkb_team_model'
import type { FullStatCountModel } from '@/models/match/full_stat_count_model'
import type { MatchBase } from '@/models/match/match_base'
import { type Json, rawList } from '@/platform/model'
import { StringTool } from '@/utils/text/string_tool'
import { getFullCount } from '../push/basketball_full_count'
import { recordsOf, rowsOf, sectionOf, VIDEO_SECTION } from './sections'

const PERIOD_SCORES = 5
const BEST_PLAYERS = 6
const BOX_SCORE = 8
const TEAM_TOTALS = 18

/** A score row holds the side's name, four quarters, the first overtime and the total. */
export const SCORE_ROW_CELLS = 7
/**
 * Entry i is the first status at which cell i + 1 of a score row shows its number, so the order
 * must follow the columns. The overtime cell, index 5, opens at FinishField.
 */
const PERIOD_SHOWN_FROM = [
  BkbStatus.FirstSection,
  BkbStatus.SectionII,
  BkbStatus.SectionIII,
  BkbStatus.SectionIV,
  BkbStatus.FinishField,
]
const NOBODY = '暂无'

export function getBasketballDetailsDynamic(modeData: unknown, match: MatchBase) {
  // Read once for two uses. A section that the reply lacks stays undefined, while fullCount is a
  // list even then, so test teamCount to learn whether totals came.
  const teamCount = sectionOf(modeData, TEAM_TOTALS)
  return {
    video: sectionOf(modeData, VIDEO_SECTION),
    scoreCount: sectionOf(modeData, PERIOD_SCORES)?.sectionList,
    optimal: sectionOf(modeData, BEST_PLAYERS)?.sectionList,
    playerCount: sectionOf(modeData, BOX_SCORE),
    teamCount,
    fullCount: dealWithFullCountStatData(teamCount, match),
  }
}

/** Blanks the periods that have not begun, in place; all of them when the match was stopped. */
export function getScoreList(row: unknown[], status = 0): unknown[] {
  PERIOD_SHOWN_FROM.forEach((from, period) => {
    // The + 1 skips the name, and the total at index 6 is left alone. In status 4 the cells
    // A1234OT become A12---T.
    if (status < from || status >= BkbStatus.Break) row[period + 1] = '-'
  })
  return row
}

export function getBasketBallDetailsScore(rows: unknown, status: number | undefined): Required<ScoreCount> {
  const first = rowsOf(rows).at(0) ?? {}
  const side = (value: unknown) => {
    const row = rawList.read(value, first)
    // The copy keeps getScoreList's dashes out of the caller's data. A row of any other length, or
    // none, becomes seven dashes, since its columns could not be told apart.
    return row?.length === SCORE_ROW_CELLS ? getScoreList([...row], status) : Array(SCORE_ROW_CELLS).fill('-')
  }
  const overtimes = (value: unknown) => (Array.isArray(value) ? value : [])
  return {
    homeList: side(first.homeList),
    awayList: side(first.awayList),
    aScoreOT: overtimes(first.aScoreOT),
    bScoreOT: overtimes(first.bScoreOT),
  }
}

export function dealWithFullCountStatData(
  teamCount: Json | undefined,
  match: MatchBase,
): FullStatCountModel[] {
  // A side without totals adds no map, so getFullCount receives none, one or two.
  const side = (totals: unknown, home: boolean, paused?: unknown[], name?: string) =>
    totals ? [BkbPlayerModel.fromJson(totals).toTeamStatMap(home, paused, name)] : []
  const sides = [
    ...side(teamCount?.homeTeamStat, true, match.homePaused, match.homeTeamName),
    ...side(teamCount?.awayTeamStat, false, match.awayPaused, match.awayTeamName),
  ]
  return getFullCount(sides)
}

function _bestPlayer(entries?: unknown[]): BkbPlayerModel {
  // The first entry is the player's ID, so ['12'] gives playerID 12. An empty or absent list gives
  // the placeholder player.
  return BkbPlayerModel.of(
    entries?.length ? { playerID: StringTool.parseInt(entries[0]) } : { playerName: NOBODY, playerNo: '-' },
  )
}

function _nobodyBest(key: string): BkbBallOptimalModel {
  return BkbBallOptimalModel.of({
    key,
    home: 0,
    away: 0,
    homeList: [undefined, undefined, NOBODY],
    awayList: [undefined, undefined, NOBODY],
    homePlayer: _bestPlayer(),
    awayPlayer: _bestPlayer(),
  })
}

export function listBasketBallOptimal(rows: unknown): BkbBallOptimalModel[] {
  const optimal = recordsOf(BkbBallOptimalModel, rows)
  for (const row of optimal) {
    row.homePlayer = _bestPlayer(row.homeList)
    row.awayPlayer = _bestPlayer(row.awayList)
  }
  // Without rows the page still gets three categories, each with zeros and the placeholder on both
  // sides.
  return optimal.length > 0 ? optimal : ['得分', '助攻', '篮板'].map(_nobodyBest)
}

export function getBasketballPlayerCount(section: Json | undefined): BkbPlayerCountModel {
  return BkbPlayerCountModel.of({
    homePlayers: recordsOf(BkbPlayerModel, section?.homePlayers),
    awayPlayers: recordsOf(BkbPlayerModel, section?.awayPlayers),
  })
}

export function getBasketballTeamCount(section: Json | undefined): BkbTeamCountModel {
  // Missing totals stay undefined here and are not turned into zeros.
  const side = (totals: unknown) => (totals ? BkbTeamModel.fromJson(totals) : undefined)
  return BkbTeamCountModel.of({
    homeTeamStat: side(section?.homeTeamStat),
    awayTeamStat: side(section?.awayTeamStat),
  })
}

/*
 * Turns the data tab of a match into the one shape that the poster's layouts read. `loadSections`
 * finds the tab and requests its data, and `readSections` picks the reading by sport: football
 * gives goals and statistics, basketball gives scores, best players and box scores, and any other
 * sport is read as sets. Each result is laid over an empty one, so goals, statistics and box
 * scores are there even when a sport has none.
 */
import { MatchWebSocketCache, type ScoreCount } from '@/cache/match_web_socket_cache'
import { MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import type { BkbBallOptimalModel, BkbPlayerCountModel } from '@/models/match/bkb_details_dynamic_model'
import { BkbPlayerModel, TOTAL } from '@/models/match/bkb_player_model'
import { type FtbDynamicEventModel, FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import type { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import type { Json } from '@/platform/model'
import { RequestTool } from '@/request/request_tool'
import * as basketball from '@/service/match_details/basketball_sections'
import * as football from '@/service/match_details/football_sections'
import { rowsOf } from '@/service/match_details/sections'
import { getSetScores } from '@/service/match_details/set_sections'

const DATA_TAB = 2
const HOME = 1
const AWAY = 2
/**
 * Own goals belong to the list as well. The type admits undefined because an event may come
 * without a type, and `includes` would otherwise not accept it.
 */
const GOALS: (number | undefined)[] = [FtbEventType.goal, FtbEventType.penaltyGoal, FtbEventType.ownGoal]

/** What a poster shows of a match that has begun. What its sport doesn't have is empty. */
export interface PosterSections {
  /** Football: of each side. */
  goals: [home: FtbDynamicEventModel[], away: FtbDynamicEventModel[]]
  fullCount: FullStatCountModel[]
  /** By period, or by set. */
  scores?: ScoreCount
  optimal?: BkbBallOptimalModel[]
  players?: BkbPlayerCountModel
  /** Basketball: each side's box score, with its total. */
  boxScores: [home: BkbPlayerModel[], away: BkbPlayerModel[]]
}

/**
 * Any other state, a missing one too, counts as not begun and leads to a card instead of sections.
 */
export const hasBegun = ({ matchStatus }: MatDetailModel) =>
  matchStatus === MatStateType.playing || matchStatus === MatStateType.end

function _boxScore(match: MatDetailModel, players: unknown, totals: unknown): BkbPlayerModel[] {
  const lines = rowsOf(players)
  // The name is assigned after parsing, so it replaces whatever name the totals carry. Without
  // totals the side simply has no total line.
  const total = totals ? Object.assign(BkbPlayerModel.fromJson(totals), { playerName: TOTAL }) : undefined
  // Totals alone don't make a box score: without players the result is empty, and the poster
  // leaves that side out.
  return lines.length > 0 ? MatDetailModel.transModelWithList(match, lines, total) : []
}

export function readSections(modeData: unknown, match: MatDetailModel): PosterSections {
  // Made anew on each call, so no two results share these arrays.
  const none: PosterSections = { goals: [[], []], fullCount: [], boxScores: [[], []] }
  if (match.sportType === SportType.football) {
    const { sectionList, situation } = football.getFootballDetailsDynamic(modeData)
    const goals = football.listFootballDynamicEvent(situation).filter(({ type }) => GOALS.includes(type))
    // Home is 1 and away is 2 in `teamType`. A goal with neither value appears on no side.
    const of = (side: number) => goals.filter(({ teamType }) => teamType === side)
    return { ...none, goals: [of(HOME), of(AWAY)], fullCount: football.listFootballFullCount(sectionList) }
  }
  if (match.sportType === SportType.basketball) {
    const sections = basketball.getBasketballDetailsDynamic(modeData, match)
    const { playerCount, teamCount, fullCount, scoreCount } = sections
    // Pairs the players of a side with the totals of the same side. Either may be missing, and
    // `_boxScore` deals with both cases.
    const side = (players: keyof Json, totals: keyof Json) =>
      _boxScore(match, playerCount?.[players], teamCount?.[totals])
    return {
      ...none,
      fullCount,
      scores: rowsOf(scoreCount).length
        ? basketball.getBasketBallDetailsScore(scoreCount, match.status)
        : undefined,
      optimal: basketball.listBasketBallOptimal(sections.optimal),
      players: basketball.getBasketballPlayerCount(playerCount),
      boxScores: [side('homePlayers', 'homeTeamStat'), side('awayPlayers', 'awayTeamStat')],
    }
  }
  // The record may be from before the first set.
  const { quarter } = MatchWebSocketCache.find(match)?.matchInfo ?? match
  // The fallback is to the whole record and not to its quarter: once the cache has the match, the
  // cached quarter counts, whatever it is.
  return { ...none, scores: getSetScores(modeData, quarter) }
}

/** All of it is empty when the match has no data. */
export async function loadSections(match: MatDetailModel): Promise<PosterSections> {
  const { matchID, sportType, tabs } = match
  // When several tabs have this type, the last one is taken. Without one no request is sent.
  const tab = tabs?.findLast(({ tabType }) => tabType === DATA_TAB)
  const data =
    tab && (await new RequestTool().matchDetails.matchDetail({ matchID, sportType, tabID: tab.tabID }))
  // Missing data still goes through the reading for its sport, so callers get the full shape and
  // needn't check for undefined.
  return readSections(data?.modeData, match)
}

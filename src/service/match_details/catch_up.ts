import { MatchWebSocketCache, type ScoreCount } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { BkbDetailsDynamicModel } from '@/models/match/bkb_details_dynamic_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatchBase } from '@/models/match/match_base'
import { Provider } from '@/platform/notifier'
import {
  BkbMatStatModelNoti,
  FtbMatchEventPushModelNoti,
  FtbMatchStatPushModelNoti,
} from '@/provider/match_stat_notis'
import { RequestTool } from '@/request/request_tool'
import { markFinalWhistle } from '../push/score_push'
import * as basketball from './basketball_sections'
import * as football from './football_sections'
import { rowsOf } from './sections'
import { getSetScores } from './set_sections'
import { MatchTabType } from './tab_type'

/** What the entry held when the request left. A part that differs now was pushed since, and is newer. */
type Held = Pick<
  MatchWebSocketCache,
  'ftbEventList' | 'ftbStatList' | 'bkbStat' | 'bkbPlayingTimes' | 'scoreCount'
>

function _storeFootball(entry: MatchWebSocketCache, held: Held, modeData: unknown): void {
  const { matchID } = entry.matchInfo
  const { situation, sectionList } = football.getFootballDetailsDynamic(modeData)
  if (entry.ftbEventList === held.ftbEventList) {
    Provider.of(FtbMatchEventPushModelNoti).updateMatchEvent(
      football.listFootballDynamicEvent(situation),
      matchID,
    )
    markFinalWhistle(entry.matchInfo)
  }
  if (entry.ftbStatList === held.ftbStatList) {
    Provider.of(FtbMatchStatPushModelNoti).updateMatchStat(
      football.listFootballFullCount(sectionList),
      matchID,
    )
  }
}

/** The cache keeps the table as pushes carry it: the total first, and no name. */
function _asPushed(rows: unknown): ScoreCount | undefined {
  const { homeList, awayList, aScoreOT, bScoreOT } = rowsOf(rows).at(0) ?? {}
  const cells = (value: unknown) => (Array.isArray(value) ? value : [])
  const [home, away] = [cells(homeList), cells(awayList)]
  if ([home, away].some((row) => row.length !== basketball.SCORE_ROW_CELLS)) return undefined
  return {
    homeList: [home.at(-1), ...home.slice(1, -1)],
    awayList: [away.at(-1), ...away.slice(1, -1)],
    aScoreOT: cells(aScoreOT),
    bScoreOT: cells(bScoreOT),
  }
}

/** What the reply lacks stays as it was. */
function _storeBasketball(entry: MatchWebSocketCache, held: Held, modeData: unknown): void {
  const sections = basketball.getBasketballDetailsDynamic(modeData, entry.matchInfo)
  if (sections.scoreCount && entry.scoreCount === held.scoreCount)
    entry.scoreCount = _asPushed(sections.scoreCount)
  // The box score has minutes of its own, which are newer than an earlier push.
  if (sections.playerCount && entry.bkbPlayingTimes === held.bkbPlayingTimes)
    entry.bkbPlayingTimes = undefined
  if (entry.bkbStat === held.bkbStat) {
    const stat = BkbDetailsDynamicModel.of(held.bkbStat)
    if (sections.optimal) stat.optimal = basketball.listBasketBallOptimal(sections.optimal)
    if (sections.playerCount) {
      stat.playerCount = basketball.getBasketballPlayerCount(sections.playerCount)
      stat.teamCount = basketball.getBasketballTeamCount(sections.teamCount)
    }
    if (sections.teamCount) stat.fullCount = sections.fullCount
    Provider.of(BkbMatStatModelNoti).updateMatchStat(stat, entry.matchInfo.matchID)
  } else entry.notifyListeners()
}

function _storeSets(entry: MatchWebSocketCache, held: Held, modeData: unknown): void {
  const scores = getSetScores(modeData, entry.matchInfo.quarter)
  if (!scores || entry.scoreCount !== held.scoreCount) return
  entry.scoreCount = scores
  entry.notifyListeners()
}

const STORES = new Map<number | undefined, typeof _storeSets>([
  [SportType.football, _storeFootball],
  [SportType.basketball, _storeBasketball],
])

/** The dynamic tab's reply. Its sections also go into the match's entry, except where a push has overtaken it. */
export async function loadSections(
  { matchID, sportType }: MatchBase,
  tabID: string | undefined,
  inBackground: boolean,
) {
  const entry = MatchWebSocketCache.find({ matchID, sportType })
  const held: Held = { ...entry }
  const data = await new RequestTool().matchDetails.matchDetail(
    { matchID, sportType, tabID },
    { inBackground },
  )
  try {
    if (entry && data?.modeData) (STORES.get(sportType) ?? _storeSets)(entry, held, data.modeData)
  } catch (error) {
    console.warn('Could not store the sections', error)
  }
  return data
}

/** Puts the events and statistics that were pushed while the socket was down into the match's entry. */
export async function catchUp(detail: MatDetailModel): Promise<void> {
  const tab = detail.tabs?.find(({ tabType }) => tabType === MatchTabType.dynamic)
  if (tab && MatchWebSocketCache.find(detail)) await loadSections(detail, tab.tabID, true)
}

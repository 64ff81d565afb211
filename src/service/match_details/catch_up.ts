import { MatchWebSocketCache, type ScoreCount } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { BkbDetailsDynamicModel } from '@/models/match/bkb_details_dynamic_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { Provider } from '@/platform/notifier'
import {
  BkbMatStatModelNoti,
  FtbMatchEventPushModelNoti,
  FtbMatchStatPushModelNoti,
} from '@/provider/match_stat_notis'
import { RequestTool } from '@/request/request_tool'
import { SportTool } from '@/utils/sport/sport_tool'
import { markFinalWhistle } from '../push/score_push'
import * as basketball from './basketball_sections'
import * as football from './football_sections'
import { rowsOf } from './sections'
import { MatchTabType } from './tab_type'

/** What the entry held when the request left. A part that differs now was pushed since, and is newer. */
type Held = Pick<MatchWebSocketCache, 'ftbEventList' | 'ftbStatList' | 'bkbStat' | 'scoreCount'>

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

function _storeBasketball(entry: MatchWebSocketCache, held: Held, modeData: unknown): void {
  const sections = basketball.getBasketballDetailsDynamic(modeData, entry.matchInfo)
  if (entry.scoreCount === held.scoreCount) entry.scoreCount = _asPushed(sections.scoreCount)
  if (entry.bkbStat === held.bkbStat) {
    const stat = BkbDetailsDynamicModel.of({
      optimal: basketball.listBasketBallOptimal(sections.optimal),
      playerCount: basketball.getBasketballPlayerCount(sections.playerCount),
      teamCount: basketball.getBasketballTeamCount(sections.teamCount),
      fullCount: sections.fullCount,
    })
    Provider.of(BkbMatStatModelNoti).updateMatchStat(stat, entry.matchInfo.matchID)
  } else entry.notifyListeners()
}

/** Puts the events and statistics that were pushed while the socket was down into the match's entry. */
export async function catchUp({ matchID, sportType, tabs }: MatDetailModel): Promise<void> {
  const entry = MatchWebSocketCache.find(matchID, sportType)
  const tab = tabs?.find(({ tabType }) => tabType === MatchTabType.dynamic)
  if (!entry || !tab || !SportTool.isFootOrBasket(sportType)) return
  const held: Held = { ...entry }
  const data = await new RequestTool().matchDetails.matchDetail(matchID, sportType, tab.tabId)
  const store = sportType === SportType.football ? _storeFootball : _storeBasketball
  if (data) store(entry, held, data.modeData)
}

/*
 * Takes what the socket pushes about a football match, its statistics and its events, to the
 * notifiers that hold them. Each handler reads one field of the payload, turns it into rows with
 * the parsers of the match details, and hands them over under the match's id. Events also need the
 * match in the cache, since its state and score close the timeline.
 */
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import type { Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { FtbMatchEventPushModelNoti, FtbMatchStatPushModelNoti } from '@/provider/match_stat_notis'
import { listFootballDynamicEvent, listFootballFullCount } from '../match_details/football_sections'
import { markFinalWhistle } from './score_push'

export function updateFootballMatchStat(matchID: number, { fbMatchStats }: Json): void {
  if (fbMatchStats == null) return
  Provider.of(FtbMatchStatPushModelNoti).updateMatchStat(listFootballFullCount(fbMatchStats), matchID)
}

export function updateFootballEventData(matchID: number, { fbEventDatas }: Json): void {
  const events = listFootballDynamicEvent(fbEventDatas)
  const entry = MatchWebSocketCache.find({ matchID, sportType: SportType.football })
  // A push without events leaves the timeline as it is; emptying it is left to a score push for a
  // match that has not begun.
  if (!entry || events.length === 0) return
  Provider.of(FtbMatchEventPushModelNoti).updateMatchEvent(events, matchID)
  // The server's list never has the whistle, and may come after the score that ended the match.
  markFinalWhistle(entry.matchInfo)
}

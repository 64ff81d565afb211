// What the card and the poster share.
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import { BkbPlayerModel } from '@/models/match/bkb_player_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { RequestConstUrl } from '@/request/request_const_url'
import type { PlayerDataPageRouter } from '@/routes/entity/match_routers'

/**
 * Both numbers go unchanged into each share event built below, with the match ID as its parameter.
 */
const SHARE_EVENT = 69
const PLAYER_DATA_SHARE = 8

export interface PlayerDataProps {
  args: PlayerDataPageRouter
}

/** The line and the score as they stand now. Pushes may have come since the player was tapped. */
export function liveLine({ player, match, isHomeTeam = true }: PlayerDataPageRouter) {
  // The match the route carries is the search key. With no cache entry, the route's own player and
  // match are returned.
  const entry = MatchWebSocketCache.find(match)
  const side = entry?.bkbStat?.playerCount?.[isHomeTeam ? 'homePlayers' : 'awayPlayers']
  // Without the undefined check, a player who has no ID would be paired with the first cached row
  // that has none either.
  const live = side?.find(({ playerID }) => playerID !== undefined && playerID === player?.playerID)
  // The photo always comes from the route's player, even when the rest of the line is taken from
  // the cached row.
  return {
    player: live ? BkbPlayerModel.of({ ...live, photo: player?.photo }) : player,
    match: entry?.matchInfo.toMatchDetails() ?? match,
  }
}

export const teamNameOf = (match: MatDetailModel | undefined, isHomeTeam = true) =>
  isHomeTeam ? match?.homeTeamName : match?.awayTeamName

/**
 * A missing match still gives a URL, with both parameters left blank instead of reading
 * "undefined".
 */
export const matchPageUrl = (match: MatDetailModel | undefined) =>
  `${RequestConstUrl.getMatchShareUrl()}?MatchId=${match?.matchID ?? ''}&sportType=${match?.sportType ?? ''}`

export const shareEventOf = (match: MatDetailModel | undefined) =>
  new UserShareEventModel(SHARE_EVENT, PLAYER_DATA_SHARE, { paramID: match?.matchID })

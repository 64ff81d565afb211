import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import {
  type BkbBallOptimalModel,
  BkbDetailsDynamicModel,
  BkbPlayerCountModel,
} from '@/models/match/bkb_details_dynamic_model'
import { BkbPlayerModel } from '@/models/match/bkb_player_model'

/** A push that came before the first reply had no photos to keep. */
function _withPhotos(players?: BkbPlayerModel[], loaded?: BkbPlayerModel[]) {
  return players?.map((player) => {
    const photo = player.photo || loaded?.find(({ playerID }) => playerID === player.playerID)?.photo
    return !photo || photo === player.photo ? player : BkbPlayerModel.of({ ...player, photo })
  })
}

/** The statistics as pushes have left them; the loaded ones where the match's entry has none. */
export function liveStat(
  matchID: number | undefined,
  loaded: BkbDetailsDynamicModel,
): BkbDetailsDynamicModel {
  const live = MatchWebSocketCache.find({ matchID, sportType: SportType.basketball })?.bkbStat
  const players = live?.playerCount
  return BkbDetailsDynamicModel.of({
    optimal: live?.optimal?.length ? live.optimal : loaded.optimal,
    teamCount: live?.teamCount ?? loaded.teamCount,
    fullCount: live?.fullCount ?? loaded.fullCount,
    playerCount: players
      ? BkbPlayerCountModel.of({
          homePlayers: _withPhotos(players.homePlayers, loaded.playerCount?.homePlayers),
          awayPlayers: _withPhotos(players.awayPlayers, loaded.playerCount?.awayPlayers),
        })
      : loaded.playerCount,
  })
}

/** The leader's line in the box score, if it has one. */
export function leaderOf(
  row: BkbBallOptimalModel,
  isHome: boolean,
  players: BkbPlayerCountModel | undefined,
) {
  const id = (isHome ? row.homeList : row.awayList)?.[0]
  const side = isHome ? players?.homePlayers : players?.awayPlayers
  return id == null ? undefined : side?.find(({ playerID }) => String(playerID) === String(id))
}

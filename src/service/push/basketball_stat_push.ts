/*
 * Merges a basketball push into the statistics already held for the match. The earlier statistics
 * are looked up in the match cache, the parts that the push brings are rebuilt with their help,
 * and the result goes to the notifier under the match ID. Photos and some best-player entries are
 * carried over from the earlier state, so that has to be read before the update. Playing times
 * take a separate path to a notifier of their own.
 */
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import {
  BkbBallOptimalModel,
  BkbDetailsDynamicModel,
  BkbPlayerCountModel,
  BkbTeamCountModel,
} from '@/models/match/bkb_details_dynamic_model'
import { BkbPlayerModel, BkbPlayingTimeModel } from '@/models/match/bkb_player_model'
import { BkbTeamModel, PushBkbTeamModel } from '@/models/match/bkb_team_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { bool, type Json, list, map, rawList, records } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { BkbMatStatModelNoti, BkbPlayingTimeModelNoti } from '@/provider/match_stat_notis'
import { getFullCount } from './basketball_full_count'
import { applyPush } from './score_push'

/**
 * A missing list and an empty one both come out as [], so a caller that must tell them apart looks
 * at the raw field.
 */
const _rowsOf = (data: Json, key: string) => list(map).read(data[key], data) ?? []
/**
 * A row without a home flag counts as away.
 */
const _ofSide = (rows: Json[], home: boolean) =>
  rows.filter((row) => (bool.read(row.home, row) ?? false) === home)
/**
 * Anything but plain digits counts as 0, which keeps NaN out of the sort and puts such players
 * first.
 */
const _shirtNumber = ({ playerNo = '' }: BkbPlayerModel) => (/^\d+$/.test(playerNo) ? Number(playerNo) : 0)

/** Pushes carry no photos, so those of the box score before are kept. */
function _setPlayerPhoto(player: BkbPlayerModel, before: BkbPlayerModel[] = []): void {
  // Two earlier players with the same ID leave open whose photo it is, so neither is used. A photo
  // in the push itself wins.
  const known = before.filter((each) => each.playerID === player.playerID)
  if (known.length === 1 && known[0].photo) player.photo ||= known[0].photo
}

function _getPlayerStats(rows: Json[], before: BkbPlayerCountModel | undefined): BkbPlayerCountModel {
  const side = (home: boolean) => {
    const players = _ofSide(rows, home).map((row) => BkbPlayerModel.fromJson(row))
    for (const player of players) _setPlayerPhoto(player, home ? before?.homePlayers : before?.awayPlayers)
    return players.sort((a, b) => _shirtNumber(a) - _shirtNumber(b))
  }
  return BkbPlayerCountModel.of({ homePlayers: side(true), awayPlayers: side(false) })
}

function _getTeamStats(rows: Json[]): BkbTeamCountModel {
  const side = (home: boolean) => {
    const row = _ofSide(rows, home).at(-1)
    return row ? PushBkbTeamModel.fromJson(row).copyTo() : new BkbTeamModel()
  }
  return BkbTeamCountModel.of({ homeTeamStat: side(true), awayTeamStat: side(false) })
}

function _keepSecondEntry(best: unknown[] = [], before: unknown[] = []): void {
  // Changes the new list in place: ['1', 'new', 'n'] after ['1', 'old', 'n'] keeps 'old', while
  // the two entries of ['2', 'new'] stay as pushed.
  if (best.length > 2 && before.length > 2) best[1] = before[1]
}

function _getBasketBallOptimal(rows: Json[], before: BkbBallOptimalModel[] = []): BkbBallOptimalModel[] {
  const optimal = rows.map((row) => BkbBallOptimalModel.fromJson(row))
  for (const row of optimal) {
    const known = before.findLast((each) => each.key === row.key)
    _keepSecondEntry(row.homeList, known?.homeList)
    _keepSecondEntry(row.awayList, known?.awayList)
  }
  return optimal.sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0))
}

/** The lists show them. */
function _tellTimeOuts(matchID: number, teams: Json[]): void {
  if (!MatchWebSocketCache.find({ matchID, sportType: SportType.basketball })) return
  const [homePaused, awayPaused] = [true, false].map((home) => {
    const row = _ofSide(teams, home).at(-1)
    return row && rawList.read(row.paused, row)
  })
  applyPush(MatInfoDataModel.of({ matchID, sportType: SportType.basketball, homePaused, awayPaused }))
}

/** A part that the push leaves out stays as it was, but old totals would not add up with new players. */
export function updateBasketballStat(matchID: number, data: Json): void {
  const players = _rowsOf(data, 'playerStats')
  const teams = _rowsOf(data, 'teamStats')
  // A push with nothing but theBest ends here too, so the best lists change only along with player
  // or team rows.
  if (players.length === 0 && teams.length === 0) return

  const before = MatchWebSocketCache.find({ matchID, sportType: SportType.basketball })?.bkbStat
  const stat = BkbDetailsDynamicModel.of(before)
  // The raw field decides: an empty playerStats beside team rows clears the players, a missing one
  // keeps them.
  if (data.playerStats) stat.playerCount = _getPlayerStats(players, before?.playerCount)
  if (data.theBest) stat.optimal = _getBasketBallOptimal(_rowsOf(data, 'theBest'), before?.optimal)
  // Has no check of its own, so a push of players alone sets both totals back to blank models.
  stat.teamCount = _getTeamStats(teams)
  if (data.teamStats) stat.fullCount = getFullCount(teams)
  _tellTimeOuts(matchID, teams)
  Provider.of(BkbMatStatModelNoti).updateMatchStat(stat, matchID)
}

export function updateBasketballPlayingTime(matchID: number, data: Json): void {
  const rows = records(() => BkbPlayingTimeModel).read(data.playerStats, data)
  Provider.of(BkbPlayingTimeModelNoti).updateMatchStat(rows, matchID)
}

/*
 * Builds the common record of a match from its own state, its game and what depends on the call,
 * such as logos, streaming and follows. It is worked out anew on each call, so it shows the state
 * of that moment. The parts are merged in order: fields of the competition, and last those of
 * game.recordFields(), replace earlier ones of the same name.
 */
import type { Call } from '../../core/call.ts'
import { fieldName } from '../../world/courts.ts'
import { timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import { kitsOf, type Match } from '../../world/matches.ts'
import { placeOf } from '../../world/places.ts'
import { competitionJson } from '../competitions/competitions.ts'
import { follows } from '../follows/follows.ts'
import { isStreamed } from '../live/on_air.ts'
import { teamLogo } from '../teams/team_json.ts'

/** The match record of lists; the match page's record adds to it. */
export function matchJson(call: Call, match: Match) {
  // The arrangement may be absent; the stadium is then named after the field.
  const { competition, game, arrangement } = match
  const [homeClothesColor, awayClothesColor] = kitsOf(match)
  const [home, away] = match.teams
  const { city, cityId } = placeOf(match.field.court.districtId)
  // A postponed match takes its status from postponedStatus, whatever game.status says.
  // challengeMatchNum counts from 1, so the match at index 2 of its series gets 3, and it stays
  // undefined outside a series.
  return {
    id: match.id,
    matchID: match.id,
    date: timeText(match.kickOff),
    status: match.postponed ? game.postponedStatus : game.status,
    roundName: match.round.name,
    stadiumName: arrangement?.stadium ?? fieldName(match.field),
    hotCount: match.hotCount,
    isOnline: isStreamed(call, match),
    isHaveRecord: game.finished,
    isHaveCollectVideo: game.finished,

    homeTeamID: home.id,
    homeTeamName: home.name,
    homeTeamPhoto: teamLogo(call, home),
    homeClothesColor,
    homeScoreAll: game.score[0],
    awayTeamID: away.id,
    awayTeamName: away.name,
    awayTeamPhoto: teamLogo(call, away),
    awayClothesColor,
    awayScoreAll: game.score[1],

    ...(match.friendly
      ? { sportType: match.sportType, competitionName: arrangement?.title }
      : competitionJson(call, competition)),
    matchRules: competition.playersPerSide,
    city,
    cityID: cityId,

    isChallengeMatch: match.challengeId !== undefined,
    challengeMatchID: match.challengeId,
    challengeMatchNum: match.challengeId && call.world.matches.series(match.challengeId).indexOf(match) + 1,
    isFavorite: follows(call, FavoriteType.match, match.id),
    isCompetitionFavorite: follows(call, FavoriteType.competition, competition.id),
    ...game.recordFields(),
  }
}

import type { Call } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { timeText } from '../../world/dates.ts'
import type { Match } from '../../world/matches.ts'
import { FavoriteType, follows } from '../follows/follows.ts'

/** The match record of lists; the match page's record adds to it. */
export function matchJson(call: Call, match: Match) {
  const { competition, game } = match
  const [home, away] = match.teams
  return {
    id: match.id,
    matchID: match.id,
    sportType: match.sportType,
    date: timeText(match.kickOff),
    status: match.postponed ? game.postponedStatus : game.status,
    roundName: match.roundName,
    stadiumName: competition.stadium,
    hotCount: match.hotCount,

    homeTeamID: home.id,
    homeTeamName: home.name,
    homeTeamPhoto: pictureUrl(call.origin, 'team', home.name),
    homeClothesColor: home.kit,
    homeScoreAll: game.score[0],
    awayTeamID: away.id,
    awayTeamName: away.name,
    awayTeamPhoto: pictureUrl(call.origin, 'team', away.name),
    awayClothesColor: away.kit,
    awayScoreAll: game.score[1],

    competitionID: competition.id,
    seasonID: competition.id * 10 + 1,
    competitionName: competition.name,
    competitionLogo: pictureUrl(call.origin, 'competition', competition.name),
    competitionRules: competition.playersPerSide,
    matchRules: competition.playersPerSide,
    city: '杭州',
    cityID: 330100,

    isChallengeMatch: match.challengeId !== undefined,
    challengeMatchID: match.challengeId,
    challengeMatchNum: match.challengeId && call.world.matches.series(match.challengeId).indexOf(match) + 1,
    isFavorite: follows(call, FavoriteType.match, match.id),
    isCompetitionFavorite: follows(call, FavoriteType.competition, competition.id),
    ...game.recordFields(),
  }
}

/*
 * Packs a match's identity, competition, date and teams into route arguments and opens the squad
 * poster with them. The share address is put together here, and `getArenaParam` is appended
 * directly after the sport, so it has to bring its own separator.
 */
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { RequestConstUrl } from '@/request/request_const_url'
import { MatchSquadQrCodeRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'

export function squadPosterArgs(match: MatDetailModel): MatchSquadQrCodeRouter {
  const { matchID, sportType, competitionName, competitionLogo, date } = match
  const { homeTeamPhoto, homeTeamName, awayTeamPhoto, awayTeamName } = match
  return MatchSquadQrCodeRouter.of({
    shareUrl: `${RequestConstUrl.getMatchShareUrl()}?MatchId=${matchID}&sportType=${sportType}${match.getArenaParam()}`,
    ...{ matchID, sportType, competitionName, competitionLogo, date },
    ...{ homeTeamPhoto, homeTeamName, awayTeamPhoto, awayTeamName },
  })
}

export const openSquadPoster = (match: MatDetailModel) => G.pushNamed('/matSquadQr', squadPosterArgs(match))

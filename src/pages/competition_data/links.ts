/*
 * Opens the page of a team or player, handing over the competition it was reached from. Both
 * functions do nothing without an ID, so callers can pass rows as they come.
 */
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

/**
 * Just three fields, so the arguments of different routes can be passed as they are.
 */
type Competition = Pick<CompPageRouter, 'sportType' | 'competitionID' | 'seasonID'>

/** A team's page, as the team plays in this competition. */
export function openTeam(
  { sportType, competitionID, seasonID }: Competition,
  { teamID, teamName, teamLogo }: Pick<TeamDetailsPageRouter, 'teamID' | 'teamName' | 'teamLogo'>,
): void {
  // An ID of 0 counts as missing too.
  if (!teamID) return
  // The page is told it comes from a competition only when a season is known; a competition ID
  // alone is not enough.
  const within = { competitionID, seasonID, fromCompetition: seasonID !== undefined }
  G.pushNamed(
    '/teamDetailsV2',
    TeamDetailsPageRouter.of({ sportType, teamID, teamName, teamLogo, ...within }),
  )
}

export function openPlayer({ sportType, competitionID, seasonID }: Competition, playerID?: number): void {
  if (!playerID) return
  G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID, competitionID, seasonID }))
}

/*
 * Gives the short form in which other records refer to a competition, and finds the one that a
 * call means by its id and sport type. The showcase entries put two seeded competitions in that
 * form.
 */
import type { Call, Handlers } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Competition } from '../../world/competitions.ts'

/** How other records name a competition. */
export function competitionJson(call: Call, competition: Competition) {
  // seasonJson spreads this record into its own, so a change here also reaches the list rows, the
  // detail and the information record.
  return {
    competitionID: competition.id,
    seasonID: competition.seasonId,
    sportType: competition.sportType,
    competitionName: competition.name,
    competitionLogo: pictureUrl(call.origin, 'competition', competition.name),
    competitionRules: competition.playersPerSide,
  }
}

/** The competition that the call names. */
export const namedCompetition = (call: Call) =>
  call.world.competitions.require(call.int('CompetitionID'), call.int('SportType'))

export const showcase: Handlers = {
  competition: (call) => competitionJson(call, call.world.competitions.seeded.league),
  cup: (call) => competitionJson(call, call.world.competitions.seeded.cup),
}

/*
 * Answers the leaders, coaches and players of both teams in one match, after the password of its
 * competition has been checked. The player lists stay empty while hasSquads is false, but the
 * leaders and coaches are sent all the same.
 */
import type { Handlers } from '../../core/call.ts'
import { factsOf } from '../../world/teams.ts'
import { hasSquads } from './match_sections.ts'

export const handlers: Handlers = {
  /** For the poster of the line-ups. */
  MatchMembers(call) {
    const match = call.world.matches.require(call.int('matchID'), call.int('sportType'))
    call.requirePassword(match.competition.password)
    const [home, away] = match.teams.map(factsOf)
    const [homePlayers, awayPlayers] = match.game.squads.map((squad) =>
      hasSquads(match)
        ? squad.map(({ name, shirtNo }) => ({ playerName: name, playerNo: String(shirtNo) }))
        : [],
    )
    return {
      teamMembers: {
        homeLeaderName: home.teamLeader,
        homeCoach: home.coachName,
        homePlayers,
        awayLeaderName: away.teamLeader,
        awayCoach: away.coachName,
        awayPlayers,
      },
    }
  },
}

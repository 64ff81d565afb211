/*
 * Reads and saves a team's line-ups and its default rule. Each line-up is stored under the number
 * of people and the rule together, so one team can have several. Anyone who names the team can
 * read, while both saving handlers go through managedTeam first.
 */
import { type Call, type Handlers, isJson, Params, Refusal } from '../../core/call.ts'
import { type LineUpKey, lineUpOf, type Placing, saveLineUp } from '../../world/lineups.ts'
import { factsOf, type Team } from '../../world/teams.ts'
import { playerPhoto } from '../players/player_json.ts'
import { managedTeam } from './my_teams.ts'

const keyOf = (call: Call): LineUpKey => ({
  people: call.requireInt('MatchesPeople'),
  rule: call.requireText('MatchesPeopleRule'),
})

/**
 * No coordinate is allowed and stays undefined. Otherwise it must be a number from 0 to 1, ends
 * included: 0.5 passes, 1.2 is refused. The negated range also catches NaN.
 */
function fraction(value: unknown): number | undefined {
  if (value === null || value === undefined) return undefined
  if (typeof value !== 'number' || !(value >= 0 && value <= 1)) throw new Refusal('球员位置超出球场')
  return value
}

function placingOf(team: Team, value: unknown): Placing {
  // Anything but an object becomes an empty body, so it fails at the required playerID.
  const sent = new Params(isJson(value) ? value : {})
  const playerId = sent.requireInt('playerID')
  if (!team.members.some(({ player }) => player.id === playerId)) throw new Refusal('球员不在球队中')
  const { posX, posY } = sent.body
  return { playerId, position: sent.requireText('position'), posX: fraction(posX), posY: fraction(posY) }
}

export const handlers: Handlers = {
  /** Everyone in the team; those in the saved line-up with their place. */
  TeamLineUp(call) {
    const team = call.world.teams.require(call.int('teamID'), call.int('sportType'))
    const key = keyOf(call)
    const placings = new Map(lineUpOf(call.world, team, key).map((placing) => [placing.playerId, placing]))
    return {
      shirtNo: key.rule,
      lineUp: team.members.map(({ player, shirtNo, nickname }) => {
        // Members outside the saved line-up get no position or coordinates, and inTheField is
        // false.
        const { position, posX, posY } = placings.get(player.id) ?? {}
        return {
          playerID: player.id,
          shirtNo,
          playerName: nickname ?? player.name,
          photo: playerPhoto(call, player),
          inTheField: placings.has(player.id),
          position,
          posX,
          posY,
        }
      }),
    }
  },

  SaveTeamLineUp(call) {
    const team = managedTeam(call, 'teamID', 'sportType')
    // Every placing is checked before saveLineUp runs, so one bad entry leaves the saved line-up
    // as it was.
    const placings = call.list('lineUps').map((value) => placingOf(team, value))
    saveLineUp(call.world, team, keyOf(call), placings)
  },

  SaveTeamDefaultLineUpRule(call) {
    const facts = factsOf(managedTeam(call, 'teamID', 'sportType'))
    facts.matchRules = call.requireInt('MatchRules')
    facts.lineup = call.text('LineUp')
  },
}

import type { Handlers } from '../../core/call.ts'
import { teamJson } from '../teams/team_json.ts'
import { namedCompetition } from './competitions.ts'

export const handlers: Handlers = {
  CompTeamList: (call) =>
    namedCompetition(call)
      .teams.filter((team) => team.name.includes(call.text('keywords') ?? ''))
      .map((team) => teamJson(call, team)),
}

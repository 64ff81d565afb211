/*
 * Lists a competition's teams and handles entries, both of a whole team by its manager and of a
 * single player. Both ways in go through openCompetition, which demands the applying state. The
 * refusals come before the writes, so a refused call leaves the teams and entry lists as they
 * were.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { type Competition, CompetitionState } from '../../world/competitions.ts'
import { entryList, entryOf, mostPlayers, updateEntry } from '../../world/entries.ts'
import { placeOf } from '../../world/places.ts'
import { memberOf, type Team } from '../../world/teams.ts'
import { managedTeam } from '../teams/my_teams.ts'
import { teamJson } from '../teams/team_json.ts'
import { namedCompetition } from './competitions.ts'

/**
 * The competition is looked up with the team's own sport, so the caller must resolve the team
 * first.
 */
function openCompetition(call: Call, idKey: string, team: Team): Competition {
  const competition = call.world.competitions.require(call.requireInt(idKey), team.sportType)
  if (competition.state !== CompetitionState.applying) throw new Refusal('该赛事不在报名期')
  return competition
}

export const handlers: Handlers = {
  CompTeamList(call) {
    const competition = namedCompetition(call)
    // Without keywords the search text is empty, which every name includes, so the full list is
    // returned.
    return competition.teams
      .filter((team) => team.name.includes(call.text('keywords') ?? ''))
      .map((team) => {
        const playerSum = entryList(call.world, competition, team).length
        const cityName = team.districtId && placeOf(team.districtId).city
        return {
          ...teamJson(call, team),
          cityName,
          playerSum,
          isFullPlayer: playerSum >= mostPlayers(competition),
        }
      })
  },

  TeamPating(call) {
    const team = managedTeam(call, 'TeamID', 'sportType')
    const competition = openCompetition(call, 'CompId', team)
    if (entryOf(call.world, competition, team)) throw new Refusal('该球队已参赛')
    // The entry starts with an empty player list, which WebJoinEntryList then extends. The team
    // must also be pushed to competition.teams, since CompTeamList reads that.
    updateEntry(call.world, competition, team, { isTeamAccept: true, playerIds: [] })
    competition.teams.push(team)
  },

  /** The web app's player form. */
  WebJoinEntryList(call) {
    const { world } = call
    const { id } = call.requireUser()
    const team = world.teams.require(call.requireInt('teamID'), call.int('sportType'))
    const competition = openCompetition(call, 'competitionID', team)
    const player = world.players.ofUser(id, team.sportType)
    const listed = entryList(world, competition, team)
    const shirtNo = call.text('shirtNo')?.trim()
    if (!player) throw new Refusal('请先创建球员档案')
    // The lists of all the competition's teams are searched, so a player cannot be entered for two
    // of them.
    if (competition.teams.some((one) => entryList(world, competition, one).includes(player.id)))
      throw new Refusal('你已报名这项赛事')
    if (listed.length >= mostPlayers(competition)) throw new Refusal('该球队的名单已满')
    // A user from outside the team becomes a member by entering, which takes a shirt number that
    // no member wears. For an existing member the number sent is ignored.
    if (!memberOf(team, id)) {
      if (!shirtNo) throw new Refusal('请填写号码')
      if (team.members.some((member) => member.shirtNo === shirtNo)) throw new Refusal('该号码已有人使用')
      team.members.push({ player, shirtNo, role: 'player' })
    }
    updateEntry(world, competition, team, { playerIds: [...listed, player.id] })
  },
}

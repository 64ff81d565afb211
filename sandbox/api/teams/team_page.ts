/*
 * Serves what a team's page shows: its record with wins and losses, its competitions, its news,
 * and the two steps by which a player asks to join. Handlers first resolve the team from the call,
 * then filter the world's matches or competitions down to it. The lookups for the team, its
 * matches and its seasons are exported, as the schedule and the statistics start from the same
 * ones.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import type { Competition } from '../../world/competitions.ts'
import type { Match } from '../../world/matches.ts'
import { NoticeType } from '../../world/notices.ts'
import { resultsOf } from '../../world/standings.ts'
import { fileJoin, JoinKind } from '../../world/team_joins.ts'
import type { Team } from '../../world/teams.ts'
import { joinedCompetitionJson } from '../competitions/details.ts'
import { feedJson } from '../contents/contents.ts'
import { teamRecordJson } from './team_json.ts'

/**
 * Clients spell the key in two ways; TeamID wins when both are sent.
 */
export const namedTeam = (call: Call): Team =>
  call.world.teams.require(call.int('TeamID') ?? call.int('TeamId'), call.int('sportType'))

/** Within the competition that the call names, if it names one. */
export function matchesOf(call: Call, team: Team): Match[] {
  const competitionId = call.int('competitionID')
  // Teams are compared by identity, so the team must be the world's own object and not a copy. The
  // sort works on the array that filter made and leaves the world's order alone.
  return call.world.matches.all
    .filter(({ teams }) => teams.includes(team))
    .filter(({ competition }) => competitionId === undefined || competition.id === competitionId)
    .sort((a, b) => a.kickOff - b.kickOff)
}

/** Clients show a team's seasons by their years. */
export const seasonOf = ({ startsAt }: Competition) => new Date(startsAt).getFullYear()

/**
 * The sessionID is the year in which the competition starts, so one that runs from November 2024
 * to February 2025 belongs to 2024 throughout.
 */
function competitionsJson(call: Call, team: Team) {
  return call.world.competitions.all
    .filter(({ teams }) => teams.includes(team))
    .map((competition) => ({
      ...joinedCompetitionJson(call, competition),
      sessionID: seasonOf(competition),
    }))
}

function detailJson(call: Call, team: Team) {
  // A competitionID in the call narrows these figures as well. Draws are what remains: 10 results
  // with 6 wins and 3 losses leave 1.
  const results = resultsOf(team, matchesOf(call, team))
  const win = results.filter(({ scored, conceded }) => scored > conceded).length
  const lose = results.filter(({ scored, conceded }) => scored < conceded).length
  return {
    ...teamRecordJson(call, team),
    win,
    lose,
    flat: results.length - win - lose,
    total: results.length,
  }
}

export const handlers: Handlers = {
  TeamDetail(call) {
    const team = namedTeam(call)
    return { teamInfo: detailJson(call, team), competitions: competitionsJson(call, team) }
  },

  TeamInfo: (call) => detailJson(call, namedTeam(call)),
  TeamCompetitions: (call) => competitionsJson(call, namedTeam(call)),
  teamDetailNews: (call) => feedJson(call, call.world.contents.about(namedTeam(call))),

  TeamEntryCodeCheck(call) {
    call.requireUser()
    return call.text('entryCode') === namedTeam(call).entryCode
  },

  /** The web app's form for joining a team. */
  WebApplyToJoin(call) {
    const { id } = call.requireUser()
    const team = call.world.teams.require(call.requireInt('teamId'), call.int('sportType'))
    // Player profiles are kept by sport, so a user who has one for football still needs another to
    // join a basketball team.
    const player = call.world.players.ofUser(id, team.sportType)
    if (!player) throw new Refusal('请先创建球员档案')
    // The application is filed before the notice goes out, so that no manager hears of one that
    // failed to be filed.
    fileJoin(team, player, JoinKind.application, call.text('shirtNo')?.trim())
    // A team may have no manager. The application is then filed all the same and nobody is
    // notified.
    const manager = team.managerId && call.world.users.byId(team.managerId)
    const text = `${player.name}申请加入${team.name}，请在球队的成员列表中处理。`
    if (manager) call.world.notices.send(manager, NoticeType.audit, text)
  },
}

export const showcase: Handlers = {
  teams({ world }) {
    const { league, hoops, badminton, neighbours, empty } = world.teams.seeded
    const named = { football: league[0], basketball: hoops[0], badminton: badminton[0] }
    const others = { newcomer: neighbours[0], empty: empty[0] }
    // Every sample keeps its key and is cut down to the three fields that identify a team.
    return Object.fromEntries(
      Object.entries({ ...named, ...others }).map(([key, { id, sportType, name }]) => [
        key,
        { teamID: id, sportType, teamName: name },
      ]),
    )
  },
}

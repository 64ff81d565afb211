// The competitions that a team has entered.
import { type Call, Done, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { type Competition, CompetitionState } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import { entryList, entryOf, withdrawEntry } from '../../world/entries.ts'
import type { Team } from '../../world/teams.ts'
import { managedTeam } from './my_teams.ts'

const DAY_MS = 86_400_000

/**
 * An entry without a filedAt is dated 20 days before the competition starts, so one that starts on
 * 30 June shows 10 June. The two flags stay undefined when there is no entry.
 */
function entryJson(call: Call, competition: Competition, team: Team) {
  const { id, seasonId, sportType, state, name, startsAt } = competition
  const entry = entryOf(call.world, competition, team)
  return {
    teamID: team.id,
    competitionID: id,
    seasonID: seasonId,
    sportType,
    state,
    name,
    competitionLogo: pictureUrl(call.origin, 'competition', name),
    playerCount: entryList(call.world, competition, team).length,
    createDate: timeText(entry?.filedAt ?? startsAt - 20 * DAY_MS),
    isTeamAccept: entry?.isTeamAccept,
    isJoinMatch: entry?.isJoinMatch,
  }
}

export const handlers: Handlers = {
  TeamParticipatingCompetition(call) {
    const team = managedTeam(call, 'teamId', 'sportType')
    // Only competitions with an entry of this team get past the filter. The newest come first by
    // comparing createDate as text, which is right only as long as timeText puts the larger units
    // first.
    return call.world.competitions.all
      .filter((competition) => entryOf(call.world, competition, team))
      .map((competition) => entryJson(call, competition, team))
      .sort((a, b) => b.createDate.localeCompare(a.createDate))
  },

  TeamPatingCancel(call) {
    const team = managedTeam(call, 'teamId', 'sportType')
    // The sport comes from the team that was found, so the competition is looked up in the same
    // sport.
    const competition = call.world.competitions.require(call.requireInt('compId'), team.sportType)
    // Both refusals must come before withdrawEntry: a team that never entered has nothing to
    // withdraw, and outside the applying state the entry has to stay.
    if (!entryOf(call.world, competition, team)) throw new Refusal('球队未报名该赛事')
    if (competition.state !== CompetitionState.applying) throw new Refusal('报名已截止，不能取消')
    withdrawEntry(call.world, competition, team)
    return new Done('球队取消报名成功')
  },
}

export const showcase: Handlers = {
  enteredTeam({ world }) {
    const { id, sportType } = world.teams.seeded.cup[2]
    return { teamID: id, sportType }
  },
}

/*
 * Answers who a team has entered for one competition, as a staff list and a player list. The
 * handler finds the team, then the competition in that team's sport, then the entry that joins
 * them, and refuses when there is none. The entry's isJoinMatch feeds both lists: staff carry it
 * unchanged, while for players it can be overridden by their place in the list.
 */
import { type Call, type Handlers, type Json, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { type Competition, CompetitionState } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import { type Entry, entryList, entryOf } from '../../world/entries.ts'
import { areaName } from '../../world/places.ts'
import { detailsOf } from '../../world/players.ts'
import { factsOf, type Member, type Team } from '../../world/teams.ts'
import { playerPhoto } from '../players/player_json.ts'
import { teamLogo } from './team_json.ts'

const HOUR = 3_600_000

/** While a competition takes entries, the last two players of a passed team still wait or have been refused. */
function approvalOf({ state }: Competition, { isJoinMatch }: Entry, placeFromEnd: number) {
  // An entry that isn't passed gives its own value to all its players, and so does a passed one
  // once the competition has left the applying state.
  if (!isJoinMatch || state !== CompetitionState.applying) return isJoinMatch
  // With five players, the last (0 from the end) gets undefined and waits, the fourth (1 from the
  // end) gets false and is refused, and the first three get true.
  return placeFromEnd === 0 ? undefined : placeFromEnd > 1
}

function playersJson(call: Call, competition: Competition, entry: Entry, team: Team): Json[] {
  const ids = entryList(call.world, competition, team)
  // This keeps the order of the entry list and drops ids that are no longer among the team's
  // members. Places from the end are therefore counted in the shortened list, not in ids.
  const members = ids.flatMap((id) => team.members.find(({ player }) => player.id === id) ?? [])
  // Counting back from the earlier of now and the start keeps the times in the past and before the
  // competition. Players 0 to 2 get this time, and player 7 gets two hours more.
  const enteredBy = Math.min(Date.now(), competition.startsAt) - 50 * HOUR
  return members.map(({ player, shirtNo, nickname }: Member, at) => {
    // Only the first two parts of the area's name are shown, joined without the space. A player
    // with no areaId has no native place.
    const { age, height, weight, position, areaId } = detailsOf(player)
    return {
      isJoinMatch: approvalOf(competition, entry, members.length - 1 - at),
      photo: playerPhoto(call, player),
      playerId: player.id,
      playerName: nickname ?? player.name,
      shirtNo,
      teamId: team.id,
      position,
      age,
      height,
      weight,
      nativePlace: areaId && areaName(areaId).split(' ').slice(0, 2).join(''),
      // Entered by threes.
      participatingTime: timeText(enteredBy + Math.floor(at / 3) * HOUR),
    }
  })
}

function staffJson(call: Call, { isJoinMatch }: Entry, team: Team): Json[] {
  const { teamLeader, coachName } = factsOf(team)
  const staff = [
    { shirtNo: '领队', playerName: teamLeader },
    { shirtNo: '教练', playerName: coachName },
  ]
  // The role's title travels in shirtNo, since staff wear no number. A role that nobody fills is
  // left out instead of being sent with an empty name.
  return staff.flatMap(({ shirtNo, playerName }) =>
    playerName
      ? { shirtNo, playerName, isJoinMatch, photo: pictureUrl(call.origin, 'avatar', playerName) }
      : [],
  )
}

export const handlers: Handlers = {
  CompTeamPlayerParticipating(call) {
    const team = call.world.teams.require(call.int('TeamID'), call.int('sportType'))
    const competition = call.world.competitions.require(call.int('competitionID'), team.sportType)
    const entry = entryOf(call.world, competition, team)
    if (!entry) throw new Refusal('该球队没有参加这项赛事')
    return {
      teamManager: staffJson(call, entry, team),
      teamPlayers: playersJson(call, competition, entry, team),
    }
  },
}

export const showcase: Handlers = {
  /** Some of its players wait to be let in, and one was refused. */
  roster(call) {
    const { applying } = call.world.competitions.seeded
    const team = call.world.teams.seeded.friendlies[0]
    return {
      sportType: team.sportType,
      teamID: team.id,
      teamName: team.name,
      teamLogo: teamLogo(call, team),
      competitionID: applying.id,
      competitionName: applying.name,
      seasonID: applying.seasonId,
    }
  },
}

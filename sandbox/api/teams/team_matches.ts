// The friendlies that teams arrange among themselves.
import { type Call, type Handlers, OwnEnvelope, Refusal } from '../../core/call.ts'
import { friendlyFixture } from '../../world/fixtures.ts'
import type { Fixture } from '../../world/matches.ts'
import type { Team } from '../../world/teams.ts'
import { matchJson } from '../matches/match_json.ts'
import { managedFriendly, managedTeam } from './my_teams.ts'

const KITS = 17

/**
 * With an id, the typed name must still be present but isn't used; the team is looked up in the
 * home team's sport. Without an id, each call adds a new team.
 */
function opponent(call: Call, home: Team): Team {
  const { teams } = call.world
  const name = call.requireText('AwayTeamName')
  const id = call.int('AwayTeamID')
  if (id === home.id) throw new Refusal('主队与客队不能选择同一支队伍')
  // One that nobody has entered on the platform plays without a squad.
  return id === undefined ? teams.add({ name, sportType: home.sportType }) : teams.require(id, home.sportType)
}

/**
 * The usual colour goes through the same check as a sent one, so the result lies between 1 and 17
 * either way.
 */
function kit(call: Call, key: string, usual: number): number {
  const code = call.int(key) ?? usual
  if (code < 1 || code > KITS) throw new Refusal('球衣颜色有误')
  return code
}

function readFixture(call: Call, teams: [Team, Team]): Fixture {
  const [home, away] = teams
  const { competitions } = call.world
  // "2030-01-01 08:00" becomes "2030-01-01T08:00", which Date.parse reads as local time. Text that
  // it can't read gives NaN and is refused.
  const kickOff = Date.parse(call.requireText('Date').replace(' ', 'T'))
  if (Number.isNaN(kickOff)) throw new Refusal('比赛时间有误')
  // A friendly has no competition of its own, so the first one of the same sport lends its rules.
  // The call can replace the players per side and the number of periods.
  const usual = competitions.all.find(({ sportType }) => sportType === home.sportType)
  if (!usual) throw new Refusal('暂不支持该运动')
  const playersPerSide = call.int('Rule') ?? usual.playersPerSide
  const periods = call.int('winOutCount') ?? usual.periods
  const title = call.requireText('Title')
  // The order matters: the fields after the spread override the borrowed ones. Clearing the
  // password keeps the competition's own from passing to the friendly, and its teams give way to
  // these two, which [0, 1] then picks by index.
  const like = { ...usual, password: undefined, teams, playersPerSide, periods }
  // A match is held when either squad is smaller than a side. An opponent just made from a name
  // has 0 members, so with 5 a side its match is held.
  return {
    ...friendlyFixture(competitions, like, [0, 1], kickOff),
    arrangement: {
      title,
      stadium: call.requireText('Stadium'),
      kits: [kit(call, 'homeColor', home.kit), kit(call, 'awayColor', away.kit)],
    },
    held: teams.some(({ members }) => members.length < playersPerSide),
  }
}

/** One of the two forms reads the code, the other the status. */
const accepted = (data: unknown) => new OwnEnvelope({ code: 200, status: 1, msg: '成功', data })

export const handlers: Handlers = {
  MatchCreate(call) {
    const home = managedTeam(call, 'HomeTeamID', 'SportType')
    const match = call.world.matches.add(readFixture(call, [home, opponent(call, home)]))
    return accepted(matchJson(call, match))
  },

  matchInfoUpdate(call) {
    const match = managedFriendly(call, 'SportType', '修改')
    const [home, away] = match.teams
    const isSame = call.int('AwayTeamID') === away.id
    // Until play starts, the whole fixture may be rebuilt, with a new opponent, time or rules.
    if (match.game.elapsed === 0) {
      const teams: [Team, Team] = [home, isSame ? away : opponent(call, home)]
      call.world.matches.rearrange(match, readFixture(call, teams))
    } else {
      if (!isSame) throw new Refusal('比赛已开始，不能更换对手')
      // After the start only the title, stadium and kits are taken over. The rest of the form is
      // still read, so a bad date is refused here too.
      match.arrangement = readFixture(call, match.teams).arrangement
    }
    return accepted(matchJson(call, match))
  },
}

/*
 * Ranks the players and teams of a competition and sums up its figures. A Measure describes one
 * ranking as a function of a tally, and a table picks the measures by sport. The entrants' tallies
 * are taken from the matches that the call's filter leaves, then rankingsJson applies the measures
 * to players and teams alike. The data card is separate: it ignores the filter and counts finished
 * matches.
 */
import { type Call, type Handlers, isJson, Params } from '../../core/call.ts'
import type { Competition } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import type { Match } from '../../world/matches.ts'
import { Sport } from '../../world/sports.ts'
import { count, hitRate, playerTallies, points, type Tally, teamTally } from '../../world/tallies.ts'
import type { Team } from '../../world/teams.ts'
import { playerPhoto } from '../players/player_json.ts'
import { teamLogo } from '../teams/team_json.ts'
import { competitionJson, namedCompetition } from './competitions.ts'

interface Measure {
  name: string
  /**
   * The value that decides the order; entrants with 0 are not listed.
   */
  total: (tally: Tally) => number
  /**
   * A part of the total to show beside it, such as the penalties among a scorer's goals.
   */
  include?: (tally: Tally) => number
  /** A rate is the same for one match as for all. */
  isRate?: boolean
}

/**
 * Applied after sorting, so the lowest rows are the ones cut.
 */
const MOST_ROWS = 50

const ASSISTS: Measure = { name: '助攻榜', total: ({ assists }) => assists }
const CARDS: Measure[] = [
  { name: '黄牌榜', total: count('yellow') },
  { name: '红牌榜', total: count('red', 'secondYellow') },
]
/**
 * Shared by players and teams, so a change here shows in both.
 */
const BASKETBALL: Measure[] = [
  { name: '得分榜', total: points },
  { name: '篮板榜', total: count('attackBoard', 'defensiveBoard') },
  ASSISTS,
  { name: '抢断榜', total: count('steal') },
  { name: '盖帽榜', total: count('block') },
  { name: '三分命中率', total: hitRate('three'), isRate: true },
]

/** The logs of net sports name no players. */
const OF_PLAYERS: Record<number, Measure[] | undefined> = {
  [Sport.football]: [
    { name: '射手榜', total: count('goal', 'penalty'), include: count('penalty') },
    ASSISTS,
    ...CARDS,
  ],
  [Sport.basketball]: BASKETBALL,
}
/**
 * A sport without an entry here falls back to OF_NET_TEAMS, whereas players of such a sport get no
 * rankings.
 */
const OF_TEAMS: Record<number, Measure[] | undefined> = {
  [Sport.football]: [
    { name: '进球榜', total: points },
    { name: '失球榜', total: ({ conceded = 0 }) => conceded },
    { name: '角球榜', total: count('corner') },
    ...CARDS,
  ],
  [Sport.basketball]: BASKETBALL,
}
const OF_NET_TEAMS: Measure[] = [
  { name: '胜局榜', total: points },
  { name: '得分榜', total: count('rally') },
]

/** The competition's matches in the stages, groups and rounds that the call's filter names. */
function chosenMatches(call: Call, competition: Competition): Match[] {
  // Entries that are not objects are skipped. If none remains, there is no filter and the whole
  // competition counts.
  const periods = call
    .list('Periods')
    .filter(isJson)
    .map((one) => new Params(one))
  const isIn = ({ round, group }: Match, period: Params) => {
    // Group ids and round names are pooled, and one hit is enough. A period with neither takes its
    // whole stage: PeriodID 3 alone means the whole of stage 3, while Names ['第1轮'] narrows it to
    // that round.
    const chosen = [...period.list('GroupIDs'), ...period.list('Names')]
    const isNamed = chosen.length === 0 || chosen.includes(group?.id) || chosen.includes(round.name)
    return round.stage.id === period.int('PeriodID') && isNamed
  }
  return call.world.matches
    .ofCompetition(competition)
    .filter((match) => periods.length === 0 || periods.some((period) => isIn(match, period)))
}

/** Equal totals share a place. A ranking in which nobody has anything is left out. */
function rankingsJson(measures: Measure[], entrants: { tally: Tally; json: object }[]) {
  return measures.flatMap(({ name, total, include, isRate }) => {
    // The value is worked out once and kept on the row, since the filter, the sort and the shared
    // places use it.
    const rows = entrants
      .map((entrant) => ({ ...entrant, value: total(entrant.tally) }))
      .filter(({ value }) => value > 0)
      .sort((a, b) => b.value - a.value)
      .slice(0, MOST_ROWS)
    // The rank is the position of the first row with the same value, so totals of 9, 7, 7 and 4
    // rank 1, 2, 2 and 4. This needs the rows already sorted. Total and avg are sent as text with
    // one decimal: 7 in 2 games gives '7.0' and '3.5'.
    const groupData = rows.map(({ tally, json, value }) => ({
      ...json,
      rank: rows.findIndex((row) => row.value === value) + 1,
      total: value.toFixed(1),
      include: include?.(tally),
      avg: (isRate ? value : value / tally.games).toFixed(1),
    }))
    return rows.length > 0 ? { groupName: name, groupData } : []
  })
}

/**
 * Uses the first group, in stage order, that holds the team; a team without one gets undefined.
 * This groupName belongs to the row and differs from the ranking's own groupName, which is the
 * measure's name.
 */
function teamNaming(call: Call, { stages }: Competition, team: Team) {
  const group = stages.flatMap((stage) => stage.groups).find(({ teams }) => teams.includes(team))
  return { teamName: team.name, teamLogo: teamLogo(call, team), groupID: group?.id, groupName: group?.name }
}

export function playerRankingsJson(call: Call, competition: Competition) {
  const matches = chosenMatches(call, competition)
  const entrants = competition.teams.flatMap((team) =>
    playerTallies(team, matches).map(({ player, tally }) => ({
      tally,
      json: {
        ...teamNaming(call, competition, team),
        teamId: team.id,
        playerId: player.id,
        playerNo: player.shirtNo,
        playerName: player.name,
        playerPhoto: playerPhoto(call, player),
      },
    })),
  )
  return rankingsJson(OF_PLAYERS[competition.sportType] ?? [], entrants)
}

export function teamRankingsJson(call: Call, competition: Competition) {
  const matches = chosenMatches(call, competition)
  // Team rows spell the key teamID, player rows teamId. The home tab's cards read teamID.
  const entrants = competition.teams.map((team) => ({
    tally: teamTally(team, matches),
    json: { ...teamNaming(call, competition, team), teamID: team.id },
  }))
  return rankingsJson(OF_TEAMS[competition.sportType] ?? OF_NET_TEAMS, entrants)
}

/** The figures of a competition's data card. */
export function statsJson(call: Call, competition: Competition) {
  const games = call.world.matches
    .ofCompetition(competition)
    .flatMap(({ game }) => (game.finished ? game : []))
  // Joins the logs into one object shaped like a tally, so the measures' counting functions work
  // on a whole competition.
  const all = { deeds: games.flatMap((game) => game.log) }
  const figures: Record<number, Record<string, number> | undefined> = {
    [Sport.football]: {
      进球: points(all),
      黄牌: count('yellow')(all),
      红牌: count('red', 'secondYellow')(all),
    },
    [Sport.basketball]: {
      得分: points(all),
      篮板: count('attackBoard', 'defensiveBoard')(all),
      抢断: count('steal')(all),
    },
  }
  // The number of matches comes first. Sports without figures of their own get the sets won.
  const named = { 场次: games.length, ...(figures[competition.sportType] ?? { 局数: points(all) }) }
  // The sign of the score difference, home minus away: 2:1 is 1, 1:1 is 0 and 0:3 is -1.
  const endedWith = (sign: number) =>
    games.filter(({ score }) => Math.sign(score[0] - score[1]) === sign).length
  return {
    ...competitionJson(call, competition),
    startDate: timeText(competition.startsAt),
    endDate: timeText(competition.endsAt),
    statsItem: Object.entries(named).map(([name, value]) => ({ name, value })),
    matchData: { homeWin: endedWith(1), flat: endedWith(0), awayWin: endedWith(-1) },
  }
}

/**
 * Served under both the whole-competition and the period endpoint, as the filter is read from the
 * call itself.
 */
const ofPlayers = (call: Call) => playerRankingsJson(call, namedCompetition(call))
const ofTeams = (call: Call) => teamRankingsJson(call, namedCompetition(call))

export const handlers: Handlers = {
  CompPlayerRank: ofPlayers,
  CompPeriodPlayerRank: ofPlayers,
  CompTeamRank: ofTeams,
  CompPeriodTeamRank: ofTeams,
}

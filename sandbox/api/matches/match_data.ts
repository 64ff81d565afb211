// The sections of a match's data tab, worked out from the matches that have been played by now.
import type { Call } from '../../core/call.ts'
import { dayAt, timeText } from '../../world/dates.ts'
import type { Match } from '../../world/matches.ts'
import { Sport } from '../../world/sports.ts'
import { resultsOf } from '../../world/standings.ts'
import { count, hitRate, playerTallies, points, type Tally, teamTally } from '../../world/tallies.ts'
import type { Team } from '../../world/teams.ts'
import { stageTableJson } from '../competitions/tables.ts'
import { playerPhoto } from '../players/player_json.ts'
import { teamLogo } from '../teams/team_json.ts'
import { matchJson } from './match_json.ts'
import { absencesOf } from './match_sections.ts'

const DAY_MS = 24 * 3600 * 1000
const FIXTURES = 3

type Figure = (tally: Tally) => number
const boards = count('attackBoard', 'defensiveBoard')
const assists: Figure = (tally) => tally.assists
/**
 * The order of the rows here is the order in which leadersJson sends them. A sport without an
 * entry gets no player comparison, as leadersJson then falls back to an empty list.
 */
const PLAYER_FIGURES: Record<number, [key: string, keyName: string, Figure][] | undefined> = {
  [Sport.football]: [
    ['goals', '进球', count('goal', 'penalty')],
    ['assists', '助攻', assists],
  ],
  [Sport.basketball]: [
    ['score', '得分', points],
    ['totalBoards', '篮板', boards],
    ['assists', '助攻', assists],
  ],
}

/**
 * Keeps one decimal: 7.25 becomes 72.5, is rounded to 73 and comes back as 7.3.
 */
const rounded = (value: number) => Math.round(10 * value) / 10
/**
 * The tally needs at least one game, since its count is the divisor; averagesJson turns a tally
 * without games away before it gets here.
 */
const average = (figure: Figure, tally: Tally) => rounded(figure(tally) / tally.games)
const teamJson = (call: Call, team: Team) => ({
  teamID: team.id,
  teamName: team.name,
  teamLogo: teamLogo(call, team),
})

/** The finished matches in which all of these teams played, newest first. */
function pastOf(call: Call, ...teams: Team[]): Match[] {
  // One team gives its whole history, two give their meetings. The filter makes a new array, so
  // the sort does not reorder the world's own list. Callers that cut the list or read a streak
  // from it rely on the newest match being first.
  return call.world.matches.all
    .filter((match) => match.game.finished && teams.every((team) => match.teams.includes(team)))
    .sort((a, b) => b.kickOff - a.kickOff)
}

/** 1 for a win, 0 for a draw and -1 for a loss. */
const outcomesOf = (team: Team, matches: Match[]) =>
  resultsOf(team, matches).map(({ scored, conceded }) => Math.sign(scored - conceded))
/**
 * Callers take the result apart by position as wins, draws and losses: the outcomes 1, 1, 0, -1
 * give 2, 1, 1.
 */
const tallyOf = (outcomes: number[]) =>
  [1, 0, -1].map((sign) => outcomes.filter((one) => one === sign).length)

function battlesJson(call: Call, team: Team, past: Match[]) {
  // Each block takes the front of the list, so past must come newest first, as pastOf leaves it.
  // With eight matches, the first block covers six and the second all eight.
  const [sixBattles, twelveBattles] = [6, 12].map((most) => {
    const matches = past.slice(0, most)
    // The "home" of these keys stands for the team passed in, which for the recent matches of the
    // second side is the away team of the page.
    const [homeWin, homeFlat, homeLost] = tallyOf(outcomesOf(team, matches))
    const battleData = matches.map((match) => ({
      ...matchJson(call, match),
      competitionName: match.competition.name,
    }))
    return { matchs: matches.length, homeWin, homeFlat, homeLost, battleData }
  })
  return { sixBattles, twelveBattles }
}

function fixturesJson(call: Call, team: Team, except: Match) {
  // The match on the page is left out of its own list of fixtures. Whether a match is still ahead
  // is judged by its elapsed time of 0, not by comparing its kick-off with the clock.
  const futureRecordDatas = call.world.matches.all
    .filter((match) => match !== except && match.teams.includes(team))
    .filter(({ game, postponed }) => game.elapsed === 0 && !postponed)
    .sort((a, b) => a.kickOff - b.kickOff)
    .slice(0, FIXTURES)
    .map(({ competition, kickOff, teams: [home, away] }) => {
      // Counted from the start of today, so the hour does not matter: a kick-off at 19:30 tomorrow
      // is about 1.8 days away and gives 1天, while one at 19:30 today gives 0 and reads 今天.
      const days = Math.floor((kickOff - dayAt(0)) / DAY_MS)
      return {
        competitionName: competition.name,
        date: timeText(kickOff),
        homeTeamID: home.id,
        homeTeamName: home.name,
        awayTeamID: away.id,
        awayTeamName: away.name,
        intervalDay: days > 0 ? `${days}天` : '今天',
      }
    })
  return { ...teamJson(call, team), futureRecordDatas }
}

/** The groups of the two teams; for a knockout match, those that they came from. */
function groupsJson(call: Call, match: Match) {
  if (match.friendly) return []
  const ids = match.teams.map(({ id }) => id)
  // The stage of the match itself stands first and so wins over the others in which the teams also
  // have a place. As the search below stops at the first stage with a group left, a stage that
  // turns up again later changes nothing.
  const tables = [match.round.stage, ...match.competition.stages].map((stage) =>
    stageTableJson(call, stage).scoreRankGroupList.filter(({ scoreRankList }) =>
      scoreRankList.some(({ teamID }) => ids.includes(teamID)),
    ),
  )
  // The groups all come from one stage, and the list is empty when neither team stands in any
  // table.
  return tables.find((groups) => groups.length > 0) ?? []
}

function overviewJson(call: Call, team: Team, rank: number | undefined) {
  const outcomes = outcomesOf(team, pastOf(call, team))
  // Without a finished match there is nothing to divide by for winRate and no newest outcome for
  // seriesResult, so only the team's own fields are sent.
  if (outcomes.length === 0) return teamJson(call, team)
  // The record in words covers the ten newest matches, whereas winRate below takes in the whole
  // history.
  const [wins, draws, losses] = tallyOf(outcomes.slice(0, 10))
  // Draws are written for football only: 6, 1 and 3 read 6胜1平3负 there, while 7 wins and 3 losses
  // in another sport read 7胜3负.
  const situation = `${wins}胜${team.sportType === Sport.football ? `${draws}平` : ''}${losses}负`
  // The length of the current streak is the index of the first outcome that differs from the
  // newest. The undefined at the end differs from every outcome, so an unbroken history gives its
  // full length instead of -1. Outcomes 1, 1, 1, -1 give a seriesResult of 3, and -1, -1, 1 give
  // -2; a streak of draws gives 0.
  const run = [...outcomes, undefined].findIndex((outcome) => outcome !== outcomes[0])
  return {
    ...teamJson(call, team),
    rank,
    situation,
    lastTenResult: situation,
    winRate: rounded((100 * tallyOf(outcomes)[0]) / outcomes.length),
    seriesResult: run * outcomes[0],
  }
}

function averagesJson(call: Call, team: Team) {
  const tally = teamTally(team, pastOf(call, team))
  // The check on games must come before the averages, which divide by it. For other sports the
  // section keeps its keys, but with no figures under them.
  if (tally.games === 0 || team.sportType !== Sport.basketball) return undefined
  return {
    ...teamJson(call, team),
    avgScore: average(points, tally),
    avgTotalBoards: average(boards, tally),
    avgAssists: average(assists, tally),
    avgBlocks: average(count('block'), tally),
    avgSteals: average(count('steal'), tally),
    avgShootNumRate: hitRate('two', 'three')(tally),
    avgThreeShotNumRate: hitRate('three')(tally),
    avgFreeThrowsNumRate: hitRate('free')(tally),
  }
}

function leadersJson(call: Call, { teams, sportType }: Match) {
  const squads = teams.map((team) => playerTallies(team, pastOf(call, team)))
  const playerAverage = (PLAYER_FIGURES[sportType] ?? []).flatMap(([key, keyName, figure]) => {
    // Finds each side's leader by average. Players at zero are dropped first, so nobody leads with
    // nothing, and on a tie the one listed earlier in the squad stays ahead because the sort is
    // stable.
    const [home, away] = squads.map((squad) =>
      squad
        .map(({ player, tally }) => ({ player, value: average(figure, tally) }))
        .filter(({ value }) => value > 0)
        .sort((a, b) => b.value - a.value)
        .at(0),
    )
    // A row goes only when neither side has a leader. With one leader it stays, and the fields of
    // the other side are undefined.
    if (!home && !away) return []
    return {
      ...{ key, keyName },
      ...{ homePlayerID: home?.player.id, homePlayerName: home?.player.name, homeValue: home?.value },
      ...{ awayPlayerID: away?.player.id, awayPlayerName: away?.player.name, awayValue: away?.value },
    }
  })
  const [home, away] = teams.map((team) => teamJson(call, team))
  return {
    ...{ homeTeamName: home.teamName, homeTeamLogo: home.teamLogo },
    ...{ awayTeamName: away.teamName, awayTeamLogo: away.teamLogo },
    playerAverage,
  }
}

/** All eight are sent; clients leave out the empty ones. */
export function backgroundSections(match: Match, call: Call) {
  /** Both teams' records, under the keys that the section has for them. */
  const sides = (homeKey: string, awayKey: string, json: (team: Team, side: number) => unknown) => ({
    [homeKey]: json(match.teams[0], 0),
    [awayKey]: json(match.teams[1], 1),
  })
  const teams = sides('homeTeam', 'awayTeam', (team) => teamJson(call, team))
  const groupRank = groupsJson(call, match)
  // Ranks are read from the groups that are also sent as the ranking section, so the two agree. A
  // team in none of them, as in a friendly, has an undefined rank.
  const rankOf = ({ id }: Team) =>
    groupRank.flatMap((group) => group.scoreRankList).find(({ teamID }) => teamID === id)?.rank
  // absencesOf answers one list per side in the order of match.teams, so the side number picks the
  // list that belongs to the team.
  const absent = sides('homeInjurys', 'awayInjurys', (team, side) =>
    absencesOf(match)[side].map(({ player, shirtNo, absence, position }) => ({
      playerID: player.id,
      playerName: player.name,
      playerPhoto: playerPhoto(call, player),
      teamID: team.id,
      shirtNo,
      position,
      injuryType: absence.type,
      suspensionReasons: absence.reason,
    })),
  )
  // The meetings are counted for the first team of this match, wherever they were played.
  const meetings = battlesJson(call, match.teams[0], pastOf(call, ...match.teams))
  const recentBattle = sides('homeRecentBattle', 'awayRecentBattle', (team) => ({
    team: teamJson(call, team),
    ...battlesJson(call, team, pastOf(call, team)),
  }))
  const futureRecord = sides('homeFutureRecord', 'awayFutureRecord', (team) =>
    fixturesJson(call, team, match),
  )
  const teamOverviews = sides('home', 'away', (team) => overviewJson(call, team, rankOf(team)))
  const teamAverage = sides('home', 'away', (team) => averagesJson(call, team))
  return [
    { sectionType: 28, sectionName: '积分排名', groupRank },
    { sectionType: 14, sectionName: '伤停情况', injurys: { ...teams, ...absent } },
    { sectionType: 21, sectionName: '历史交锋', historyBattle: { ...teams, ...meetings } },
    { sectionType: 22, sectionName: '近期战绩', recentBattle },
    { sectionType: 23, sectionName: '未来三场', futureRecord },
    { sectionType: 24, sectionName: '球队概况', teamOverviews },
    { sectionType: 25, sectionName: '场均数据对比', teamAverage },
    { sectionType: 26, sectionName: '球员场均数据对比', playerAverageStats: leadersJson(call, match) },
  ]
}

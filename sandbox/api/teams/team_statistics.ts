/*
 * Works out a team's statistics over the finished matches that a call selects, with one handler
 * for football and one for basketball. Both pass through the same selection and the same count of
 * wins and losses. Football then reads tallies of events, while basketball adds up box score rows
 * for each match and player. Basketball figures can be totals or averages, and percentages are
 * taken from the plain totals either way.
 */
import type { Call, Handlers } from '../../core/call.ts'
import type { Basketball } from '../../games/basketball.ts'
import { playerRows, teamRow } from '../../games/box_score.ts'
import { detailsOf } from '../../world/players.ts'
import { Sport } from '../../world/sports.ts'
import { resultsOf } from '../../world/standings.ts'
import { count, playerTallies, teamTally } from '../../world/tallies.ts'
import type { Team } from '../../world/teams.ts'
import { playerPhoto } from '../players/player_json.ts'
import { matchesOf, seasonOf } from './team_page.ts'

/**
 * The value of statType that asks for averages; with any other, or none, basketball figures are
 * totals.
 */
const PER_GAME = 1
/**
 * The value of searchType that asks for friendlies; any other, or none, selects competition
 * matches.
 */
const FRIENDLIES = 2
/** A free throw ends that share of a possession. */
const FREE_THROW_SHARE = 0.44

/**
 * Each label is paired with the field of a player's figures that decides who leads.
 */
const LEADERS = [
  ['得分', 'score'],
  ['篮板', 'totalBoards'],
  ['助攻', 'assists'],
  ['抢断', 'steals'],
  ['盖帽', 'blocks'],
] as const

/**
 * 2.25 becomes 2.3.
 */
const oneDecimal = (value: number) => Math.round(value * 10) / 10
/**
 * With nothing attempted there is no rate, so the result is undefined and not NaN.
 */
const rate = (part: number, whole: number) => (whole ? part / whole : undefined)

/** The finished matches of the kind, the season and the competition that the call names. */
function chosenMatches(call: Call, team: Team) {
  // A friendly counts for the year in which it was played, but a competition match for the year
  // its competition began. A match in January 2025 of a competition that began in 2024 is
  // therefore found under 2024.
  const season = call.int('seasonID')
  return matchesOf(call, team).filter(({ game, friendly, kickOff, competition }) => {
    const isFriendly = call.int('searchType') === FRIENDLIES
    const year = isFriendly ? new Date(kickOff).getFullYear() : seasonOf(competition)
    // The flag is compared with true because it may be missing, and a missing flag has to equal
    // false here.
    return game.finished && isFriendly === (friendly === true) && (season === undefined || season === year)
  })
}

/**
 * Draws aren't counted here, but total includes them, so total minus wins and defeats gives their
 * number.
 */
function record(team: Team, matches: ReturnType<typeof chosenMatches>) {
  const results = resultsOf(team, matches)
  const totalWin = results.filter(({ scored, conceded }) => scored > conceded).length
  const totalDefeat = results.filter(({ scored, conceded }) => scored < conceded).length
  return { results, totalWin, totalDefeat, total: results.length }
}

type Row = ReturnType<typeof teamRow>

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)

/** What the log doesn't tell, such as points from fast breaks, is left out. */
function basketballTotals(rows: Row[], share: (total: number) => number) {
  // The team's id is a field of the row too, and the type keeps it from being summed.
  const total = (key: Exclude<keyof Row, 'teamID'>) => sum(rows.map((row) => row[key]))
  // This estimates possessions. An attacking rebound prolongs one, so it is subtracted, and a
  // turnover ends one without a shot, so it is added. With 80 shots, 20 free throws, 10 attacking
  // rebounds and 12 turnovers it gives 80 + 8.8 - 10 + 12 = 90.8.
  const rounds =
    total('shots') + FREE_THROW_SHARE * total('freeThrows') - total('attackBoard') + total('error')
  // Rates use the unrounded sums and skip share, so they come out the same whether totals or
  // averages are asked for. 100 points in 90.8 possessions give an efficiency of about 1.10.
  return {
    score: share(total('score')),
    attackEfficiency: rate(total('score'), rounds),
    totalBoards: share(total('totalBoards')),
    attackBoards: share(total('attackBoard')),
    defensiveBoards: share(total('defensiveBoard')),
    assists: share(total('assists')),
    steals: share(total('steals')),
    blocks: share(total('blocks')),
    foul: share(total('fouls')),
    roundNum: share(rounds),
    shots: share(total('shots')),
    shootRate: rate(total('shootNum'), total('shots')),
    threeShots: share(total('threeShots')),
    threeShotsRate: rate(total('threeShotNum'), total('threeShots')),
    freeThrows: share(total('freeThrows')),
    freeThrowsRate: rate(total('freeThrowNum'), total('freeThrows')),
    error: share(total('error')),
  }
}

export const handlers: Handlers = {
  FbTeamStatData(call) {
    const team = call.world.teams.require(call.int('TeamID'), Sport.football)
    const matches = chosenMatches(call, team)
    const { results, totalWin, totalDefeat, total } = record(team, matches)
    const tally = teamTally(team, matches)
    const { conceded = 0 } = tally
    // Goals come from the results, whereas the penalties and cards below come from the tally of
    // events.
    const goals = sum(results.map(({ scored }) => scored))
    const stat = (statName: string, statValue: number | undefined) => ({ statName, statValue })
    // Without matches the average is undefined, as there is nothing to divide by.
    const perGame = (value: number) => (total ? oneDecimal(value / total) : undefined)
    const penalties = count('penalty')(tally)
    // The penalty rate is goals out of all taken: 3 scored and 1 missed give 0.75. With no matches
    // the groups are an empty list, so the client gets no rows of zeros.
    return {
      total,
      totalWin,
      totalDefeat,
      totalFlat: total - totalWin - totalDefeat,
      fbTeamStats: total
        ? [
            {
              groupName: '进攻',
              stats: [
                stat('进球', goals),
                stat('场均进球', perGame(goals)),
                stat('助攻', tally.assists),
                stat('点球', penalties),
                stat('点球命中率', rate(penalties, penalties + count('missedPenalty')(tally))),
                stat('角球', count('corner')(tally)),
              ],
            },
            {
              groupName: '防守',
              stats: [
                stat('失球', conceded),
                stat('场均失球', perGame(conceded)),
                stat('零封', results.filter((result) => result.conceded === 0).length),
              ],
            },
            {
              groupName: '犯规/纪律',
              stats: [
                stat('黄牌', count('yellow')(tally)),
                stat('红牌', count('red', 'secondYellow')(tally)),
                stat('乌龙球', count('ownGoal')(tally)),
              ],
            },
          ]
        : [],
      fbTeamLineUpStatsData: playerTallies(team, matches).map(({ player, tally }) => ({
        playerID: player.id,
        playerName: player.name,
        shirtNo: player.shirtNo,
        matches: tally.games,
        goalsScored: count('goal', 'penalty')(tally),
        assist: tally.assists,
      })),
    }
  },

  BtbTeamStatData(call) {
    const team = call.world.teams.require(call.int('TeamID'), Sport.basketball)
    const { results, totalWin, totalDefeat, total } = record(team, chosenMatches(call, team))
    // This has to come first: the win rate divides by total, and the search for leaders calls
    // reduce without a start value, which throws on an empty list of players.
    if (total === 0) return {}
    const isAverage = call.int('statType') === PER_GAME
    // 50 points in 4 games give 12.5 as an average and stay 50 as a total.
    const share = (value: number, games: number) => oneDecimal(isAverage ? value / games : value)
    // Only basketball matches are played by its teams.
    const games = results.map(({ game, side }) => ({ game: game as Basketball, side }))
    // This gives one line for each player in each match, so the same player can appear many times.
    const lines = games.flatMap(({ game, side }) => playerRows(game, side, call.origin))
    // The Set leaves each player once, in order of first appearance.
    const players = [...new Set(lines.map(({ playerID }) => playerID))].map((playerID) => {
      const own = lines.filter((line) => line.playerID === playerID)
      // The divisor is the number of matches in which the player has a line, not the team's total.
      // 30 points in 2 of the team's 4 matches average 15.
      const figure = (
        key: 'score' | 'assists' | 'totalBoards' | 'blocks' | 'steals' | 'fouls' | 'shots' | 'threeShotNum',
      ) => share(sum(own.map((line) => line[key])), own.length)
      const player = call.world.players.require(playerID, Sport.basketball)
      return {
        playerID,
        playerName: player.name,
        photo: playerPhoto(call, player),
        shirtNo: own[0].playerNo,
        position: detailsOf(player).position,
        score: figure('score'),
        assists: figure('assists'),
        totalBoards: figure('totalBoards'),
        blocks: figure('blocks'),
        steals: figure('steals'),
        foul: figure('fouls'),
        shots: figure('shots'),
        threeShootNum: figure('threeShotNum'),
      }
    })
    const scored = sum(results.map(({ scored }) => scored))
    const lost = sum(results.map(({ conceded }) => conceded))
    const rows = games.map(({ game, side }) => teamRow(game, side))
    // The team's figures, unlike the players', are divided by all of its chosen matches.
    const totals = basketballTotals(rows, (value) => share(value, total))
    // The defensive rate scales the attacking one by points lost over points scored, which assumes
    // that both sides had the same number of possessions. At 1.1 with 100 scored and 90 lost it is
    // 0.99. An efficiency of 0 or undefined is returned as it is, which avoids dividing by a score
    // of 0.
    return {
      btbTeamStats: {
        gamePlayed: total,
        totalWin,
        totalDefeat,
        winRate: totalWin / total,
        ...totals,
        lostScore: share(lost, total),
        defensiveRate: totals.attackEfficiency && (totals.attackEfficiency * lost) / scored,
      },
      bestPlayers: LEADERS.map(([statsName, key]) => {
        // A strict comparison leaves a tie with the player listed first. The figures compared are
        // already averaged when averages were asked for, and the value shown is then rounded to a
        // whole number, so 12.5 appears as 13.
        const best = players.reduce((one, other) => (other[key] > one[key] ? other : one))
        return {
          playerID: best.playerID,
          playerName: best.playerName,
          photo: best.photo,
          statsName,
          value: Math.round(best[key]),
        }
      }),
      btbTeamPlayersStatsData: players,
    }
  },
}

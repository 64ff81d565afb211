import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import {
  type Appearance,
  appearancesOf,
  competitionsOf,
  honoursOf,
  outcomeOf,
  played,
  tallyOf,
  teamsOf,
} from '../../world/careers.ts'
import { dayText } from '../../world/dates.ts'
import type { Player } from '../../world/players.ts'
import { Sport } from '../../world/sports.ts'
import { count, points, type Tally } from '../../world/tallies.ts'
import { competitionJson } from '../competitions/competitions.ts'

const ALL_RULES = 0
const USUAL_RULES = [5, 8, 11]
const MatchType = { league: 1, friendly: 2 }
const SearchType = { career: 0, league: 1, friendly: 2 }
const PER_GAME = 1
const STREET = 1
const MOST_HONOURS = 8

const goals = count('goal', 'penalty')
const boards = count('attackBoard', 'defensiveBoard')
const yearOf = ({ match }: Appearance) => new Date(match.kickOff).getFullYear()

function playerOf(call: Call, sportType: number): Player {
  return call.world.players.require(call.int('playerID'), sportType)
}

function ownPlayer(call: Call, sportType: number): Player {
  const player = call.world.players.ofUser(call.requireUser().id, sportType)
  if (!player) throw new Refusal('您还没有开启球员生涯')
  return player
}

/** One line for each size of match, from the finished ones that the filter leaves. */
function footballJson(call: Call, player: Player) {
  const all = appearancesOf(call.world, player)
  const [matchType, teamId, year] = [call.int('matchType'), call.int('teamID'), call.text('year')]
  const chosen = played(all).filter(
    (one) =>
      (!matchType || one.match.friendly === (matchType === MatchType.friendly ? true : undefined)) &&
      (!teamId || one.team.id === teamId) &&
      (!year || yearOf(one) === Number.parseInt(year, 10)),
  )
  const ruleOf = ({ match }: Appearance) => match.competition.playersPerSide
  const rules = [...new Set([...USUAL_RULES, ...chosen.map(ruleOf)])]
  const lines = <Line>(figures: (appearances: Appearance[], tally: Tally) => Line, withAll = true) =>
    [...(withAll ? [ALL_RULES] : []), ...rules].map((rule) => {
      const ofRule = rule === ALL_RULES ? chosen : chosen.filter((one) => ruleOf(one) === rule)
      const title = rule === ALL_RULES ? '全部' : `${rule}人制`
      return { title, matchRule: rule, ...figures(ofRule, tallyOf(player, ofRule)) }
    })

  const scored = chosen.map((one) => goals(tallyOf(player, [one])))
  const matchesWith = (number: number) => scored.filter((sum) => sum === number).length
  return {
    attendance: {
      total: chosen.length,
      attendanceDetails: lines((appearances) => ({ count: appearances.length }), false),
    },
    record: lines((appearances) => {
      const [win, flat, defeat] = [1, 0, -1].map(
        (outcome) => appearances.filter((one) => outcomeOf(one) === outcome).length,
      )
      return { win, flat, defeat, winRate: appearances.length && win / appearances.length }
    }),
    goalInfo: {
      goals: lines((_, tally) => ({ count: goals(tally) })),
      oneGoal: matchesWith(1),
      twoGoals: matchesWith(2),
      threeGoals: matchesWith(3),
      fourGoals: matchesWith(4),
      fiveGoals: matchesWith(5),
      moreThanFiveGoals: scored.filter((sum) => sum > 5).length,
    },
    assists: lines((_, tally) => ({ count: tally.assists })),
    discipline: lines((_, tally) => ({
      yellowCard: count('yellow')(tally),
      redCard: count('red', 'secondYellow')(tally),
    })),
    joinTeams: teamsOf(call.world, player, all).map(({ id, name }) => ({ teamID: id, teamName: name })),
  }
}

const honoursJson = (call: Call, appearances: Appearance[]) =>
  honoursOf(call.world, appearances)
    .filter(({ place }) => place <= MOST_HONOURS)
    .map(({ competition, place }) => ({
      rank: place,
      competitionName: competition.name,
      startDate: dayText(competition.startsAt),
    }))

function footballHonoursJson(call: Call, player: Player) {
  const all = appearancesOf(call.world, player)
  const thisYear = played(all).filter((one) => yearOf(one) === new Date().getFullYear())
  const tally = tallyOf(player, thisYear)
  return {
    honors: honoursJson(call, all),
    attendance: thisYear.length,
    goal: goals(tally),
    assists: tally.assists,
  }
}

/** Made and attempted shots of a kind. */
const shotsOf =
  (...types: string[]) =>
  (tally: Tally) => {
    const shots = tally.deeds.filter((deed) => types.includes(deed.type))
    return [shots.filter((shot) => shot.points).length, shots.length]
  }

function boxOf(tally: Tally) {
  const [shootNum, shots] = shotsOf('one', 'two', 'three', 'four', 'dunk')(tally)
  const [threeShotNum, threeShots] = shotsOf('three')(tally)
  const [freeThrowsNum, freeThrows] = shotsOf('free')(tally)
  return {
    score: points(tally),
    totalBoards: boards(tally),
    assists: tally.assists,
    steals: count('steal')(tally),
    blocks: count('block')(tally),
    error: count('turnover')(tally),
    foul: count('foul')(tally),
    shootNum,
    shots,
    threeShotNum,
    threeShots,
    freeThrowsNum,
    freeThrows,
  }
}

function basketballStats(player: Player, chosen: Appearance[], isPerGame: boolean) {
  const tally = tallyOf(player, chosen)
  const { shootNum, shots, threeShotNum, threeShots, ...box } = boxOf(tally)
  const [oneShotNum, oneShots] = shotsOf('one')(tally)
  const [twoShootNum, twoShots] = shotsOf('two', 'dunk')(tally)
  const boxes = chosen.map((one) => boxOf(tallyOf(player, [one])))
  const tens = boxes.map(
    (one) =>
      [one.score, one.totalBoards, one.assists, one.steals, one.blocks].filter((sum) => sum >= 10).length,
  )
  const outcomes = chosen.map(outcomeOf)
  const totals = {
    ...box,
    totalWin: outcomes.filter((outcome) => outcome > 0).length,
    totalDefeat: outcomes.filter((outcome) => outcome < 0).length,
    oneShots,
    oneShotNum,
    oneShotsMiss: oneShots - oneShotNum,
    twoShots,
    twoShootNum,
    twoShotsMiss: twoShots - twoShootNum,
    threeShots,
    threeShootNum: threeShotNum,
    threeShotsMiss: threeShots - threeShotNum,
    freeThrowsMiss: box.freeThrows - box.freeThrowsNum,
    doubleDouble: tens.filter((sum) => sum === 2).length,
    tripleDouble: tens.filter((sum) => sum > 2).length,
    scoreOver30: boxes.filter(({ score }) => score >= 30).length,
    backboardOver20: boxes.filter(({ totalBoards }) => totalBoards >= 20).length,
  }
  const share = (sum: number) => Math.round((10 * sum) / Math.max(1, chosen.length)) / 10
  return {
    ...(isPerGame
      ? Object.fromEntries(Object.entries(totals).map(([key, sum]) => [key, share(sum)]))
      : totals),
    gamePlayed: chosen.length,
    startingNum: chosen.filter(({ isStarter }) => isStarter).length,
  }
}

function basketballJson(call: Call, player: Player) {
  const search = call.int('searchType') ?? SearchType.career
  const [rule, competitionId] = [call.int('Rule'), call.int('competitionID')]
  const all = appearancesOf(call.world, player)
  const ofKind = played(all).filter(
    ({ match }) => search === SearchType.career || !match.friendly === (search === SearchType.league),
  )
  const chosen = ofKind.filter(
    ({ match: { competition } }) =>
      (!competitionId || competition.id === competitionId) &&
      (!rule || competition.playersPerSide === (rule === STREET ? 3 : 5)),
  )
  return {
    stats: basketballStats(player, chosen, call.int('statType') === PER_GAME),
    honors: search === SearchType.career ? honoursJson(call, all) : undefined,
    matchList: [...chosen].reverse().map((one) => ({
      matchDate: dayText(one.match.kickOff),
      teamName: one.team.name,
      opponentTeamName: one.match.teams[1 - one.side].name,
      ...boxOf(tallyOf(player, [one])),
    })),
    playerJoinCompetitions: competitionsOf(ofKind).map((competition) => competitionJson(call, competition)),
  }
}

export const handlers: Handlers = {
  FbPlayerStatData: (call) => footballJson(call, playerOf(call, Sport.football)),
  MyFbPlayerStatData: (call) => footballJson(call, ownPlayer(call, Sport.football)),
  FbPlayerHonors: (call) => footballHonoursJson(call, playerOf(call, Sport.football)),
  MyFbPlayerHonors: (call) => footballHonoursJson(call, ownPlayer(call, Sport.football)),
  BtbPlayerStatData: (call) => basketballJson(call, playerOf(call, Sport.basketball)),
  MyBtbPlayerStatData: (call) => basketballJson(call, ownPlayer(call, Sport.basketball)),
}

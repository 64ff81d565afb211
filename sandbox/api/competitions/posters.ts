/*
 * Answers with a competition's matches summed up or laid out in schedules: a season's totals and
 * records, whole stages, the matches of given teams, and one round's report. The handlers start
 * from the competition's matches; the season's figures are counted from the event logs and
 * tallies, while the schedules reuse the rows of schedules.ts and add or replace fields. Scorers
 * and the fastest goal share one way of turning an event's clock into a minute.
 */
import { type Call, type Handlers, isJson, type Json, Params } from '../../core/call.ts'
import type { GameEvent, Participant, Side } from '../../games/game.ts'
import { pictureUrl } from '../../storage/files.ts'
import { StageMode } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import type { Match } from '../../world/matches.ts'
import { Sport } from '../../world/sports.ts'
import { placings, winnerOf } from '../../world/standings.ts'
import { count, playerTallies, points, type Tally, teamTally } from '../../world/tallies.ts'
import { VideoType, videosOf } from '../../world/videos.ts'
import { teamLogo } from '../teams/team_json.ts'
import { namedCompetition } from './competitions.ts'
import { playerRankingsJson } from './rankings.ts'
import { namedStage, scheduleRowJson, stageScheduleJson } from './schedules.ts'
import { prizeJson, stageTableJson } from './tables.ts'

const DAY_MS = 24 * 3_600_000
/** Of a finished match's recordings. */
const HOURS_OF_VIDEO = 2
/**
 * The code sent for each kind of goal. A plain goal is 0, so a lookup must be tested against
 * undefined and not for truth.
 */
const SCORER_EVENTS: Record<string, number | undefined> = { goal: 0, penalty: 1, ownGoal: 2 }

/**
 * The clock counts seconds within its period, so the full length of the earlier periods is added,
 * 45 minutes each unless the competition sets another. The result is the minute in progress,
 * counted from 1: period 2 at 130 seconds is (2700 + 130) / 60 = 47.2, hence minute 48.
 */
const minuteOf = (match: Match, { period, clock }: GameEvent<string>) =>
  Math.floor(((period - 1) * (match.competition.minutes ?? 45) * 60 + clock) / 60) + 1

/**
 * One entry for each goal in the log credited to the side, in log order. Events of other kinds
 * return an empty array, which flatMap drops. Sports other than football get no scorers.
 */
function scorersJson(match: Match, side: Side) {
  if (match.sportType !== Sport.football) return []
  return match.game.log.flatMap((event) => {
    const kind = SCORER_EVENTS[event.type]
    if (kind === undefined || event.side !== side) return []
    return { playerName: event.player?.name, time: minuteOf(match, event), event: kind }
  })
}

const titleOf = ({ teams, game }: Match) => `${teams[0].name} ${game.score.join(':')} ${teams[1].name}`

/**
 * The item with the highest value, or undefined for an empty list. On a tie the earlier one stays,
 * because >= favours the best so far. Items must be truthy, as best is tested for truth.
 */
function most<T>(items: T[], value: (item: T) => number): T | undefined {
  return items.reduce<T | undefined>(
    (best, one) => (best && value(best) >= value(one) ? best : one),
    undefined,
  )
}

/** The figures of a whole season. */
function seasonJson(call: Call) {
  const competition = call.world.competitions.require(call.int('CompetitionID'), call.int('sportType'))
  const { teams, startsAt, endsAt } = competition
  const matches = call.world.matches.ofCompetition(competition)
  // Goals, cards and averages rest on finished matches, so a match in progress does not shift
  // them.
  const finished = matches.filter(({ game }) => game.finished)
  const deeds = finished.flatMap(({ game }) => game.log)
  // Goals from play and penalties count for a scorer; own goals do not.
  const players = teams.flatMap((team) =>
    playerTallies(team, matches).map((one) => ({ ...one, team, goals: count('goal', 'penalty')(one.tally) })),
  )
  // The filter copies, so sorting leaves players in team order. Fewer than three scorers leave the
  // later places undefined.
  const scorers = players.filter(({ goals }) => goals > 0).sort((a, b) => b.goals - a.goals)
  // Per finished match: 7 goals in 2 matches give 3.5. With none finished it is 0 rather than a
  // division by zero.
  const average = (sum: number) => (finished.length ? sum / finished.length : 0)
  // A second yellow is counted among the reds and not among the yellows.
  const cards = { yellow: count('yellow')({ deeds }), red: count('red', 'secondYellow')({ deeds }) }
  // Passes undefined through, so a place that nobody holds leaves its field undefined.
  const person = (one?: { player: Participant; team: { name: string }; tally: Tally }) =>
    one && { playerName: one.player.name, teamName: one.team.name }
  const record = (match: Match | undefined, value: (match: Match) => number) =>
    match && { title: titleOf(match), value: value(match) }

  // Penalties and own goals are left out, so they cannot be the fastest goal.
  const goals = finished.flatMap((match) =>
    match.game.log.filter(({ type }) => type === 'goal').map((event) => ({ match, event })),
  )
  // A reduce without a start value throws on an empty array, hence the length test. Of goals in
  // the same minute the first found stays.
  const fastest = goals.length
    ? goals.reduce((first, one) =>
        minuteOf(one.match, one.event) < minuteOf(first.match, first.event) ? one : first,
      )
    : undefined
  const goalsOf = ({ game }: Match) => points({ deeds: game.log })
  const yellowsOf = ({ game }: Match) => count('yellow')({ deeds: game.log })
  const heatOf = ({ hotCount }: Match) => hotCount
  const tallies = teams.map((team) => ({ team, tally: teamTally(team, matches) }))
  const attack = most(tallies, ({ tally }) => points(tally))
  // Negated so that the highest value means the fewest conceded: 3 and 1 become -3 and -1, and the
  // team with 1 wins. Teams without a game are left out, or their zero would beat those that
  // played.
  const defence = most(
    tallies.filter(({ tally }) => tally.games > 0),
    ({ tally }) => -(tally.conceded ?? 0),
  )
  // Without a prize the honour list is empty. Otherwise a placing takes its rankName from the
  // entry at the same index, so prizeRankDatas must be in the order of placings and at least as
  // long.
  const prize = prizeJson(call, competition)
  // Taken from the whole list, unfinished matches included, unlike the other records. visitCount
  // has the same scope, videoPlayCount the narrower one.
  const hottest = most(matches, heatOf)

  return {
    title: competition.name,
    logo: pictureUrl(call.origin, 'competition', competition.name),
    startDate: timeText(startsAt),
    endDate: timeText(endsAt),
    matchCount: matches.length,
    finishCount: finished.length,
    teamCount: teams.length,
    playerCount: teams.reduce((sum, { members }) => sum + members.length, 0),
    visitCount: matches.reduce((sum, match) => sum + heatOf(match), 0),
    videoPlayCount: finished.reduce((sum, match) => sum + heatOf(match), 0),
    timeSpan: Math.round((endsAt - startsAt) / DAY_MS),
    matchLiveCount: finished.length,
    videoTime:
      HOURS_OF_VIDEO * finished.flatMap((match) => videosOf(call.world, match, VideoType.replay)).length,
    goalPlayerCount: scorers.length,
    goalCount: points({ deeds }),
    yellowCardCount: cards.yellow,
    redCardCount: cards.red,
    goalAvg: average(points({ deeds })),
    yellowCardAvg: average(cards.yellow),
    redCardAvg: average(cards.red),
    fastestGoal: fastest && {
      value: minuteOf(fastest.match, fastest.event),
      playerName: fastest.event.player?.name,
      title: titleOf(fastest.match),
    },
    mostGoal: record(most(finished, goalsOf), goalsOf),
    mostYellowCard: record(most(finished, yellowsOf), yellowsOf),
    mostMatchLive: record(hottest, heatOf),
    mostVideoPlay: record(most(finished, heatOf), heatOf),
    teamHonorList: prize
      ? [
          {
            title: prize.prizeTitle,
            details: placings(competition, matches).map(({ place, team }, at) => ({
              rank: place,
              rankName: prize.prizeRankDatas[at].rankName,
              teamName: team.name,
            })),
          },
        ]
      : [],
    maxGoalCount: attack && points(attack.tally),
    maxGoalsTeam: attack?.team.name,
    minFumbleCount: defence?.tally.conceded,
    minFumbleTeam: defence?.team.name,
    maxGoalPlayer: person(scorers[0]),
    maxAssistPlayer: person(most(players, ({ tally }) => tally.assists)),
    firstPlayer: person(scorers[0]),
    secondPlayer: person(scorers[1]),
    thirdPlayer: person(scorers[2]),
  }
}

export const handlers: Handlers = {
  CompetitionFullStatistic: seasonJson,

  /** Whole stages. Here a row's id is the match's number in the competition. */
  CompSchedulesPeriod(call) {
    const played = call.world.matches
      .ofCompetition(namedCompetition(call))
      .sort((a, b) => a.kickOff - b.kickOff)
    // Numbered by kick-off across the whole competition, so a match keeps its number when a single
    // stage is asked for. Matches 31, 40 and 35 in that order become '1', '2' and '3'.
    const numbers = new Map(played.map(({ id }, at) => [id, String(at + 1)]))
    // The map is keyed by numbers, so matchID is converted first. A row made by roundJson alone
    // has no matchID, finds no number and gets an undefined id.
    const numbered = (row: Json) => ({ ...row, id: numbers.get(Number(row.matchID)) })
    // The stages come in the order asked. One unknown Id makes namedStage refuse the whole call.
    return call
      .list('Periods')
      .filter(isJson)
      .flatMap((period) => stageScheduleJson(call, namedStage(call, new Params(period).int('Id'))))
      .map((group) => ({ ...group, groupScheduleList: group.groupScheduleList.map(numbered) }))
  },

  TeamCompetitionSchedule(call) {
    const competition = namedCompetition(call)
    // Compared strictly with the teams' ids, so the list must hold numbers. A match between two of
    // the teams appears once.
    const ids = call.list('teamIds')
    const matches = call.world.matches
      .ofCompetition(competition)
      .filter(({ teams }) => teams.some(({ id }) => ids.includes(id)))
      .sort((a, b) => a.kickOff - b.kickOff)
    return {
      competitionName: competition.name,
      competitionLogo: pictureUrl(call.origin, 'competition', competition.name),
      schedule: matches.map((match) => {
        // Taken out of the row here and put back below just for matches that went long; spreading
        // false adds nothing.
        const { homeScorePoint, awayScorePoint, ...row } = scheduleRowJson(call, match) as Json
        const [home, away] = match.teams
        return {
          ...row,
          ...(match.game.wentLong && { homeScorePoint, awayScorePoint }),
          matchState: row.status,
          stadium: row.stadiumName,
          homeTeamLogo: teamLogo(call, home),
          awayTeamLogo: teamLogo(call, away),
          winOutTeamID: winnerOf(match)?.id,
        }
      }),
    }
  },

  /** A round's results, with the tables and the rankings as they stand. */
  CompScoreRankRound(call) {
    const stage = namedStage(call)
    // planID may name a round or a group; both are looked up below.
    const ids = [call.int('planID')]
    const ofStage = call.world.matches
      .ofCompetition(stage.competition)
      .filter(({ round }) => round.stage === stage)
    const chosen = ofStage.filter(
      ({ round, group }) =>
        ids.includes(round.id) ||
        ids.includes(group?.id) ||
        (!ids[0] && round.name === call.text('roundName')),
    )
    const tables = stageTableJson(call, stage).scoreRankGroupList
    // Just the first ranking is sent. There is none while no player has anything to count, and the
    // list is then empty.
    const [ranking] = playerRankingsJson(call, stage.competition)
    // The field name depends on the sport: shootRank for football, playerRank for the rest.
    const key = stage.competition.sportType === Sport.football ? 'shootRank' : 'playerRank'
    return {
      roundName: call.text('roundName'),
      scheduleList: chosen
        .sort((a, b) => a.kickOff - b.kickOff)
        .map((match) => ({
          ...scheduleRowJson(call, match),
          homePlayerScore: scorersJson(match, 0),
          awayPlayerScore: scorersJson(match, 1),
        })),
      // A league has one table, which needs no name.
      scoreRankGroupList: tables.map((table) =>
        stage.mode === StageMode.groups ? table : { ...table, groupName: '' },
      ),
      [key]: ranking?.groupData ?? [],
    }
  },
}

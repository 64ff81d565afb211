/*
 * Lays out a competition as stages, rounds, groups and match rows. The period list gives clients
 * the ids with which they can then ask for part of a stage. Every match row starts from the fields
 * of its round, so a round without matches can still be shown in the same form. The stage and row
 * builders are exported and also serve the posters.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { type Competition, type Round, type Stage, StageMode } from '../../world/competitions.ts'
import type { Match } from '../../world/matches.ts'
import { gradeOf, winnerOf } from '../../world/standings.ts'
import { matchJson } from '../matches/match_json.ts'
import { namedCompetition } from './competitions.ts'

/** The match that is on, or else the next one, or else the last. */
function currentMatch(matches: Match[]): Match | undefined {
  // Postponed matches are ignored. The filter copies, so the sort leaves the caller's array alone.
  const dated = matches.filter((match) => !match.postponed).sort((a, b) => a.kickOff - b.kickOff)
  const open = dated.filter(({ game }) => !game.finished)
  // If several matches are on, the one that kicked off last is taken. With no dated match the
  // result is undefined.
  return open.findLast(({ game }) => game.elapsed > 0) ?? open.at(0) ?? dated.at(-1)
}

/** The stages with their rounds and groups. Clients add the "组" to a name that has a value. */
export function periodsJson(call: Call, competition: Competition) {
  const matches = call.world.matches.ofCompetition(competition)
  // Without a current match the first stage counts as current.
  const currentStage = currentMatch(matches)?.round.stage ?? competition.stages[0]
  return competition.stages.map((stage, index) => {
    // Worked out within the stage, so a stage that is over or still ahead has a current round too.
    const current = currentMatch(matches.filter((match) => match.round.stage === stage))?.round
    const entry = (id: number, name: string, isRound: boolean) => ({
      name,
      isRound,
      value: isRound ? 0 : id,
      planID: String(id),
      periodID: stage.id,
      isCuCurrentGroup: id === current?.id,
    })
    return {
      periodID: stage.id,
      name: stage.name,
      mode: stage.mode,
      sort: index + 1,
      isCuCurrentPeriod: stage === currentStage,
      dicList: [
        ...stage.rounds.map(({ id, name }) => entry(id, name, true)),
        ...stage.groups.map(({ id, name }) => entry(id, name, false)),
      ],
    }
  })
}

/** All that is known of a row whose teams are still to be decided. */
export function roundJson(round: Round) {
  const { stage } = round
  return {
    id: String(round.id),
    competitionID: stage.competition.id,
    periodID: stage.id,
    periodMode: String(stage.mode),
    roundNum: stage.rounds.indexOf(round) + 1,
    roundName: round.name,
    finalGrade: gradeOf(round),
    status: 0,
  }
}

/**
 * The spreads must keep this order. roundJson gives the round's id and a status of 0; matchJson
 * comes later and wins where both set a field, and the match's own id is set last.
 */
export function scheduleRowJson(call: Call, match: Match) {
  const { round, group } = match
  const { matches } = call.world
  // The matches among which matchIndex is counted, from 1: those of the group if there is one,
  // else those of the round.
  const fellows = group
    ? matches.ofCompetition(match.competition).filter((one) => one.group === group)
    : matches.ofRound(round)
  return {
    ...roundJson(round),
    ...matchJson(call, match),
    id: String(match.id),
    groupID: group?.id,
    groupName: group?.name,
    matchIndex: fellows.indexOf(match) + 1,
    winTeamID: winnerOf(match)?.id,
  }
}

/**
 * Searches the named competition alone, so the id of another competition's stage is refused.
 */
export function namedStage(call: Call, id = call.int('PeriodID')): Stage {
  const stage = namedCompetition(call).stages.find((one) => one.id === id)
  if (!stage) throw new Refusal('赛段不存在')
  return stage
}

/** The matches of the round or group that the call names; without either, of the whole stage. */
export function stageScheduleJson(call: Call, stage: Stage) {
  const all = call.world.matches.ofCompetition(stage.competition)
  // Either parameter may hold a round's or a group's id, since the period list puts both kinds in
  // planID.
  const ids = [call.int('PlanID'), call.int('RoundGroupValue')]
  const group = stage.groups.find(({ id }) => ids.includes(id))
  const round = stage.rounds.find(({ id, name }) => ids.includes(id) || name === call.text('roundName'))
  // An id that matches nothing is no error: the whole stage is returned.
  const rounds = round ? [round] : stage.rounds
  const rowsOf = (wanted: (match: Match) => boolean) =>
    all
      .filter((match) => rounds.includes(match.round) && wanted(match))
      .sort((a, b) => a.kickOff - b.kickOff)
      .map((match) => scheduleRowJson(call, match))

  // One entry per group. A named round still narrows the rows, so a group may come back with an
  // empty list.
  if (stage.mode === StageMode.groups) {
    return (group ? [group] : stage.groups).map((one) => ({
      groupId: one.id,
      groupName: one.name,
      groupScheduleList: rowsOf((match) => match.group === one),
    }))
  }
  // In the other modes there is one entry per round, and a round without matches shows a single
  // row made from the round alone.
  return rounds.map((one) => {
    const rows = rowsOf((match) => match.round === one)
    return {
      groupId: one.id,
      groupName: one.name,
      groupScheduleList: rows.length ? rows : [roundJson(one)],
    }
  })
}

export const handlers: Handlers = {
  CompPeriodList: (call) => periodsJson(call, namedCompetition(call)),
  CompSchedule: (call) => stageScheduleJson(call, namedStage(call)),
}

/*
 * Rearranges a schedule that arrives by group into rounds or days. `byRound` returns groups again,
 * so its result fits wherever the original groups did, while `byDay` returns a map whose insertion
 * order is the order of display.
 */
import {
  CompeScheduleGroup,
  type CompetitionScheduleData,
} from '@/models/competition/competition_schedule_data'
import { TimeTool } from '@/utils/text/time_tool'

/** "周二"; empty when there is no readable date. */
export function shortWeekday(date: string | undefined): string {
  const day = TimeTool.tryParse(date)
  // Turns 星期二 into 周二.
  return day ? TimeTool.weekdayOf(day).replace('星期', '周') : ''
}

/** The matches of all groups, by round. */
export function byRound(groups: CompeScheduleGroup[]): CompeScheduleGroup[] {
  // Matches without a round number are gathered under 0, so 其它 is sorted ahead of 第1轮.
  const rounds = new Map<number, CompetitionScheduleData[]>()
  for (const { groupName, groupScheduleList = [] } of groups) {
    for (const match of groupScheduleList) {
      // Written onto the incoming match itself, because the new group carries the round's name and
      // the match's own group would otherwise be lost.
      match.groupName = groupName
      const round = match.roundNum ?? 0
      rounds.set(round, [...(rounds.get(round) ?? []), match])
    }
  }
  const timeOf = ({ date }: CompetitionScheduleData) => TimeTool.dateToMillisecondsSinceEpoch(date)
  // An id that isn't a number counts as 0, which keeps NaN out of the tie-break between matches at
  // the same time.
  const numberOf = ({ id }: CompetitionScheduleData) => Number(id) || 0
  return [...rounds]
    .sort(([a], [b]) => a - b)
    .map(([round, matches]) =>
      CompeScheduleGroup.of({
        groupID: round,
        groupName: round ? `第${round}轮` : '其它',
        groupScheduleList: matches.sort((a, b) => timeOf(a) - timeOf(b) || numberOf(a) - numberOf(b)),
      }),
    )
}

/** The matches of all groups, by the day's label. */
export function byDay(groups: CompeScheduleGroup[]): Map<string, CompetitionScheduleData[]> {
  // Dates are compared as text, which is time order only while they share a year-first,
  // zero-padded format. Matches without a date come first, and `matchIndex` settles equal dates.
  const order = (a: CompetitionScheduleData, b: CompetitionScheduleData) => {
    const [first = '', second = ''] = [a.date, b.date]
    if (first === second) return (a.matchIndex ?? 0) - (b.matchIndex ?? 0)
    return first < second ? -1 : 1
  }
  const days = new Map<string, CompetitionScheduleData[]>()
  // `flatMap` builds a new array, so sorting leaves the groups' own lists as they were.
  for (const match of groups.flatMap((group) => group.groupScheduleList ?? []).sort(order)) {
    const label = TimeTool.formatDate(match.date, `M月d日 ${shortWeekday(match.date)}`) || '其它'
    days.set(label, [...(days.get(label) ?? []), match])
  }
  return days
}

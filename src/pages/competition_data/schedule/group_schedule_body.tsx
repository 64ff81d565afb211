/*
 * Lists the matches of the given part of a competition, without pulling down to reload.
 */
import { useViewState } from '@/platform/view_state'
import { ScheduleList, type SchedulePart, ScheduleState } from './schedule_list'

export default function GroupScheduleBody(part: SchedulePart) {
  return <ScheduleList list={useViewState(ScheduleState, part).list} pullDown={false} />
}

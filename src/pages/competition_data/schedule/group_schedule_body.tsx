import { usePagedList } from '@/components/lists/paged_list'
import { ScheduleList, type SchedulePart, scheduleOf } from './schedule_list'

export default function GroupScheduleBody(part: SchedulePart) {
  return <ScheduleList list={usePagedList(scheduleOf(part))} pullDown={false} />
}

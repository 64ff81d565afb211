/*
 * Shows live activities as a paged list of cards in two columns. MatActivState owns the list, and
 * the same object goes to useOnAir and to the list view, so both work on the same items. Tapping a
 * card turns its activity into room arguments and opens the live room.
 */
import { PagedListView } from '@/components/lists/paged_list_view'
import { LiActivityCard } from '@/components/live/li_column_view'
import { useOnAir } from '@/components/live/on_air_list'
import { LiveRoomMatchDetailMain } from '@/pages/live_room/live_room_match_detail_main_view'
import { activityRoomArgs } from '@/pages/live_room/open_activity'
import { useViewState } from '@/platform/view_state'
import { MatActivState } from './mat_activ_state'
import styles from './match_list.module.css'

export default function MatActivBody() {
  const { activities } = useViewState(MatActivState, {})
  useOnAir(activities)
  return (
    <PagedListView
      className={styles.activities}
      list={activities}
      columns={2}
      gap={25}
      failed="暂无数据"
      renderItem={(activity) => (
        <LiActivityCard
          activity={activity}
          onTap={() => void LiveRoomMatchDetailMain.push(activityRoomArgs(activity))}
        />
      )}
    />
  )
}

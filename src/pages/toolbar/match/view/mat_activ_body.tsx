import { PagedListView } from '@/components/lists/paged_list_view'
import { LiActivityCard } from '@/components/live/li_column_view'
import { LiveRoomMatchDetailMain } from '@/pages/live_room/live_room_match_detail_main_view'
import { activityRoomArgs } from '@/pages/live_room/open_activity'
import { useViewState } from '@/platform/view_state'
import { MatActivState } from './mat_activ_state'
import styles from './match_list.module.css'

export default function MatActivBody(props: object) {
  const { activities } = useViewState(MatActivState, props)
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

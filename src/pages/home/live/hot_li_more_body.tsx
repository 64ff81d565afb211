/*
 * Shows live rooms in two columns with the anchor podium as the list's head. Both come from one
 * HotLiMoreState, and the podium is left out while there are no anchors.
 */
import { PagedListView } from '@/components/lists/paged_list_view'
import { LiRoomCard } from '@/components/live/live_room_cards'
import { useOnAir } from '@/components/live/on_air_list'
import { useViewState } from '@/platform/view_state'
import type { LiveMoreRouter } from '@/routes/entity/page_routers'
import { AnchorPodium } from './anchor_podium'
import styles from './hot_li_more.module.css'
import { HotLiMoreState } from './hot_li_more_state'

/** Live rooms, under the five most popular anchors. */
export default function HotLiMoreView(props: { args: LiveMoreRouter }) {
  // `rooms` stays the same object for the state's life; `anchors` is replaced with each first
  // page.
  const { rooms, anchors } = useViewState(HotLiMoreState, props)
  useOnAir(rooms)
  return (
    <PagedListView
      className={styles.page}
      list={rooms}
      columns={2}
      gap={25}
      head={anchors.length > 0 && <AnchorPodium anchors={anchors} />}
      renderItem={(room) => <LiRoomCard room={room} />}
    />
  )
}

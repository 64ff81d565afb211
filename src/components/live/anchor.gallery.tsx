/*
 * Shows the anchor view for three made-up rooms, with a toast in place of what a tap on the avatar
 * would open.
 */
import { useEffect } from 'react'
import { Block, Sample } from '@/gallery/sample'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { G } from '@/utils/g'
import { LiveStreamingAnchorView } from './live_streaming_anchor_view'

/**
 * The like counts lie below, above and exactly at 10,000. The second room has a `vipID`, and the
 * third lacks an author name and is already followed.
 */
const ROOMS = [
  { id: '1', userID: '1002', authorName: '老周说球', likeCount: 328 },
  { id: '2', userID: '1003', authorName: '滨江联队官方直播间', likeCount: 25_999, vipID: '1' },
  { id: '3', userID: '1004', likeCount: 10_000, isFavoriteAuthor: true },
].map((room) => LiRoomDetailDataModel.of(room))

export default function AnchorGallery() {
  // The follow state is kept in the shared `Relations`, so it is handed over once, after the first
  // drawing. `ROOMS` never changes, hence the empty dependencies.
  useEffect(() => Provider.of(Relations).learn(ROOMS.flatMap(({ relations }) => relations)), [])
  return (
    <Sample title="LiveStreamingAnchorView">
      {ROOMS.map((room) => (
        <Block key={room.id}>
          <LiveStreamingAnchorView room={room} onTapAvatar={() => G.toast('onTapAvatar')} />
        </Block>
      ))}
    </Sample>
  )
}

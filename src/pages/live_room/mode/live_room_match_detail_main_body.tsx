/*
 * Holds a live room or a match page in one place and swaps them through its own state, so that
 * switching adds no route.
 */
import { useState } from 'react'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { isMatchPage, LiRoomDetailPageRouter, MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { LiveStreamingDetailsView } from '../live_streaming_details_view'

type Args = LiRoomDetailPageRouter | MatDetailsPageRouter

/** A live room or a match page, by its arguments. Each can put the other in its place. */
export default function LiveRoomMatchDetailMainBody(props: { args: Args }) {
  const [args, setArgs] = useState(props.args)

  if (!isMatchPage(args)) {
    // Set on the arguments object during render, where the room looks for it. Without this
    // callback the room would replace its whole route to show the match.
    args.onSwitchToMatchDetail = ({ matchID, sportType, sources }) =>
      setArgs(
        MatDetailsPageRouter.of({
          matchInfo: MatInfoDataModel.of({ matchID, sportType }),
          liveRoomID: args.roomID,
          sourceID: sources?.[0]?.sourceID,
        }),
      )
    return <LiveStreamingDetailsView args={args} />
  }
  args.onSwitchToLiveRoom = ({ roomID }) => setArgs(LiRoomDetailPageRouter.of({ roomID }))
  return <MatDetailView args={args} />
}

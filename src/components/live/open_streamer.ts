import type { LiSourceModel } from '@/models/live/li_source_model'
import { MyFollowView } from '@/pages/mine/my_follow_view'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { UserPageRouter } from '@/routes/entity/page_routers'

/** Opens the page of a source's streamer, or its room when it names nobody. */
export async function openStreamer(
  runner: ActionRunner,
  { authorUserID, sourceId }: Pick<LiSourceModel, 'authorUserID' | 'sourceId'>,
): Promise<void> {
  if (!authorUserID) {
    void MyFollowView.startMyself(UserPageRouter.of({ tabIndex: 1, isLive: true, roomId: sourceId }))
    return
  }
  const user = await runner.run(() => new RequestTool().user.getUserPerson(authorUserID), {
    key: openStreamer,
  })
  if (!user) return
  void MyFollowView.startMyself(
    UserPageRouter.of({ userId: user.id, isLive: user.canLive, roomId: user.roomID }),
  )
}

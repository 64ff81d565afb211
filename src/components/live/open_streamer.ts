/*
 * Resolves a stream source to a page. With a user ID it first fetches the user, because the page
 * needs their room and whether they can go live, neither of which the source carries.
 */
import type { LiSourceModel } from '@/models/live/li_source_model'
import { MyFollowView } from '@/pages/mine/my_follow_view'
import { whileHere } from '@/platform/navigator'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { UserPageRouter } from '@/routes/entity/page_routers'

/** Opens the page of a source's streamer, or its room when it names nobody. */
export async function openStreamer(
  runner: ActionRunner,
  { authorUserID, sourceId }: Pick<LiSourceModel, 'authorUserID' | 'sourceId'>,
): Promise<void> {
  // No request is needed here: the source's own ID goes in as the room.
  if (!authorUserID) {
    void MyFollowView.startMyself(UserPageRouter.of({ tabIndex: 1, isLive: true, roomId: sourceId }))
    return
  }
  const find = () => new RequestTool().user.getUserPerson(authorUserID)
  // The function itself is the key, so every lookup started from here shares one key.
  const user = await whileHere(runner.run(find, { key: openStreamer }))
  if (!user) return
  void MyFollowView.startMyself(
    UserPageRouter.of({ userId: user.id, isLive: user.canLive, roomId: user.roomID }),
  )
}

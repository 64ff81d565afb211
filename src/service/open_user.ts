import { UserDataModel } from '@/models/account/user_data_model'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { LiSourceModel } from '@/models/live/li_source_model'
import { MyFollowView } from '@/pages/user/my_follow_view'
import { whileHere } from '@/platform/navigator'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

/** Opens the author's homepage, which for a streamer is their room. */
export async function pushUserPerson(
  action: ActionRunner,
  { user: author }: Pick<DisDataModel, 'user'>,
  { onMissing }: { onMissing?: () => void } = {},
): Promise<void> {
  const id = author?.id
  if (!id) return onMissing?.()
  const options = { key: 'author', failure: '加载失败', overlay: false }
  const find = async () => {
    const profile = await new RequestTool().user.getUserPerson(id)
    if (!profile) onMissing?.()
    return profile
  }
  const user = await whileHere(action.run(find, options))
  if (!user) return
  void MyFollowView.startMyself(
    UserPageRouter.of({ userID: user.id, isLive: user.canLive, roomID: user.roomID }),
  )
}

/** The same for a row of a list of streamers. */
export function pushStreamer(action: ActionRunner, id: string | undefined): Promise<void> {
  return pushUserPerson(
    action,
    { user: UserDataModel.of({ id }) },
    { onMissing: () => G.toast('主播不存在') },
  )
}

/** The same for whoever streams this source. One that names nobody opens its room. */
export async function openStreamer(
  action: ActionRunner,
  { authorUserID: id, sourceID: roomID }: Pick<LiSourceModel, 'authorUserID' | 'sourceID'>,
): Promise<void> {
  if (id) await pushUserPerson(action, { user: UserDataModel.of({ id }) })
  else void MyFollowView.startMyself(UserPageRouter.of({ tabIndex: 1, isLive: true, roomID }))
}

import { FavType } from '@/common/fav_type'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

/** Takes the last published follow change over if it is about this match. Answers whether it was. */
export function adoptFollowChange(match: MatInfoDataModel): boolean {
  const { favType, favId, favMatch, isFollow } = Provider.of(MatchFollowNoti)
  const isAbout =
    favType === FavType.match && favId === String(match.matchID) && favMatch?.sportType === match.sportType
  if (isAbout) match.isFavorite = isFollow
  return isAbout
}

/** Follows the match or lets it go, and tells the user and the lists. Answers whether the server agreed. */
export async function toggleFollow(match: MatInfoDataModel): Promise<boolean> {
  const id = String(match.matchID)
  const follow = !match.isFavorite
  const { user } = new RequestTool()
  const change = follow ? user.userFavoriteCreate : user.userFavoriteDelete
  const isDone = await change(id, FavType.match, { sportType: match.sportType }).catch(() => false)
  G.toast(`${follow ? '关注' : '取消关注'}${isDone ? '成功' : '失败'}`)
  if (!isDone) return false
  match.isFavorite = follow
  Provider.of(MatchFollowNoti).changeFollowStatus(FavType.match, id, follow, match)
  return true
}

export class CusNoticeState extends ViewState<{ match: MatInfoDataModel }> {
  initState() {
    const adopt = () => adoptFollowChange(this.props.match) && this.setState()
    this.own(Provider.of(MatchFollowNoti).addListener(adopt))
  }

  /** Goes on when the row has scrolled away: the other lists must still hear of it. */
  async toggle(): Promise<void> {
    if (!G.requireSignIn()) return
    await this.run(() => toggleFollow(this.props.match), { overlay: false })
  }
}

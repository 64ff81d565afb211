import { FavType } from '@/common/fav_type'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

export interface FollowTarget {
  isFollow?: boolean
  targetId: string
  favType?: FavType
  /** Gives the sport. */
  match?: MatInfoDataModel
  onChange?: (isFollow: boolean) => void
}

export function matchTarget(match: MatInfoDataModel): FollowTarget {
  return {
    isFollow: match.isFavorite,
    targetId: String(match.matchID),
    favType: FavType.match,
    match,
    onChange: (isFollow) => {
      match.isFavorite = isFollow
    },
  }
}

function _adopt(target: FollowTarget): boolean {
  const { favType, favId, favMatch, isFollow } = Provider.of(MatchFollowNoti)
  if (isFollow === undefined || favType !== target.favType || favId !== target.targetId) return false
  const isAbout =
    favType === FavType.liveActivity ||
    (favType === FavType.match && favMatch?.sportType === target.match?.sportType)
  if (isAbout) target.onChange?.(isFollow)
  return isAbout
}

async function _toggle({ isFollow, targetId, favType, match, onChange }: FollowTarget): Promise<boolean> {
  const verb = isFollow ? '取消关注' : '关注'
  if (favType === undefined) {
    G.toast(`${verb}失败，错误的关注类型`)
    return false
  }
  const { user } = new RequestTool()
  const change = isFollow ? user.userFavoriteDelete : user.userFavoriteCreate
  const isDone = await change(targetId, favType, { sportType: match?.sportType }).catch(() => false)
  G.toast(`${verb}${isDone ? '成功' : '失败'}`)
  if (!isDone) return false
  onChange?.(!isFollow)
  Provider.of(MatchFollowNoti).changeFollowStatus(favType, targetId, !isFollow, match)
  return true
}

/** Takes the last published follow change over if it is about this match. Answers whether it was. */
export const adoptFollowChange = (match: MatInfoDataModel) => _adopt(matchTarget(match))

/** Follows the match or lets it go, and tells the user and the lists. Answers whether the server agreed. */
export const toggleFollow = (match: MatInfoDataModel) => _toggle(matchTarget(match))

export class CusNoticeState extends ViewState<FollowTarget> {
  isFollow = this.props.isFollow === true

  initState() {
    this.own(Provider.of(MatchFollowNoti).addListener(() => _adopt(this._target())))
    // The row may have been out of sight when the change came.
    _adopt(this._target())
  }

  didUpdateProps(old: FollowTarget) {
    this._show(this.props.isFollow === true)
    if (old.targetId !== this.props.targetId) _adopt(this._target())
  }

  /** Goes on when the row has scrolled away: the other lists must still hear of it. */
  async toggle(): Promise<void> {
    if (!G.requireSignIn()) return
    await this.run(() => _toggle(this._target()), { overlay: false })
  }

  private _show(isFollow: boolean) {
    if (isFollow === this.isFollow) return
    this.isFollow = isFollow
    this.setState()
  }

  private _target(): FollowTarget {
    const { targetId, onChange } = this.props
    return {
      ...this.props,
      isFollow: this.isFollow,
      onChange: (isFollow) => {
        onChange?.(isFollow)
        // By the time of a reply, this view may show another record.
        if (targetId === this.props.targetId) this._show(isFollow)
      },
    }
  }
}

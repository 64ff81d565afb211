import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { FollowReqService } from '@/service/follow_req_service'
import { G } from '@/utils/g'

export interface FollowProps {
  favoriteId: string | undefined
  favType: FavType
  sportType?: number
  /** The button goes back to it whenever the owner draws, so the owner keeps what `onChanged` tells it. */
  isFollow: boolean | undefined
  onChanged?: (isFollow: boolean) => void
  /** Told when a login that the button opened has ended, however it ended. */
  refresh?: (didLogin: true) => void
  /** False asks the server even when nobody is signed in. */
  needsSignIn?: boolean
  /** Replaces the usual request and its toasts. Answers whether the server agreed. */
  send?: (isFollow: boolean) => Promise<boolean>
  /** Shows the loading overlay during the request. */
  overlay?: boolean
}

/** The signed-in user follows one user more, or one less. */
export function countFollowedUser(isFollow: boolean): void {
  const { user } = CacheUserTool
  if (!user) return
  user.followManSum = Math.max(0, (user.followManSum ?? 0) + (isFollow ? 1 : -1))
  Provider.of(UserModelNoti).user = user
}

export class FollowBtniewState extends ViewState<FollowProps> {
  isFollow = this.props.isFollow ?? false

  didUpdateProps() {
    const { isFollow = false } = this.props
    if (isFollow !== this.isFollow) this._show(isFollow)
  }

  async onFollowClick(): Promise<void> {
    const { favoriteId, favType, sportType, refresh, send, needsSignIn = true, overlay = false } = this.props
    if (needsSignIn && !CacheUserTool.user) {
      await G.launchLogin()
      return refresh?.(true)
    }
    const isFollow = !this.isFollow
    const onDone = () => {
      if (favType === FavType.user) countFollowedUser(isFollow)
      if (!this.mounted || favoriteId !== this.props.favoriteId) return
      this._show(isFollow)
      this.props.onChanged?.(isFollow)
    }
    const change = isFollow ? 'favoriteCreate' : 'favoriteDelete'
    const work = async () => {
      if (!send) await new FollowReqService()[change](favoriteId, favType, onDone, { sportType })
      else if (await send(isFollow)) onDone()
    }
    await this.run(work, { overlay })
  }

  private _show(isFollow: boolean): void {
    this.setState(() => {
      this.isFollow = isFollow
    })
  }
}

/*
 * Refreshes the match and content follow lists and announces a change of account on the event bus.
 */
import { LoginEBModel } from '@/models/account/login_models'
import { Provider } from '@/platform/notifier'
import { FindFollowNoti } from '@/provider/content_notis'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { G } from '@/utils/g'

export function refreshFollowLists(): void {
  Provider.of(MatchFollowNoti).notifyRefresh()
  Provider.of(FindFollowNoti).notifyRefresh()
}

/** Tells the screens that somebody has signed in or out. */
export function announceLogin(isLogin: boolean): void {
  // Runs for signing out as well as in, and before the event is fired.
  refreshFollowLists()
  G.eventBus.fire(LoginEBModel.of({ isLogin }))
}

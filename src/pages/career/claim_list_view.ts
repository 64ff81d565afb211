/*
 * Opens the claim list once the user is signed in and verified, in that order.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { G } from '@/utils/g'

const VERIFIED = 1

export const ClaimListView = {
  launch(): void {
    if (!G.requireSignIn()) return
    if (CacheUserTool.user?.authStatus === VERIFIED) G.pushNamed('/claimListWidget')
    else G.toast('请先实名认证')
  },
}

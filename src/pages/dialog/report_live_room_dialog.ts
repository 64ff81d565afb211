/*
 * Opens the live room sheet once the viewer is signed in and the room may be acted on. The outcome
 * reaches the caller through props.onResult, not through the returned promise.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { showSheetOnce } from '@/components/dialog/show_sheet_once'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'
import type { ReportLiveRoomProps } from './report_live_room_state'

export const ReportLiveRoomDialog = screen(() => import('./report_live_room_body'), {
  async showReportDialog(props: ReportLiveRoomProps): Promise<void> {
    if (!G.requireSignIn()) return
    const isOwn = CacheUserTool.isViewer(props.room?.userID)
    // One that was shielded before is let back in.
    if (isOwn && !props.isShielded) return G.toast('不能屏蔽或举报自己的直播间')
    await showSheetOnce(ReportLiveRoomDialog, props)
  },
})

import { createElement } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { showSheet } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'
import type { ReportLiveRoomProps } from './report_live_room_state'

export const ReportLiveRoomDialog = screen(() => import('./report_live_room_body'), {
  async showReportDialog(props: ReportLiveRoomProps): Promise<void> {
    if (!CacheUserTool.user) return void G.launchLogin()
    await ReportLiveRoomDialog.preload()
    await showSheet(createElement(ReportLiveRoomDialog, props))
  },
})

import { createElement } from 'react'
import { showSheet } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'
import type { ReportLiveRoomProps } from './report_live_room_state'

export const ReportLiveRoomDialog = screen(() => import('./report_live_room_body'), {
  async showReportDialog(props: ReportLiveRoomProps): Promise<void> {
    if (!G.requireSignIn()) return
    await ReportLiveRoomDialog.preload()
    await showSheet(createElement(ReportLiveRoomDialog, props))
  },
})

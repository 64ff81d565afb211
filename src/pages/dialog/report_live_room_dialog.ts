import { showSheetOnce } from '@/components/dialog/show_sheet_once'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'
import type { ReportLiveRoomProps } from './report_live_room_state'

export const ReportLiveRoomDialog = screen(() => import('./report_live_room_body'), {
  async showReportDialog(props: ReportLiveRoomProps): Promise<void> {
    if (G.requireSignIn()) await showSheetOnce(ReportLiveRoomDialog, props)
  },
})

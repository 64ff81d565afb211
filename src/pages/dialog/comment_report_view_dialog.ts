import { showDialogOnce } from '@/components/dialog/show_sheet_once'
import { screen } from '@/platform/screen'

export interface ReportReason {
  text: string
  /** The `reasonType` of the report. */
  code: number
}

export const CommentReportViewDialog = screen(() => import('./comment_report_body'), {
  /** Answers the reason that was picked; the caller sends the report. */
  async show(reasons?: ReportReason[]): Promise<ReportReason | undefined> {
    return showDialogOnce(CommentReportViewDialog, { reasons })
  },
})

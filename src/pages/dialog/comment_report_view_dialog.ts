import { createElement } from 'react'
import { showDialog } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { screen } from '@/platform/screen'

export interface ReportReason {
  text: string
  /** The `reasonType` of the report. */
  code: number
}

export const CommentReportViewDialog = screen(() => import('./comment_report_body'), {
  /** Answers the reason that was picked; the caller sends the report. */
  async show(reasons?: ReportReason[]): Promise<ReportReason | undefined> {
    return oneAtATime(CommentReportViewDialog, async () => {
      await CommentReportViewDialog.preload()
      return showDialog<ReportReason>(createElement(CommentReportViewDialog, { reasons }))
    })
  },
})

import type { ReactNode } from 'react'
import { showSheetOnce } from '@/components/dialog/show_sheet_once'
import type { ReModel } from '@/models/account/report_models'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'

export const CusReportBottomSheet = screen(() => import('./report_sheet_body'), {
  /** `header` is a preview of what is reported. Whoever isn't signed in gets the login instead. */
  async show(report: ReModel | undefined, { header }: { header?: ReactNode } = {}): Promise<void> {
    if (G.requireSignIn()) await showSheetOnce(CusReportBottomSheet, { report, header })
  },
})

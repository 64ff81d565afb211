import { createElement, type ReactNode } from 'react'
import type { ReModel } from '@/models/account/report_models'
import { showSheet } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'

export const CusReportBottomSheet = screen(() => import('./report_sheet_body'), {
  /** `header` is a preview of what is reported. Whoever isn't signed in gets the login instead. */
  async show(report: ReModel | undefined, { header }: { header?: ReactNode } = {}): Promise<void> {
    if (!G.requireSignIn()) return
    await CusReportBottomSheet.preload()
    await showSheet(createElement(CusReportBottomSheet, { report, header }))
  },
})

import type { ReModel } from '@/models/account/report_models'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { ReportReqService } from '@/service/report_req_service'
import { G } from '@/utils/g'

export const REPORTING = 'report'

/** Sends the report, tells the user how it went and keeps one that was accepted. Answers whether it was. */
export async function sendReport(action: ActionRunner, report: ReModel): Promise<boolean> {
  const options = { key: REPORTING, failure: '举报失败', overlay: false }
  return (await action.run(() => _send(report), options)) ?? false
}

async function _send(report: ReModel): Promise<boolean> {
  const reply = await new RequestTool().find.report(report)
  if (reply.status !== 1) {
    G.toast(reply.msg ?? '举报失败')
    return false
  }
  G.toast('举报成功')
  void new ReportReqService().saveReportRecord(report)
  return true
}

import type { ReModel } from '@/models/account/report_models'
import { RequestTool } from '@/request/request_tool'
import { ReportReqService } from '@/service/report_req_service'
import { G } from '@/utils/g'

/** Sends the report, tells the user how it went and keeps one that was accepted. Answers whether it was. */
export async function sendReport(report: ReModel): Promise<boolean> {
  const reply = await new RequestTool().find.report(report).catch(console.warn)
  if (reply?.status !== 1) {
    G.toast(reply?.msg ?? '举报失败')
    return false
  }
  G.toast('举报成功')
  void new ReportReqService().saveReportRecord(report)
  return true
}

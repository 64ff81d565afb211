/*
 * Stamps a report with the signed-in user, an id and a time before handing it to the DAO, and
 * counts that user's reports; with nobody signed in, nothing is written and the count is 0.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ReportDaoProvider } from '@/dao/report_dao_provider'
import { reportingFailure } from '@/db/write_failure'
import type { ReModel } from '@/models/account/report_models'
import { TimeTool } from '@/utils/text/time_tool'

/** The reports that the signed-in user has made. */
export class ReportReqService {
  private readonly _provider = new ReportDaoProvider()

  async saveReportRecord(report: ReModel): Promise<void> {
    const operatorID = CacheUserTool.user?.id
    if (operatorID === undefined) return
    // The caller's own object is changed: whatever id, operator or time it carried is overwritten.
    report.id = String(Date.now())
    report.operatorID = operatorID
    report.reportTime = TimeTool.dateToString()
    await reportingFailure(() => this._provider.insert(report))
  }

  async countUserReport(userID: string | undefined): Promise<number> {
    const operatorID = CacheUserTool.user?.id
    return operatorID === undefined ? 0 : this._provider.countUserReport(operatorID, userID)
  }
}

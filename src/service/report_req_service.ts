import { CacheUserTool } from '@/cache/cache_user_tool'
import { ReportDaoProvider } from '@/dao/report_dao_provider'
import { reportingFailure } from '@/db/write_failure'
import type { ReModel } from '@/models/account/report_models'
import { TimeTool } from '@/utils/text/time_tool'

/** The reports that the signed-in user has made. */
export class ReportReqService {
  private readonly _provider = new ReportDaoProvider()

  async saveReportRecord(report: ReModel): Promise<void> {
    const operatorId = CacheUserTool.user?.id
    if (operatorId === undefined) return
    report.id = String(Date.now())
    report.operatorId = operatorId
    report.reportTime = TimeTool.dateToString()
    await reportingFailure(() => this._provider.insert(report))
  }

  async countUserReport(userId: string | undefined): Promise<number> {
    const operatorId = CacheUserTool.user?.id
    return operatorId === undefined ? 0 : this._provider.countUserReport(operatorId, userId)
  }
}

import { DbProvider } from '@/db/db_provider'
import type { ReModel } from '@/models/account/report_models'

const USER_REPORT = 3

export class ReportDaoProvider extends DbProvider {
  readonly table = 'user_report'

  async insert(report: ReModel): Promise<void> {
    await this.put(report.toJson(), { timeKey: true })
  }

  countUserReport(operatorId: string, userId: string | undefined): Promise<number> {
    return this.count({ reportType: USER_REPORT, operatorId, userId })
  }
}

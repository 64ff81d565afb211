/*
 * Stores reports and counts those that one operator has made about one user; the count takes in
 * only rows whose type is that of a user.
 */
import { TargetType } from '@/common/target_type'
import { DbProvider } from '@/db/db_provider'
import type { ReModel } from '@/models/account/report_models'

export class ReportDaoProvider extends DbProvider {
  readonly table = 'user_report'

  async insert(report: ReModel): Promise<void> {
    await this.put(report.toJson(), { raiseKey: true })
  }

  countUserReport(operatorID: string, userID: string | undefined): Promise<number> {
    return this.count({ reportType: TargetType.user, operatorId: operatorID, userId: userID })
  }
}

/*
 * Passes bookings on to the local notification table, with one provider per service instance; the
 * number that insert resolves to comes from that provider.
 */
import { LocalNotiDaoProvider, type LocalNotiModel } from '@/dao/local_noti_dao_provider'
import { reportingFailure } from '@/db/write_failure'

/** Gives each booked activity the id of its notification. */
export class LocalNotiReqService {
  private readonly _provider = new LocalNotiDaoProvider()

  insert(activeID: string, startTime: string, lowestID: number): Promise<number> {
    return this._provider.insert(activeID, startTime, lowestID)
  }

  getByActiveID(activeID: string): Promise<LocalNotiModel | undefined> {
    return this._provider.getByActiveID(activeID)
  }

  deleteByActiveID(activeID: string): Promise<number> {
    return this._provider.deleteByActiveID(activeID)
  }

  /**
   * Unlike the other methods, this one runs inside reportingFailure, which is handed a function so
   * that the deletion starts within it.
   */
  delete(): Promise<boolean> {
    return reportingFailure(() => this._provider.delete())
  }
}

import { LocalNotiDaoProvider, type LocalNotiModel } from '@/dao/local_noti_dao_provider'
import { reportingFailure } from '@/db/write_failure'

/** Gives each booked activity the id of its notification. */
export class LocalNotiReqService {
  private readonly _provider = new LocalNotiDaoProvider()

  insert(activeId: string, startTime: string, lowestId: number): Promise<number> {
    return this._provider.insert(activeId, startTime, lowestId)
  }

  getByActiveId(activeId: string): Promise<LocalNotiModel | undefined> {
    return this._provider.getByActiveId(activeId)
  }

  deleteByActiveId(activeId: string): Promise<number> {
    return this._provider.deleteByActiveId(activeId)
  }

  delete(): Promise<boolean> {
    return reportingFailure(() => this._provider.delete())
  }
}

import { DbProvider } from '@/db/db_provider'
import { type Fields, Model, text } from '@/platform/model'

const LATEST_COUNT = 30

export class RequestLogModel extends Model {
  requestID?: string
  time?: string
  /** Which client got the reply: "1" Android, "2" iOS, "3" a web page. */
  source?: string

  static fields: Fields<RequestLogModel> = { requestID: text, time: text, source: text }
}

/** Its writes never fail: they answer 0, and a table of an older shape is dropped to be made anew. */
export class RequestLogDaoProvider extends DbProvider {
  readonly table = 'kvlerequestlog'

  insert(requestID: string, time: string, source: string): Promise<number> {
    return this.put({ requestID, time, source }).catch((error) => this._repair(error))
  }

  getLatestRecordsByLimitCount(): Promise<RequestLogModel[]> {
    const query = { orderBy: 'time desc, rowid desc', limit: LATEST_COUNT }
    return this.select((row) => RequestLogModel.fromJson(row), {}, query)
  }

  getTotalCount(): Promise<number> {
    return this.count({})
  }

  /** Removes the oldest rows. */
  deleteRowByLimitCount(count: number): Promise<number> {
    const oldest = `SELECT requestID FROM ${this.table} ORDER BY time, rowid LIMIT ?`
    return this.run({ sql: `DELETE FROM ${this.table} WHERE requestID IN (${oldest})`, bind: [count] }).then(
      ([{ changes }]) => changes,
      (error) => this._repair(error),
    )
  }

  async doesKeyExist(): Promise<boolean> {
    const [{ rows }] = await this.run({ sql: `PRAGMA table_info(${this.table})` })
    return rows.some(({ name }) => name === this.keyColumn)
  }

  async drop(): Promise<void> {
    await this.run({ sql: `DROP TABLE ${this.table}` })
  }

  private async _repair(error: unknown): Promise<number> {
    console.warn('The request log was not written', error)
    try {
      if (!(await this.doesKeyExist())) await this.drop()
    } catch {
      // The database itself is out of reach; the next failure tries again.
    }
    return 0
  }
}

export class RequestLogReqService {
  private readonly _provider = new RequestLogDaoProvider()

  insert(requestID: string, time: string, source: string): Promise<number> {
    return this._provider.insert(requestID, time, source)
  }

  /** The newest rows, newest first. */
  getLatestRecordsByLimitCount(): Promise<RequestLogModel[]> {
    return this._provider.getLatestRecordsByLimitCount()
  }

  getTotalCount(): Promise<number> {
    return this._provider.getTotalCount()
  }

  async deleteRowByLimitCount(count: number): Promise<number> {
    return count > 0 ? this._provider.deleteRowByLimitCount(count) : 0
  }
}

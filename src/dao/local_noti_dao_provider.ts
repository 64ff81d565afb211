import { DbProvider } from '@/db/db_provider'
import { type Fields, int, looseText, Model } from '@/platform/model'

export class LocalNotiModel extends Model {
  /** The notification's id. */
  id = 0
  /** Milliseconds since the epoch. */
  startTime?: string

  static fields: Fields<LocalNotiModel> = { id: int.or(0), startTime: looseText }
}

export class LocalNotiDaoProvider extends DbProvider {
  readonly table = 'kvllocalnoti'

  /** Answers the id of the activity's row; one that has a row keeps it. A new id is at least `lowestID`. */
  async insert(activeID: string, startTime: string, lowestID: number): Promise<number> {
    const row = { id: lowestID, activeId: activeID, startTime }
    const [, { rows }] = await this.run(
      this.inserting(row, { unless: { activeId: activeID }, raiseKey: true }),
      {
        sql: `SELECT id FROM ${this.table} WHERE activeId = ?`,
        bind: [activeID],
      },
    )
    return LocalNotiModel.fromJson(rows[0]).id
  }

  getByActiveID(activeID: string): Promise<LocalNotiModel | undefined> {
    return this.first((row) => LocalNotiModel.fromJson(row), { activeId: activeID })
  }

  deleteByActiveID(activeID: string): Promise<number> {
    return this.deleteWhere({ activeId: activeID })
  }
}

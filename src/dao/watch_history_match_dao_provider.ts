/*
 * Stores the matches that were watched and lists the latest first. A match is identified by its id
 * together with its sport type, so lookups, changes and deletions use both.
 */
import { DbProvider } from '@/db/db_provider'
import { type HistDelModel, HistoryMatchInfo } from '@/models/match/history_match_model'

export class WatchHistoryMatchDaoProvider extends DbProvider {
  readonly table = 'watch_history_match'

  getMatchInfoList(): Promise<HistoryMatchInfo[]> {
    // The rowid settles the order of matches with the same updateTime: the higher one comes first.
    return this.select(
      (row) => HistoryMatchInfo.fromJson(row),
      {},
      { orderBy: 'updateTime desc, rowid desc' },
    )
  }

  getMatchInfo(
    matchID: number | undefined,
    sportType: number | undefined,
  ): Promise<HistoryMatchInfo | undefined> {
    return this.first((row) => HistoryMatchInfo.fromJson(row), { matchID, sportType })
  }

  /** Changes the stored match; `orInsert` is stored when there is none. One step, so that saves can't cross. */
  async update(
    { matchID, sportType }: HistoryMatchInfo,
    changes: Partial<HistoryMatchInfo>,
    { orInsert }: { orInsert?: HistoryMatchInfo } = {},
  ): Promise<void> {
    const match = { matchID, sportType }
    const insertion = orInsert ? [this.inserting(orInsert.toJson(), { raiseKey: true, unless: match })] : []
    // The update runs first, so a newly inserted match is stored just as orInsert has it, without
    // the changes applied on top.
    await this.run(this.updating(changes, match), ...insertion)
  }

  async deleteById(matches: HistDelModel[]): Promise<void> {
    await this.run(...matches.map(({ matchID, sportType }) => this.deleting({ matchID, sportType })))
  }
}

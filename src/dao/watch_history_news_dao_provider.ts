import { DbProvider } from '@/db/db_provider'
import { WatHistNewsModel } from '@/models/content/wat_hist_news_model'
import type { HistUpdateModel } from '@/models/match/history_match_model'

const PAGE_SIZE = 10

export class WatchHistoryNewsDaoProvider extends DbProvider {
  readonly table = 'watch_history_news'

  /** Those of the ids that have a row. One question for a whole page, because its rows wait for the answer. */
  async knownAmong(contentIDs: string[]): Promise<Set<unknown>> {
    const places = contentIDs.map(() => '?').join()
    const sql = `SELECT contentId FROM ${this.table} WHERE contentId IN (${places})`
    const [{ rows }] = await this.run({ sql, bind: contentIDs })
    return new Set(rows.map((row) => row.contentId))
  }

  insert(news: WatHistNewsModel): Promise<number> {
    return this.put(news.toJson())
  }

  /** A page, counted from 1, of what anybody viewed on this device. */
  listByUserID(page: number): Promise<WatHistNewsModel[]> {
    const query = { orderBy: 'createTime desc, rowid desc', limit: PAGE_SIZE, offset: (page - 1) * PAGE_SIZE }
    return this.select((row) => WatHistNewsModel.fromJson(row), {}, query)
  }

  async updateById(updates: HistUpdateModel[]): Promise<void> {
    await this.run(
      ...updates.map(({ contentID, commentCount, likeCount, isLike, nickName }) =>
        this.updating(
          { commentCount, likeCount, isLike, ...(nickName && { nickName }) },
          { contentId: contentID },
        ),
      ),
    )
  }

  async deleteById(contentIDs: string[]): Promise<void> {
    await this.run(...contentIDs.map((contentID) => this.deleting({ contentId: contentID })))
  }
}

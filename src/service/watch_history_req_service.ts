/*
 * Stores what was watched on this device and reads it back, in three tables: matches, content rows
 * and the media of that content. Callers go through one service; writes pass through
 * `reportingFailure`, while the two reads let errors reach the caller. A content row and its media
 * are joined by the content ID: saving writes the row and then the media, and listing checks the
 * shield, rebuilds the item and attaches its media. Matches have no such second table and are
 * either renewed in place or inserted.
 */
import { TargetType } from '@/common/target_type'
import { MediaDataDaoProvider } from '@/dao/media_data_dao_provider'
import { WatchHistoryMatchDaoProvider } from '@/dao/watch_history_match_dao_provider'
import { WatchHistoryNewsDaoProvider } from '@/dao/watch_history_news_dao_provider'
import { reportingFailure } from '@/db/write_failure'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { DisGroupModel } from '@/models/content/feed_models'
import { WatHistNewsModel } from '@/models/content/wat_hist_news_model'
import type { HistDelModel, HistoryMatchInfo, HistUpdateModel } from '@/models/match/history_match_model'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { ShieldReqService } from './shield_req_service'

/** What a later save of a match renews; the rest stays as it was first stored. */
const RENEWED = [
  'homeScoreAll',
  'awayScoreAll',
  'homeScorePoint',
  'awayScorePoint',
  'status',
  'matchStatus',
  'isFavorite',
  'isHaveCollectVideo',
  'isHaveRecord',
  'hasLive',
  'isOnline',
] as const

/**
 * Flattens the item's author and related match into one row. The fields given here are assigned
 * last, so they win over what `displayDataToThis` has set. A missing user or match leaves its
 * fields undefined, except `isFavorite`, which becomes false.
 */
function _newsRow(item: DisDataModel, displayType: number | undefined): WatHistNewsModel {
  const { user, relatedData } = item
  return Object.assign(WatHistNewsModel.displayDataToThis(item), {
    displayType,
    createTime: G.getTime(),
    userID: user?.id,
    userLevel: user?.level,
    userPhoto: user?.photo,
    nickName: user?.nickName,
    isFavorite: user?.isFavorite === true,
    homeScore: relatedData?.homeScore,
    homeTeamName: relatedData?.homeTeamName,
    homeTeamPhoto: relatedData?.homeTeamPhoto,
    awayScore: relatedData?.awayScore,
    awayTeamName: relatedData?.awayTeamName,
    awayTeamPhoto: relatedData?.awayTeamPhoto,
    competitionName: relatedData?.competitionName,
    teamName: relatedData?.teamName,
  } satisfies Partial<WatHistNewsModel>)
}

/** The matches and content watched on this device. Writes never throw: they answer whether they worked. */
export class WatchHistoryReqService {
  private readonly _matches = new WatchHistoryMatchDaoProvider()
  private readonly _news = new WatchHistoryNewsDaoProvider()
  private readonly _media = new MediaDataDaoProvider()
  private readonly _shields = new ShieldReqService()

  /** Without `isInsert` only a watched match is renewed; without `editUpdateTime` it keeps its place. */
  saveMatch(info: HistoryMatchInfo, { editUpdateTime = true, isInsert = true } = {}): Promise<boolean> {
    const now = TimeTool.dateToString()
    // A pushed score says nothing of the follow and video flags, and must not wipe them.
    const renewed = RENEWED.filter((name) => isInsert || info[name] !== undefined)
    // With `isInsert` all eleven names are listed, even those undefined in `info`. Without it, a
    // push carrying just `homeScoreAll: 2` changes that one field.
    const changes: Partial<HistoryMatchInfo> = Object.fromEntries(renewed.map((name) => [name, info[name]]))
    if (editUpdateTime) changes.updateTime = now
    // The ID and times go onto a clone, so the caller's `info` keeps its own. `fresh` is handed
    // over just for the insert case; a stored match gets `changes` and so keeps its first
    // `createTime`.
    const fresh = Object.assign(info.clone(), { id: String(Date.now()), createTime: now, updateTime: now })
    return reportingFailure(() =>
      this._matches.update(info, changes, { orInsert: isInsert ? fresh : undefined }),
    )
  }

  /** Last watched first. */
  getMatchInfoList(): Promise<HistoryMatchInfo[]> {
    return this._matches.getMatchInfoList()
  }

  deleteMatchById(matches: HistDelModel[]): Promise<boolean> {
    return reportingFailure(() => this._matches.deleteById(matches))
  }

  deleteMatch(): Promise<boolean> {
    return reportingFailure(() => this._matches.delete())
  }

  async saveNewsHistory(item: DisDataModel, displayType: number | undefined): Promise<boolean> {
    const { contentID, mediaList } = item
    // Content without an ID can't be joined to its media or found again, so nothing is written and
    // the answer is false.
    if (!contentID) return false
    const row = _newsRow(item, displayType)
    return reportingFailure(async () => {
      // The row goes first: if it fails, no media are stored for content that has no row.
      await this._news.insert(row)
      if (mediaList?.length) await this._media.batchInsert(contentID, mediaList)
    })
  }

  /** Pages count from 1. Shielded items are left out, so a page may be short or empty without being the last. */
  async listWatchHistoryNews(page: number): Promise<{ list: DisGroupModel[]; hasMore: boolean }> {
    const rows = await this._news.listByUserID(page)
    const groups = await Promise.all(rows.map((row) => this._groupOf(row)))
    // `hasMore` looks at the rows before the shield filter. If 10 rows are read and all are
    // shielded, the list is empty and `hasMore` is still true; a page without rows ends the list.
    return { list: groups.filter((group) => group !== undefined), hasMore: rows.length > 0 }
  }

  updateNewsById(updates: HistUpdateModel[]): Promise<boolean> {
    return reportingFailure(() => this._news.updateById(updates))
  }

  deleteById(contentIDs: string[]): Promise<boolean> {
    return reportingFailure(() => this._news.deleteById(contentIDs))
  }

  /** Forgets all watched content. */
  delete(): Promise<boolean> {
    // Both deletions start together, so a reported failure doesn't mean that nothing was deleted.
    return reportingFailure(() => Promise.all([this._news.delete(), this._media.delete()]))
  }

  private async _groupOf(row: WatHistNewsModel): Promise<DisGroupModel | undefined> {
    const { contentID, pubTime: publishDate, displayType } = row
    if (await this._shields.checkShield(TargetType.content, { contentID, publishDate })) return undefined
    const item = row.toDisplayData()
    // The argument is the content ID, the key under which `saveNewsHistory` stored the media,
    // although the method's name speaks of a user.
    item.mediaList = await this._media.listByUserID(contentID)
    return DisGroupModel.of({ displayType, displayDatas: [item] })
  }
}

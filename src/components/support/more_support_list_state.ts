/*
 * Holds the entries of one ranking page by page and starts the support of one of them. Pages come
 * in through `_read`, and `entries` puts all that are loaded in order. After a successful gift the
 * list is read again and an event tells listeners which ranking has changed.
 */
import { PagedList } from '@/components/lists/paged_list'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { byLikes, loadRanking, type RankSubject, RankType, SuppListUpdateEvent } from './ranking'
import { supportEntry } from './support_actions'

const TEAMS_PER_PAGE = 10

export interface RankingProps {
  subject: RankSubject
  rankType: RankType
}

export class MoreSupportListState extends BasicUmengState<RankingProps> {
  readonly list = this.part(
    new PagedList<PlayerRankModel>({
      request: ({ page }) => this._read(page),
      keyOf: (entry) => entry.playerID,
    }),
  )
  private _teams: PlayerRankModel[] = []

  getName() {
    return 'MoreSupportListView'
  }

  /** Counts change between two pages, so a later page may belong further up. */
  get entries(): PlayerRankModel[] {
    return byLikes(this.list.items)
  }

  /**
   * An arrow function in a field, so the view can take it out of the state and pass it on without
   * losing `this`.
   */
  readonly save = (playerID: string | undefined): void => {
    const { subject, rankType } = this.props
    supportEntry(subject, playerID, {
      isTeam: rankType === RankType.team,
      competitionList: this.entries,
      sendGiftSuccess: () => {
        void this.list.refreshQuietly()
        G.eventBus.fire(SuppListUpdateEvent.of({ rankType }))
      },
    })
  }

  /**
   * Teams arrive whole, so page 1 fetches and keeps them and later pages are cut from the kept
   * array. Of 23 teams, page 3 takes indexes 20 to 29 and gets three; page 4 is empty. A refresh
   * must therefore begin at page 1 to see new counts.
   */
  private async _read(page: number): Promise<PlayerRankModel[]> {
    const { subject, rankType } = this.props
    if (rankType !== RankType.team) return loadRanking(subject, rankType, page)
    if (page === 1) this._teams = await loadRanking(subject, rankType)
    return this._teams.slice((page - 1) * TEAMS_PER_PAGE, page * TEAMS_PER_PAGE)
  }
}

import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { ChangeNotifier } from '@/platform/notifier'

/** The last follow or unfollow of a match, and the request that the match lists reload. */
export class MatchFollowNoti extends ChangeNotifier {
  isRefresh = false
  /** A `FavType`: a match or a live activity. */
  favType?: number
  favID?: string
  isFollow?: boolean
  favMatch?: MatInfoDataModel
  /** The lists that take part in a refresh, by their menu value, and those that have done theirs. */
  readonly activeConsumers = new Set<number>()
  readonly servedConsumers = new Set<number>()

  changeFollowStatus(favType: number, favID: string, isFollow: boolean, favMatch?: MatInfoDataModel): void {
    Object.assign(this, { favType, favID, isFollow, favMatch })
    this.notifyListeners()
  }

  /** For when another user, or nobody, is signed in. */
  notifyRefresh(): void {
    this.isRefresh = true
    // A list that served an earlier request still owes this one.
    this.servedConsumers.clear()
    this.cleanAll()
    this.notifyListeners()
  }

  cleanAll(): void {
    this.favType = undefined
    this.favID = undefined
    this.isFollow = undefined
    this.favMatch = undefined
  }

  activateConsumer(id: number): void {
    this.activeConsumers.add(id)
  }

  /** Answers whether a refresh was pending. It is over once every active list has called. */
  changeRefresh(id: number): boolean {
    const pending = this.isRefresh
    this.servedConsumers.add(id)
    if (this.servedConsumers.size === this.activeConsumers.size) {
      this.isRefresh = false
      this.servedConsumers.clear()
    }
    return pending
  }
}

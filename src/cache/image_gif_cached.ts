import { GiftDataModel } from '@/models/wallet/gift_models'
import { ValueNotifier } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { readList } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'

const GIFTS_KEY = 'gift_list_cache'

/** The gifts of the live rooms: all that are known, kept across runs, and each room's own list. */
export class ImageGifCached {
  /** For a view that may be drawn before its gift is known. */
  static readonly gifts = new ValueNotifier<GiftDataModel[]>([])
  private static readonly _cacheMap = new Map<string, GiftDataModel[]>()

  /** Reads the saved gifts and asks the server for fresh ones, without waiting. */
  static init(): void {
    this._loadFromSP()
    new RequestTool().matchDetails.getGiftProducts().catch(console.warn)
  }

  /** Without `replace`, updated gifts move to the end. */
  static addOrUpdate(gifts: GiftDataModel[] | undefined, replace: boolean): void {
    if (!gifts) return
    this.gifts.value = replace
      ? [...gifts]
      : gifts.reduce((all, gift) => [...all.filter(({ id }) => id !== gift.id), gift], this.gifts.value)
    preferences.setJson(GIFTS_KEY, this.gifts.value)
  }

  static getById(id: string | undefined): GiftDataModel | undefined {
    return this.gifts.value.find((gift) => gift.id === id)
  }

  static getMapKey(roomId?: string, isCompetition?: boolean, sportType?: number): string {
    return `id${roomId || '-'}sp${sportType ?? '-'}cp${isCompetition ? 1 : 0}`
  }

  static putMap(key: string | undefined, gifts: GiftDataModel[]): void {
    if (key !== undefined) this._cacheMap.set(key, gifts)
  }

  static getMapValue(key: string): GiftDataModel[] | undefined {
    return this._cacheMap.get(key)
  }

  private static _loadFromSP(): void {
    this.gifts.value = readList(GiftDataModel, preferences.getJson(GIFTS_KEY)) ?? this.gifts.value
  }
}

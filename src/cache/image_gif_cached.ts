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
  private static _isAsked = false

  /** Reads the saved gifts and asks the server for fresh ones, without waiting. */
  static init(): void {
    this._loadFromSP()
    this._ask()
  }

  /** Without `replace`, updated gifts move to the end. */
  static addOrUpdate(gifts: GiftDataModel[] | undefined, replace: boolean): void {
    if (!gifts) return
    this.gifts.value = replace
      ? [...gifts]
      : gifts.reduce((all, gift) => [...all.filter(({ id }) => id !== gift.id), gift], this.gifts.value)
    preferences.setJson(GIFTS_KEY, this.gifts.value)
  }

  /** One that isn't known is asked for again, if the start got no answer. */
  static getById(id: string | undefined): GiftDataModel | undefined {
    const gift = this.gifts.value.find((gift) => gift.id === id)
    if (!gift && !this._isAsked) this._ask()
    return gift
  }

  static getMapKey(roomID?: string, isCompetition?: boolean, sportType?: number): string {
    return `id${roomID || '-'}sp${sportType ?? '-'}cp${isCompetition ? 1 : 0}`
  }

  static putMap(key: string | undefined, gifts: GiftDataModel[]): void {
    if (key !== undefined) this._cacheMap.set(key, gifts)
  }

  static getMapValue(key: string): GiftDataModel[] | undefined {
    return this._cacheMap.get(key)
  }

  private static _ask(): void {
    this._isAsked = true
    new RequestTool().matchDetails.getGiftProducts().catch((error) => {
      console.warn(error)
      this._isAsked = false
    })
  }

  private static _loadFromSP(): void {
    this.gifts.value = readList(GiftDataModel, preferences.getJson(GIFTS_KEY)) ?? this.gifts.value
  }
}

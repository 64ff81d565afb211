import { CacheUserTool } from '@/cache/cache_user_tool'
import { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { serverNow } from '@/platform/clock'
import type { Json } from '@/platform/model'
import { preferences } from '@/platform/preferences'
import { readList } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { StatUtil } from './stat_util'

const STORE_KEY = 'ADVERT_DATA_LIST_KEY'
const MAX_STORED = 100
/** Matches of competitions with this membership show no system adverts. */
const AD_FREE_VIP_ID = '10004'
const AdEvent = { show: 1, click: 2, time: 3 } as const

type Match = Pick<MatDetailModel, 'matchID' | 'sportType' | 'competitionID' | 'compVIPID'>

const _weight = (ad: LiPlayerAdvert) => ad.showWeight ?? 0
const _localShows = (ad: LiPlayerAdvert) => ad.showNumberLocal ?? 0
const _ratio = (ad: LiPlayerAdvert) => (_weight(ad) < 1 ? 0 : ad.showNumber / _weight(ad))
const _notSystem = (ad: LiPlayerAdvert) => !ad.isSys || ad.adContentModel.NoAd

function _isSame(a: LiPlayerAdvert, b: LiPlayerAdvert): boolean {
  return (['id', 'matchID', 'competitionID', 'sportType'] as const).every((key) => a[key] === b[key])
}

/** A value that is absent here reads back from the store as null, or not at all. */
function _sameParameters(a: Json, b: Json): boolean {
  return Object.keys({ ...a, ...b }).every((key) => (a[key] ?? null) === (b[key] ?? null))
}

function _isValidNow({ startTime, endTime }: LiPlayerAdvert): boolean {
  const now = serverNow()
  return (
    (!startTime || TimeTool.dateToMillisecondsSinceEpoch(startTime) < now) &&
    (!endTime || now < TimeTool.dateToMillisecondsSinceEpoch(endTime))
  )
}

function _isForMatch({ matchID = 0, sportType, competitionID }: LiPlayerAdvert, match: Match): boolean {
  const sameMatch = matchID === match.matchID && (sportType === undefined || sportType === match.sportType)
  return (matchID < 1 || sameMatch) && (competitionID === undefined || competitionID === match.competitionID)
}

function _write(adverts: LiPlayerAdvert[]): void {
  preferences.setJson(STORE_KEY, adverts.slice(0, MAX_STORED))
}

/** The fresh advert with the counts of its stored copy, and whether weight or server count have moved. */
function _merged(fresh: LiPlayerAdvert, stored: LiPlayerAdvert | undefined, now: number) {
  const known = { showNumber: stored?.showNumber ?? 0, showNumberLocal: stored?.showNumberLocal ?? 0 }
  // Local showings stand in for the server's count until that has overtaken them.
  const overtaken = known.showNumber + known.showNumberLocal < fresh.showNumber
  const changed = overtaken || (stored?.showWeight ?? 0) !== _weight(fresh)
  const advert = Object.assign(fresh.clone(), overtaken ? { showNumberLocal: 0 } : known)
  advert.showNumberScale = stored?.showNumberScale ?? 0
  advert.modifyTime = changed || !stored ? now : stored.modifyTime
  return { advert, changed }
}

function _reportEvent(advert: LiPlayerAdvert, event: 1 | 2 | 3, playTime?: number): void {
  void new RequestTool().match.adEventCallback(advert, event, { playTime })
}

/** Keeps the adverts on the device, and chooses the one that a place (`advertisingType`) shows next. */
export class AdvertManager {
  /** Merges the answer to a request with these parameters into the store. */
  static dealWithResponseData(
    batch: LiPlayerAdvert[],
    parameterMap: Json,
    { saveToLocalCompleteCallback }: { saveToLocalCompleteCallback?: () => void } = {},
  ): void {
    const now = Date.now() * 1000
    const adverts = AdvertManager.getLocal().filter(
      (stored) =>
        (stored.parameterMap && !_sameParameters(stored.parameterMap, parameterMap)) ||
        batch.filter(({ id }) => id === stored.id).length === 1,
    )

    const merges = batch.map((fresh) => {
      const index = adverts.findLastIndex((stored) => _isSame(stored, fresh))
      const { advert, changed } = _merged(fresh, adverts[index], now)
      advert.parameterMap = parameterMap
      adverts[index < 0 ? adverts.length : index] = advert
      return { advert, changed, ratio: _ratio(fresh) }
    })

    const largest = Math.max(0, ...merges.map(({ ratio }) => ratio))
    if (largest > 0 && merges.some(({ changed }) => changed)) {
      for (const { advert, ratio } of merges) advert.showNumberScale = ratio / largest
    }

    _write(adverts.sort((a, b) => (b.modifyTime ?? 0) - (a.modifyTime ?? 0)))
    saveToLocalCompleteCallback?.()
  }

  /** A stored text that is no list is removed. */
  static getLocal(): LiPlayerAdvert[] {
    const stored = preferences.getParsed(STORE_KEY, (json) => {
      const adverts = readList(LiPlayerAdvert, json)
      if (!adverts) throw new TypeError('expected a list')
      return adverts
    })
    return stored ?? []
  }

  /** Updates the stored copies of these adverts; new ones go to the front. */
  static saveToLocal(adverts: LiPlayerAdvert[], base = AdvertManager.getLocal()): void {
    let target = base
    for (const advert of adverts) {
      target = target.some((stored) => _isSame(stored, advert))
        ? target.map((stored) => (_isSame(stored, advert) ? advert : stored))
        : [advert, ...target]
    }
    _write(target)
  }

  static clearLocalAd(): void {
    preferences.remove(STORE_KEY)
  }

  /** The adverts of a place that this user may see now. */
  static getLocalByType(type: number): LiPlayerAdvert[] {
    const isVip = CacheUserTool.user?.isVip
    return AdvertManager.getLocal().filter(
      (ad) => ad.advertisingType === type && _isValidNow(ad) && (!isVip || ad.adContentModel.NoAd),
    )
  }

  static getModelByType(type: number): LiPlayerAdvert | undefined {
    return AdvertManager.filterBestAd(AdvertManager.getLocalByType(type))
  }

  static getMatAdListByTypeAndMatchModel(
    type: number,
    match: Match | undefined,
    { isFilterSysAd = false } = {},
  ): LiPlayerAdvert[] {
    const adverts = AdvertManager.getLocalByType(type)
    if (!match) return adverts
    const withoutSystem = isFilterSysAd || match.compVIPID === AD_FREE_VIP_ID
    return adverts.filter((ad) => _isForMatch(ad, match) && (!withoutSystem || _notSystem(ad)))
  }

  static getMatAdModelByTypeAndMatchModel(
    type: number,
    match: Match | undefined,
    { isFilterSysAd = false } = {},
  ): LiPlayerAdvert | undefined {
    const adverts = AdvertManager.getMatAdListByTypeAndMatchModel(type, match)
    return AdvertManager.filterBestAd(isFilterSysAd ? adverts.filter(_notSystem) : adverts)
  }

  /** Picks the advert that is furthest behind its share of showings, and counts it as shown. */
  static filterBestAd(adverts: LiPlayerAdvert[]): LiPlayerAdvert | undefined {
    const candidates = adverts.filter((ad) => _weight(ad) >= 1)
    const largest = Math.max(0, ...candidates.map(_ratio))
    const neverShown = largest === 0 && !candidates.some(_localShows)

    const score = (ad: LiPlayerAdvert) => {
      if (neverShown) return 0
      const scale = largest > 0 ? _ratio(ad) / largest : (ad.showNumberScale ?? 0)
      return _localShows(ad) > 0 ? (scale + _localShows(ad)) / _weight(ad) : scale / (largest || 1)
    }
    const best = candidates.sort((a, b) => score(a) - score(b) || _weight(b) - _weight(a)).at(0)

    const stored = best && AdvertManager.getModelById(best)
    if (stored) {
      stored.showNumberLocal = _localShows(stored) + 1
      StatUtil.adView(stored)
      AdvertManager.saveToLocal([stored])
    }
    return best
  }

  /** The stored copy: the same id with the same binding. */
  static getModelById(advert: LiPlayerAdvert): LiPlayerAdvert | undefined {
    return AdvertManager.getLocal().findLast((stored) => _isSame(stored, advert))
  }

  static reportShow(advert: LiPlayerAdvert): void {
    _reportEvent(advert, AdEvent.show)
  }

  static reportClick(advert: LiPlayerAdvert): void {
    _reportEvent(advert, AdEvent.click)
    StatUtil.adClick(advert)
  }

  static reportTime(advert: LiPlayerAdvert, seconds: number): void {
    _reportEvent(advert, AdEvent.time, seconds)
  }

  static async advertisingHits(advert: LiPlayerAdvert): Promise<void> {
    const reply = await new RequestTool().match.adLivePlayerAdvertisingHitsCallBack(advert.id)
    if (reply.ok && reply.status === 1) advert.showNumber++
  }

  /** Opens the advert's link and answers what that screen is closed with; false without a link. */
  static async jump({ jumpLink }: LiPlayerAdvert): Promise<unknown> {
    return jumpLink ? G.openAdvertLink(jumpLink) : false
  }
}

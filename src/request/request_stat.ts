/*
 * Reports devices, page visits and single actions for statistics. The public methods only put a
 * record together; `_record` alone checks consent, adds the device's id and posts. Both kinds of
 * visit carry the last known position if there is one.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { Platform } from '@/platform/host'
import { G } from '@/utils/g'
import { RequestGroup } from './request_group'

/**
 * The type `VisitDetails` and the body of a visit are both derived from this list, so a name added
 * here is accepted and sent without further changes.
 */
const VISIT_KEYS = [
  'SourceUserID',
  'CompetitionId',
  'SeasonId',
  'TeamId',
  'MatchId',
  'PlayerId',
  'SportType',
  'LiveId',
  'ProgramId',
  'ContentId',
  'Duration',
] as const

export type VisitDetails = Partial<Record<(typeof VISIT_KEYS)[number], number | string>>

/** The `source` of a build for testers. */
const UNPUBLISHED = 4

function _source(): number {
  return Platform.isIOS ? 2 : 1
}

/**
 * Without a position this gives a falsy value, and spreading that adds no keys to the record.
 */
function _position() {
  return G.lastPosition && { longitude: G.lastPosition.longitude, latitude: G.lastPosition.latitude }
}

/**
 * The browser reports sizes in CSS pixels: 800 at a ratio of 2 gives 1600. A missing screen counts
 * as 0 and a missing ratio as 1.
 */
function _physical(length = 0): number {
  return Math.round(length * (globalThis.devicePixelRatio ?? 1))
}

export class RequestStat extends RequestGroup {
  async addDeviceRecord(): Promise<void> {
    await this._record('AddDeviceRecord', {
      Source: _source(),
      UserAgent: G.getVersion(),
      Dpi: `${_physical(globalThis.screen?.height)}x${_physical(globalThis.screen?.width)}`,
      Language: G.languageCode,
    })
  }

  async addPageVisitRecord(pageName?: string): Promise<void> {
    // The elapsed time is taken while the record is built, before `_record` waits for the device's
    // id, so that wait is not counted.
    await this._record('AddPageVisitRecord', {
      BootID: G.bootID,
      BootDeep: G.bootDeep,
      UserID: CacheUserTool.user?.id,
      source: G.isPubVersion ? _source() : UNPUBLISHED,
      URI: pageName,
      ElapsedMilliseconds: Date.now() - G.pageVisitTime,
      ..._position(),
    })
  }

  async addVisitRecord(
    url: string | undefined,
    ActionType: string,
    details: VisitDetails = {},
  ): Promise<void> {
    // Every listed key is set, to undefined where `details` lacks it, and keys outside the list
    // are dropped.
    await this._record('AddVisitRecord', {
      CurrentUserID: CacheUserTool.user?.id,
      URL: url,
      ...Object.fromEntries(VISIT_KEYS.map((key) => [key, details[key]])),
      ActionType,
      ..._position(),
    })
  }

  /** What happens without consent is dropped, not kept for later. */
  private async _record(endpoint: string, record: object): Promise<void> {
    // Consent is checked before the device's id is asked for, so without it neither the id is
    // fetched nor anything sent.
    if (G.hasConsent()) await this.post(endpoint, { DeviceID: await G.getUniqueID(), ...record })
  }
}

import { isSetScored, SportType } from '@/common/sport_type'
import type { Fields } from '@/platform/model'
import { TimeTool } from '@/utils/text/time_tool'
import type { MatInfoDataModel } from './mat_info_data_model'

type Key = keyof Fields<MatInfoDataModel>

const _everySport: Key[] = [
  'homeTeamName',
  'awayTeamName',
  'homeScoreAll',
  'awayScoreAll',
  'status',
  'quarter',
  'otQuarter',
  'isHaveRecord',
  'isHaveCollectVideo',
  'isOnline',
  'hotCount',
  'compPausedMode',
  'homePaused',
  'awayPaused',
  'homeClothesColor',
  'awayClothesColor',
]
const _football: Key[] = ['homeScorePoint', 'awayScorePoint']
const _basketball: Key[] = ['proceedTime']
const _setScored: Key[] = [
  'quarterHomeScore',
  'quarterAwayScore',
  'quarterPointTeamID',
  'matchPointTeamID',
  'quarterScores',
  'winOutCount',
  'winOutTeamID',
]

/** What changes during a match. */
export const LIVE_FIELDS: readonly Key[] = [
  ..._everySport,
  ..._football,
  'realTime',
  ..._basketball,
  ..._setScored,
]

/** The same instant may come in several spellings, and an unreadable one is of no use. */
function _isOtherInstant(fresh?: string, held?: string): boolean {
  if (fresh === held) return false
  const instant = TimeTool.tryParse(fresh)
  return instant !== undefined && instant.getTime() !== TimeTool.tryParse(held)?.getTime()
}

/**
 * Pushes carry only a few fields, so what `from` lacks never clears `to`. A field that `to` lacks counts as
 * changed even when it stays empty, except for the set scores. Lists are compared by identity.
 */
export function mergeLiveFields(from: MatInfoDataModel, to: MatInfoDataModel): boolean {
  let changed = false
  const take = <K extends Key>(key: K) => {
    to[key] = from[key]
    changed = true
  }
  const differs = (key: Key) => from[key] !== undefined && from[key] !== to[key]
  const fill = (keys: Key[]) => {
    for (const key of keys) if (to[key] === undefined || differs(key)) take(key)
  }

  fill(_everySport)
  if (from.sportType === SportType.football) {
    fill(_football)
    if (to.realTime === undefined || _isOtherInstant(from.realTime, to.realTime)) take('realTime')
  } else if (from.sportType === SportType.basketball) {
    fill(_basketball)
  } else if (isSetScored(from.sportType)) {
    for (const key of _setScored) if (differs(key)) take(key)
  }
  return changed
}

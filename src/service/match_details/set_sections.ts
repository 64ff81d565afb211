// Badminton, table tennis and volleyball.
import type { ScoreCount } from '@/cache/match_web_socket_cache'
import { MatInfoModel } from '@/models/match/mat_info_model'
import { rowsOf, sectionOf } from './sections'

const BASIC_INFO = 13
const SET_SCORES = 27

/** A score for each set, then the total. A first set without a point yet comes as the totals alone. */
export function getSetScores(modeData: unknown, currentSet: number | undefined): ScoreCount | undefined {
  const { homeList, awayList } = rowsOf(sectionOf(modeData, SET_SCORES)?.sectionList).at(0) ?? {}
  if (!Array.isArray(homeList) || !Array.isArray(awayList)) return undefined
  const firstSet = homeList.length === 1 && awayList.length === 1 && currentSet === 1 ? ['0'] : []
  return { homeList: [...firstSet, ...homeList], awayList: [...firstSet, ...awayList] }
}

export function getBasicInfo(modeData: unknown): MatInfoModel | undefined {
  const section = sectionOf(modeData, BASIC_INFO)
  return section && MatInfoModel.fromJson(section)
}

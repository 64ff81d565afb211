import type { Json } from '@/platform/model'
import { SportTool } from '@/utils/sport/sport_tool'
import type { Id } from './request_group'

/** The feeds are narrowed only to football or basketball; any other choice sends no sport at all. */
export function feedSport(sportType: Id): { sportType: Id } | undefined {
  return SportTool.isFootOrBasket(sportType) ? { sportType } : undefined
}

/** The home tab calls all sports 2; the server wants null. */
export function homeSport(sportType: Id): Id {
  return sportType === 2 ? undefined : sportType
}

/** Filter menus call all sports -1; the server wants null. */
export function menuSport(sportType: Id): Id {
  return sportType === -1 ? undefined : sportType
}

export interface CompetitionFilter {
  /** 0 for all cities. */
  cityID?: number
  keyWord?: string
  /** -1 for all sports. */
  sportType?: number
}

/** The keys that every list of competitions sends, most of them never with a value. `more` has some lists' own. */
export function competitionFilter({ cityID, keyWord, sportType }: CompetitionFilter, more: Json = {}) {
  return {
    SportType: menuSport(sportType),
    ProvinceID: null,
    CityID: cityID || null,
    AreaID: null,
    StartDate: null,
    ...more,
    KeyWord: keyWord,
    IsHot: null,
  }
}

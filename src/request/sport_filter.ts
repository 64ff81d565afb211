import { SportTool } from '@/utils/sport_tool'
import type { Id } from './request_group'

/** The feeds are narrowed only to football or basketball; any other choice sends no sport at all. */
export function feedSport(sportType: Id): { sportType: Id } | undefined {
  return SportTool.isFootOrBasket(sportType) ? { sportType } : undefined
}

/** Filter menus call all sports -1; the server wants null. */
export function menuSport(sportType: Id): Id {
  return sportType === -1 ? undefined : sportType
}

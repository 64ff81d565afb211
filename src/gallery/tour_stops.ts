/*
 * Flattens the table of routes into the one list that the tour's buttons and its lookup by id both
 * use. It is built once, when the module loads.
 */
import { TOUR } from './tour'
import type { Stop } from './tour_types'

export interface TourStop extends Stop {
  route: string
  /** Such as "matchDetails" or "matchDetails:penalties"; the address is `/gallery.html#tour/<id>`. */
  id: string
}

/**
 * A route holds either one stop or an array of them; wrapping and then flattening treats both
 * alike.
 */
export const TOUR_STOPS: TourStop[] = Object.entries<Stop | Stop[]>(TOUR).flatMap(([route, stops]) =>
  [stops].flat().map((stop) => {
    // Only the leading slash goes, and the bare route "/" would leave an empty name, hence
    // "launch".
    const name = route.replace(/^\//, '') || 'launch'
    // The lookup takes the first match, so stops of one route need different variants.
    return { ...stop, route, id: stop.variant ? `${name}:${stop.variant}` : name }
  }),
)

import type { RouteArgs, RouteName } from '@/routes/route_types'
import type { Showcase } from './showcase'

export interface Stop<Args = unknown> {
  /** Tells the stops of one route apart. */
  variant?: string
  args?: (world: Showcase) => Args | Promise<Args>
  /** Whom to sign in as: an id, or true for the first user. */
  user?: true | ((world: Showcase) => unknown)
  /** In the app it lies at the bottom of the stack, so Back need not close it. */
  root?: boolean
}

type StopOf<Name extends RouteName> = Stop<RouteArgs<Name>> &
  (undefined extends RouteArgs<Name> ? unknown : { args: unknown })

export type Tour = { [Name in RouteName]: StopOf<Name> | [StopOf<Name>, ...StopOf<Name>[]] }

import type { TeamAndPlayerParticipatModel } from '@/models/match/team_and_player_model'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

export type RosterPoster = 'table' | 'cards'

/** Neither poster has a screen yet, which the user is told as for a route without one. */
export function openRosterPoster(
  _team: TeamDetailsPageRouter,
  _roster: TeamAndPlayerParticipatModel,
  _poster: RosterPoster,
): void {
  G.toast('该功能暂未开放')
}

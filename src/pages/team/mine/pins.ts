import type { TeamModel } from '@/models/team/team_model'
import type { TeamTopModel } from '@/models/team/team_top_model'

/** Marks the pinned teams and puts them first, the latest pin on top. `pins` begin with the oldest. */
export function withPins(teams: readonly TeamModel[], pins: readonly TeamTopModel[]): TeamModel[] {
  const ageOf = (team: TeamModel) => pins.findLastIndex(({ teamID }) => teamID === team.teamID)
  for (const team of teams) team.isPinned = ageOf(team) >= 0
  return [...teams].sort((a, b) => ageOf(b) - ageOf(a))
}

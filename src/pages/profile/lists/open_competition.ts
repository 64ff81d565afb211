/*
 * Opens a competition's page from a row's data; when the row has no competition, the route's
 * fields are undefined.
 */
import type { CompData } from '@/models/match/mat_comp'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { CompPageRouter } from '@/routes/entity/competition_routers'

export function openCompetition({ competition }: CompData): void {
  const { sportType, competitionID, name } = competition ?? {}
  CompDetailsView2.startMyself(CompPageRouter.of({ sportType, competitionID, title: name }))
}

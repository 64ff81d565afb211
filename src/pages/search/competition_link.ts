/*
 * Opens a competition's page from its ID, or shows a message if there is none.
 */
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'

/** `title` shows until the competition's page has loaded. */
export function openCompetition(sportType?: number, competitionID?: number, title?: string): void {
  // Just undefined is refused; an ID of 0 would go through.
  if (competitionID === undefined) G.toast('赛事不存在')
  else CompDetailsView2.startMyself(CompPageRouter.of({ sportType, competitionID, title }))
}

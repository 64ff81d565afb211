import type { DisDataModel } from '@/models/content/dis_data_model'
import type { Comp } from '@/models/match/mat_comp'
import { tryParseInteger } from '@/platform/loose'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'

export const CompDetailsView2 = {
  startMyself: (router: CompPageRouter) => G.pushNamed('/competitionDetails', router),
  /** Ends when the page is closed. */
  startMyselfCallback: (router: CompPageRouter) => G.pushNamedCallBack('/competitionDetails', router),
}

/** For a row of a list. Its name shows until the page has loaded. */
export function openCompetition(row: Pick<Comp, 'sportType' | 'competitionID' | 'name'> = {}): void {
  const { sportType, competitionID, name } = row
  const router = CompPageRouter.of({ sportType, competitionID, title: name, competitionName: name })
  if (competitionID === undefined) G.toast('赛事不存在')
  else CompDetailsView2.startMyself(router)
}

/** The same for content that stands for a competition. */
export function openCompetitionOf(item: Pick<DisDataModel, 'contentID' | 'sportType' | 'title'>): void {
  const { contentID, sportType, title } = item
  openCompetition({ sportType, competitionID: tryParseInteger(contentID), name: title })
}

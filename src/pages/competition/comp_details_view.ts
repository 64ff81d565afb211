import type { Comp } from '@/models/match/mat_comp'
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
  CompDetailsView2.startMyself(
    CompPageRouter.of({ sportType, competitionID, title: name, competitionName: name }),
  )
}

import { CompMoreRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'

export const CompMoreView = {
  /** The hot competitions, unless `isHot` is given: as `undefined` it lists all. */
  startMyself: (options: Partial<CompMoreRouter> = {}) =>
    G.pushNamed('/competitionMore', Object.assign(CompMoreRouter.of({ isHot: true }), options)),
}

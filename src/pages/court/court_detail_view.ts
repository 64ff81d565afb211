/*
 * Pushes the court page and hands back what that push returns.
 */
import type { StadiumPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

export const CourtDetailView = {
  startMyselfCallback: (router: StadiumPageRouter) => G.pushNamedCallBack('/courtDetail', router),
}

import type { StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import type { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { G } from '@/utils/g'

/** The cameras of a court. */
export const CourtMonitorList = {
  push: (court: StadiumDetailsDataModel | undefined) => G.pushNamed('/courtMonitoringList', court),
}

/** One camera: live, its recordings and clips of them. */
export const CourtMonitorDetail = {
  push: (router: CourtMonitorDetailRouter) => G.pushNamed('/courtMonitoringDetail', router),
}

import type { CooperationAgencyControllerRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'

/** Organisations by kind; for an organisation that looks for partners, those of one kind. */
export const CooperAgencyController = {
  push: ({ router }: { router?: CooperationAgencyControllerRouter } = {}) =>
    G.pushNamedCallBack('/cooperationAgencyController', router),
}

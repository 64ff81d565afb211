import { HomeCusDataModel } from '@/models/config/home_cus_data_model'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'

export const HomeCusView = screen(() => import('./home_cus_body'), {
  /** Answers the index of the saved choice. */
  push: () => G.pushNamedCallBack<number>('/homeCustomerView'),
  sportType: () => HomeCusDataModel.saved()?.sportType ?? 2,
})

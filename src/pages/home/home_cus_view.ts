import { HomeCusDataModel } from '@/models/config/home_cus_data_model'
import { G } from '@/utils/g'

export const HomeCusView = {
  /** Answers the index of the saved choice. */
  push: () => G.pushNamedCallBack('/homeCustomerView'),
  sportType: () => HomeCusDataModel.saved()?.sportType ?? 2,
}

import type { MyCareerModel } from '@/models/career/my_career_model'
import { ChangeNotifier } from '@/platform/notifier'

/** The career summary that was loaded last, shared by the cards of the career tab. */
export class MyCareerDataModelNoti extends ChangeNotifier {
  careerData?: MyCareerModel
  sportType?: number

  setDatas(careerData: MyCareerModel, sportType: number): void {
    this.careerData = careerData
    this.sportType = sportType
    this.notifyListeners()
  }
}

import type { DisDataModel } from '@/models/content/dis_data_model'
import type { GroupDataModel } from '@/models/content/feed_models'
import { ChangeNotifier } from '@/platform/notifier'

/** The shortcuts of the home menu, as the recommend feed last loaded them. */
export class HomeContentRecommendViewModel extends ChangeNotifier {
  menus?: DisDataModel[]

  notifyRefresh(section?: GroupDataModel): void {
    if (section) this.menus = section.list?.[0]?.displayDatas ?? []
    this.notifyListeners()
  }
}

/** The page of the home menu, which outlasts the menu's being scrolled out of the feed. */
export class DisplayMenuViewModel extends ChangeNotifier {
  page = 0

  turnTo(page: number): void {
    this.page = page
    this.notifyListeners()
  }
}

/*
 * Keeps the match tab's menus and open index in step with the chosen sport. The remembered index
 * lives in MatIndexView and survives this state; currentIndex is what is on screen, and the two
 * differ after a swipe.
 */
import { AppBarMatchEBModel, CusSportTypeEBModel } from '@/common/events'
import { MatMenuType } from '@/common/match_menus'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { MatIndexView, RECOMMENDED_TAB } from '../mat_index_view'

const SPORT_MENUS = [MatMenuType.football, MatMenuType.basketball]

export class MatIndexState extends BasicUmengState {
  sportType = G.customSportType
  /**
   * Needs sportType set first, as menuList reads it. A remembered 5 with only four menus becomes
   * 3.
   */
  currentIndex = Math.min(MatIndexView.index, this.menuList.length - 1)

  getName() {
    return 'MatIndexView'
  }

  get menuList(): MatMenuType[] {
    // 0 gives football, 1 basketball; another value has no entry and gets both, plus the other
    // sports.
    const sports = SPORT_MENUS[this.sportType] ?? [...SPORT_MENUS, MatMenuType.other]
    return [MatMenuType.follow, MatMenuType.hot, sports, MatMenuType.activity].flat()
  }

  initState() {
    this.own(G.eventBus.on(CusSportTypeEBModel, () => this._refreshTab()))
    this.own(
      G.eventBus.on(AppBarMatchEBModel, ({ tabIndex }) => tabIndex === 1 && this.select(RECOMMENDED_TAB)),
    )
  }

  didShow() {
    G.updatePageVisitRecordParameter()
  }

  /** A tab that was tapped is remembered; one that was swiped to is only shown. */
  select(index: number) {
    MatIndexView.index = index
    this.show(index)
  }

  show(index: number) {
    this.setState(() => {
      this.currentIndex = index
    })
  }

  private _refreshTab() {
    if (G.customSportType === this.sportType) return
    // Read before sportType changes, since the same index may mean another menu afterwards. It is
    // the remembered tab, not one merely swiped to.
    const lastTab = this.menuList[MatIndexView.index]
    this.sportType = G.customSportType
    this.select(this.menuList.includes(lastTab) ? this.menuList.indexOf(lastTab) : RECOMMENDED_TAB)
  }
}

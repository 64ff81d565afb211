import { ChangeNotifier } from '@/platform/notifier'

/** How opaque the top bar of a scrolling page is. Each page has its own. */
export class AppBarOpacityModelNoti extends ChangeNotifier {
  isShowBar = false
  private _opacity = 0

  /** At most 1; below 0 while the page is pulled down. */
  get operator(): number {
    return this._opacity
  }

  set operator(value: number) {
    if ((this._opacity === 0 && value <= 0) || (this._opacity === 1 && value >= 1)) return
    this._opacity = Math.min(value, 1)
    this.isShowBar = value > 0
    this.notifyListeners()
  }

  /** Back to clear, without notifying. */
  updateOperator(): void {
    this._opacity = 0
    this.isShowBar = false
  }
}

export class MainAppBarModel extends AppBarOpacityModelNoti {}
export class FindAppBarModel extends AppBarOpacityModelNoti {}
export class MatchDetailAppBarModel extends AppBarOpacityModelNoti {}
export class CompetitionAppBarModel extends AppBarOpacityModelNoti {}
export class TeamDetailAppBarModel extends AppBarOpacityModelNoti {}
export class PlayerDetailsAppBarModel extends AppBarOpacityModelNoti {}
export class OrganizationDetailsAppBarModel extends AppBarOpacityModelNoti {}
export class PlayerDataModel extends AppBarOpacityModelNoti {}

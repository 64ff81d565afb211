/*
 * Holds what the competition page shows and loads it. The loader calls _request, which fetches the
 * detail first and then the info and the periods; _apply then builds the tabs, picks the index and
 * asks for the user's own data, which is merged into the same detail. Getters read through to the
 * loader's value, so there is one copy of the record. A change of the user's identity clears the
 * user's marks and fetches them again without reloading the rest.
 */
import { CompStateType } from '@/common/competition_enums'
import { Loader } from '@/components/lists/loader'
import { type CompDetailsModel, CompUserInfoModel } from '@/models/competition/comp_details_model'
import type { CompInfoModel } from '@/models/competition/comp_info_model'
import type { Period } from '@/models/competition/period'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { CompetitionAppBarModel } from '@/provider/app_bar_models'
import { UserModelNoti } from '@/provider/user_model_noti'
import { Refusal } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { CompTab } from './comp_tab'
import { type MenuTab, tabsOf } from './tabs'

const VISIT_ACTIVITY = 59

/**
 * What one load yields. The info and periods may be missing without the load having failed.
 */
interface Loaded {
  /** Absent when the server has none to give. */
  detail?: CompDetailsModel
  info?: CompInfoModel
  /** Absent when they couldn't be fetched. */
  periods?: Period[]
}

export class CompDetailsState extends ViewState<{ args: CompPageRouter }> {
  readonly appBar = new CompetitionAppBarModel()
  readonly loader: Loader<Loaded> = this.part(
    new Loader<Loaded>({
      tellsOffline: true,
      // A quiet load runs in the background only when a value is already there. The first load
      // passes false, quiet or not.
      request: (isQuiet) => this._request(isQuiet && this.loader.value !== undefined),
      refused: {},
      isEmpty: ({ detail }) => !detail,
      counts: ({ competitionID }) => competitionID === this.props.args.competitionID,
      // Skipped when there is no detail, so the tabs and the index stay as they were.
      onLoaded: ({ detail }) => detail && this._apply(detail),
    }),
  )
  tabs: MenuTab[] = []
  tabIndex = 0
  private _isVisitReported = false

  get detail() {
    return this.loader.value?.detail
  }

  get info() {
    return this.loader.value?.info
  }

  get name(): string {
    return this.detail?.competitionName ?? this.props.args.title ?? this.props.args.competitionName ?? ''
  }

  /** The picture of the banner layout; without one the page has the card layout. */
  get banner(): string | undefined {
    // Needs both a group with the key 'banner' and a picture in the info. The closing "||
    // undefined" also turns false and an empty picture text into undefined, so that callers can
    // compare with undefined.
    const isWanted = this.detail?.competitionData?.groupData?.some(({ groupKey }) => groupKey === 'banner')
    return (isWanted && this.info?.competitionPublicityPic) || undefined
  }

  initState() {
    const { competitionID, sportType } = this.props.args
    // The hold returns its own release, which own() keeps for the end of the page; _request calls
    // such a release at once when the page is already gone.
    this.own(G.holdCompetitionPwd({ id: competitionID, sportType }))
    G.updatePageVisitRecordParameter()
    UserActivityEventUtil.userActivityEvent(VISIT_ACTIVITY, `${competitionID}_${sportType}`)
    // Any button may have led to the login, which needs no page where the carrier vouches for the user.
    this.own(
      Provider.of(UserModelNoti).identity.addListener(() => {
        // Before the first detail there are no marks to clear, and _apply asks for the user's data
        // anyway once it arrives.
        if (!this.detail) return
        // The marks were the last user's, and without a user none follow.
        this.detail.mergeUserInfo(CompUserInfoModel.of({ state: this.detail.state }))
        void this._getUserData()
      }),
    )
  }

  readonly refresh = (): void => void this.loader.refresh()

  readonly selectTab = (index: number): void =>
    this.setState(() => {
      this.tabIndex = index
    })

  /** To the first tab when there is none of that id. */
  readonly animateTo = (id: CompTab): void => this.selectTab(Math.max(0, this._indexOf(id)))

  private _indexOf(id: CompTab): number {
    return this.tabs.findIndex(({ tabID }) => tabID === String(id))
  }

  /**
   * The period list needs the seasonID of the detail, so the detail is awaited first and the other
   * two then run side by side. Info is fetched until it is there once and reused afterwards. If
   * the info fails it stays undefined, and if the periods fail the last known ones are kept; a
   * failing detail fails the whole load.
   */
  private async _request(inBackground: boolean): Promise<Loaded | undefined> {
    const { competitionID, sportType } = this.props.args
    const { competition } = new RequestTool()
    const ids = { competitionID, sportType }
    const detail = await competition.getCompetitionDetail({ ...ids, inBackground })
    const [info, periods] = await Promise.all([
      this.info ?? (detail && competition.getCompetitionInfo(ids).catch(() => undefined)),
      detail &&
        competition
          .getCompPeriodList({
            competitionID: detail.competitionID,
            seasonID: detail.seasonID,
            sportType: detail.sportType,
            inBackground,
          })
          .catch(() => this.loader.value?.periods),
    ])
    // The password may have been accepted after the page had forgotten it.
    if (!this.mounted) G.holdCompetitionPwd({ id: competitionID, sportType })()
    else if (!this._isVisitReported) G.addPageVisitRecord('/competitionDetails')
    // Set after the first reply, so that a refresh doesn't count as another visit.
    this._isVisitReported = true
    // A refresh that brings no detail keeps the value on show; only a page that has none yet ends
    // in the Refusal below.
    if (!detail && this.detail) return this.loader.value
    if (!detail) throw new Refusal()
    // What the user may do is asked for next. Until it is known again, it stays.
    const { canManage, userRole } = this.detail ?? detail
    // The new record takes over the two values held so far, so they don't flicker until
    // _getUserData has its answer. On a first load they are its own.
    return { detail: Object.assign(detail, { canManage, userRole }), info, periods }
  }

  private _apply(detail: CompDetailsModel): void {
    // Read before the tabs are replaced, as the old index means nothing in the new list. It is
    // undefined on the first load, when there are no tabs yet.
    const shown = this.tabs.at(this.tabIndex)
    this.tabs = tabsOf(detail) ?? this.tabs
    const registration = detail.state === CompStateType.applying ? this._indexOf(CompTab.applyInfo) : 0
    // A shown tab is followed by its key: if it moves from place 1 to place 3, the index becomes
    // 3. On the first load the route's tabIndex comes first, then the registration tab while
    // applications are open.
    const index = shown
      ? this.tabs.findIndex(({ key }) => key === shown.key)
      : (this.props.args.tabIndex ?? registration)
    // Catches -1 for a tab that isn't found and an index past the end: with five tabs, 7 becomes
    // 0.
    this.tabIndex = index in this.tabs ? index : 0
    void this._getUserData()
  }

  private async _getUserData(): Promise<void> {
    const { competitionID, sportType } = this.props.args
    const request = new RequestTool().competition.getCompetitionUserInfo({ competitionID, sportType })
    // A failed request becomes undefined and is still handed to mergeUserInfo. The detail is read
    // only after the wait, since a refresh may have replaced it meanwhile.
    const relation = await this.latest(request.catch(() => undefined))
    this.setState(() => this.detail?.mergeUserInfo(relation))
  }
}

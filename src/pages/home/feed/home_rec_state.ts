import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusSportTypeEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { DisplayType } from '@/components/display/display_type'
import { watchFavorites } from '@/components/lists/use_favorites'
import { watchGaps } from '@/components/lists/watch_changes'
import { DisDataModel } from '@/models/content/dis_data_model'
import { DisGroupModel, GroupDataModel } from '@/models/content/feed_models'
import { watchDay } from '@/platform/clock'
import { Provider } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { showUnasked } from '@/platform/unasked'
import { HomeContentRecommendViewModel } from '@/provider/home_notis'
import { UserModelNoti } from '@/provider/user_model_noti'
import { Reply } from '@/request/reply'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { HomeCusView } from '../home_cus_view'
import type { FeedScores } from './feed_scores'
import { HomeContentBasicViewState } from './home_content_basic_view_state'
import { acceptRecommended, askFollowedCompetitions, insertFollowed, typeOf } from './sections'

const BANNER_PLACE = 23

/** The followed competitions as the server last told them, if they are this user's. */
async function _keptFollowed(): Promise<DisGroupModel[]> {
  const isOwn = CacheUserTool.user && preferences.getString('currentCashUserIdKey') === CacheUserTool.user.id
  return (
    new Reply(isOwn ? await G.homeRecommendAttenCompCacheJsonData() : undefined).list(DisGroupModel) ?? []
  )
}

/** The feed as the last run left it. */
async function _keptSections(): Promise<GroupDataModel[]> {
  const feed = await G.homeRecommendCacheJsonData()
  const sections = new Reply(feed).list(GroupDataModel, 'groupData') ?? []
  if (sections.length > 0) insertFollowed(await _keptFollowed(), sections)
  return sections
}

function _bannerAdvert(): DisDataModel | undefined {
  const advert = AdvertManager.getModelByType(BANNER_PLACE)
  if (!advert) return undefined
  const { imgURL: iconUrl, jumpLink: h5Url, id: contentID, adContentModel } = advert
  return DisDataModel.of({ iconUrl, h5Url, contentID, isShowAdFlag: !adContentModel.NoAd })
}

export class HomeRecState extends HomeContentBasicViewState {
  bannerAdvert?: DisDataModel
  private readonly _service = new ToolBarReqService()
  private _scores?: FeedScores
  private _sportType = HomeCusView.sportType()
  private _hasLoaded = false
  /** The server has answered for what is shown. */
  private _isFresh = false

  /** What is shown comes from an earlier run, or the server didn't answer when it was asked again. */
  get isStale(): boolean {
    return this._hasLoaded && !this._isFresh
  }

  initState() {
    this.own(
      G.eventBus.on(CusSportTypeEBModel, ({ sportType }) => {
        if (sportType !== this._sportType) void this.renew()
      }),
    )
    const onFollow = () => {
      // A tap on the feed changes only its button, or the other sections would change under the reader.
      if (this.isCovered || !this.route?.actions) void this.refreshQuietly()
    }
    this.own(watchFavorites([FavType.competition], onFollow))
    this.own(Provider.of(UserModelNoti).identity.addListener(() => void this.renew({ isQuiet: true })))
    this.own(
      watchGaps(
        () => this.startedAt,
        () => this._catchUp(),
      ),
    )
    this.own(watchDay(() => this._catchUp()))
    this._showKept().catch(console.warn)
    return super.initState()
  }

  didShow() {
    this.after(0, () => showUnasked(() => G.determinePosition().catch(() => {})))
    G.updatePageVisitRecordParameter()
    // Otherwise the visit counts once there is something to see.
    if (this._hasLoaded) G.addPageVisitRecord('/home')
    // A pick counts as a showing.
    const advert = _bannerAdvert()
    if (advert) this.setState(() => (this.bannerAdvert = advert))
  }

  dispose() {
    this._scores?.unmount()
  }

  /** Nothing new leaves what is shown. */
  protected async fetch(isQuiet: boolean) {
    const sportType = HomeCusView.sportType()
    this._sportType = sportType
    const sections = await this._service.getIndexRecommend(sportType, isQuiet)
    if (sections && CacheUserTool.user) {
      const [followed] = await Promise.all([
        this._service.getIndexRecommendAttentionCompetition(sportType).catch(_keptFollowed),
        askFollowedCompetitions(sections),
      ])
      insertFollowed(followed, sections)
    }
    return sections?.length === 0 ? this.groups : sections
  }

  protected didLoad(sections: GroupDataModel[] | undefined) {
    super.didLoad(sections)
    if (!this._hasLoaded && !this.isPrepared) G.addPageVisitRecord('/home')
    this._hasLoaded = true
    this._isFresh = sections !== undefined
    if (sections?.length) this.value = acceptRecommended(sections)
    this._goLive()
  }

  private _catchUp(): void {
    if (this.phase === 'ready') void this.refreshQuietly()
  }

  private async _showKept(): Promise<void> {
    const sections = await _keptSections()
    if (!this.mounted || this._isFresh || sections.length === 0) return
    this.setState(() => {
      this.value = acceptRecommended(sections)
    })
    if (this._hasLoaded) this._goLive()
  }

  /** Not before the server has had its say: the push cache would keep the old copy's video marks. */
  private _goLive(): void {
    this._joinScores().catch(console.warn)
    const menu = this.groups.findLast((section) => typeOf(section) === DisplayType.menu)
    Provider.of(HomeContentRecommendViewModel).notifyRefresh(menu)
  }

  /** The code for pushes is large, and the first rows don't need it. */
  private async _joinScores(): Promise<void> {
    const { FeedScores } = await import('./feed_scores')
    if (!this.mounted) return
    this._scores ??= new FeedScores({}).mount()
    this._scores.join(this.groups)
  }
}

/*
 * Finds the screen for an address and opens it. Calls arrive as an app link, as a web page's
 * message that wraps such a link, or as an address handed straight to `switchOpen`; the first two
 * pass `readAppLink` on the way. `switchOpen` looks the path up in `_routes`, whose functions read
 * their parameters through a `Link`, and an http address without a route becomes a web page.
 * Routes reach the class through functions that run later, because the class is declared after the
 * table.
 */
import { AppBarMatchEBModel } from '@/common/events'
import { settings } from '@/common/settings'
import { openOrganisation } from '@/components/organisation/open_organisation'
import { DisDataModel } from '@/models/content/dis_data_model'
import { DisMediaData } from '@/models/content/dis_parts'
import { CourtMonitorListModel } from '@/models/court/court_monitor_models'
import { StadiumDataModel, StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { MyArchives } from '@/pages/career/my_archives_view'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { ContentDetailView } from '@/pages/content/content_detail_view'
import { CourtMonitorDetail } from '@/pages/court/court_monitor_view'
import { LiRoomDetailView } from '@/pages/live_room/li_room_detail_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { MyCompView } from '@/pages/my_competition/my_comp_view'
import { ContestListView } from '@/pages/team/contest_list_view'
import { MyTeamView } from '@/pages/team/my_team_view'
import { RechargeTicketPageView } from '@/pages/wallet/recharge_ticket_page_view'
import { Platform } from '@/platform/host'
import { isJson, type Json } from '@/platform/model'
import { rootNavigator, whileHere } from '@/platform/navigator'
import { System } from '@/platform/system'
import { RequestConstUrl } from '@/request/request_const_url'
import { RequestTool } from '@/request/request_tool'
import { CompMoreRouter, CompPageRouter } from '@/routes/entity/competition_routers'
import { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { openLiveRoomEditor, openWebAppPage } from '@/utils/account/own_pages'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { StringTool } from '@/utils/text/string_tool'
import { parseUrl } from '@/utils/web/parse_url'
import { BLUE_BAR, WEB_APP, WebviewUtil, WHITE_BAR } from '@/utils/web/webview_util'
import { readFields } from './bridge/protocol'
import { CusWebView } from './cus_web_view'

interface OpenOptions {
  dataMap?: Json
  /** 1: the user has just tapped an advert or a notice, so a mini program opens without a question. */
  from?: number
  /** 1: a plain web page is shown under the app's bar with `title`. */
  type?: number
  title?: string
}

const SHOP_PAGE = `${WEB_APP}/pagesWallet/IntegralShop/index`

/**
 * Thrown while a route reads its parameters. `switchOpen` catches this class alone and tells the
 * user; another error goes on to its caller.
 */
class MalformedLink extends Error {}

const _tellMalformed = () => G.toast('无法打开该链接')

class Link {
  constructor(
    readonly address: string,
    readonly options: OpenOptions,
  ) {}

  text(name: string, fallback = ''): string {
    return WebviewUtil.getUrlParameterValue(this.address, name) ?? fallback
  }

  /** 0 when it is missing; anything but a whole number stops the link from opening. */
  number(name: string): number {
    const number = this.optionalNumber(name, '0')
    if (number === undefined) throw new MalformedLink(name)
    return number
  }

  /**
   * Undefined both for a missing parameter, as the empty fallback isn't a number, and for a
   * malformed one; a caller can't tell which.
   */
  optionalNumber(name: string, fallback = ''): number | undefined {
    const text = this.text(name, fallback)
    // Fifteen digits at most keep the value below `Number.MAX_SAFE_INTEGER`, which has sixteen, so
    // no id gets rounded into another.
    return /^-?\d{1,15}$/.test(text) ? Number(text) : undefined
  }
}

/**
 * `decodeURIComponent` throws on a broken sequence such as `%E0%A4%A`; callers get undefined
 * instead and choose their own way on.
 */
function _decode(text: string): string | undefined {
  try {
    return decodeURIComponent(text)
  } catch {
    return undefined
  }
}

/** Nothing for anything but an app link, which may come percent-encoded as a whole. */
export function readAppLink(link = ''): string | undefined {
  const address = _decode(link)
  // The host is everything up to the first slash, question mark or hash, and it is compared whole,
  // so `korvel.evil` doesn't pass for `korvel`. Text that couldn't be decoded becomes empty here
  // and matches nothing. The routes get the decoded address, with one layer of encoding gone.
  return /^kvl:\/\/([^/?#]*)/.exec(address ?? '')?.[1] === settings.appLinkHost ? address : undefined
}

const _withBaseParams = (address: string) =>
  WebviewUtil.addParam(address, WebviewUtil.getUrlBaseParams(address))

function _showPage(url: string, options: Partial<WebviewPageRouter> = {}): Promise<unknown> {
  return CusWebView.launch(WebviewPageRouter.of({ url, statusBarBrightness: 'light', ...options }))
}

/**
 * The condition never holds, so all screens above the first are closed before the event names the
 * tab to show.
 */
function _showTab(tabIndex: number): void {
  rootNavigator.popUntil(() => false)
  G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex }))
}

function _openCollectedReplay(link: Link): Promise<unknown> {
  // A shared link names nothing but the video, which the web page looks up.
  const sharedID = link.text('contentid')
  if (sharedID && !link.text('videoUrl')) {
    // Straight to the web view and not through `switchOpen`: the page's address has this route's
    // own path, so it could end up here again and again.
    const page = RequestConstUrl.getCollectReplayShareUrl()
    return WebViewOpenApp.openAppWebView(`${page}?contentid=${encodeURIComponent(sharedID)}`)
  }
  const [videoType, sportType, id] = ['videoType', 'sportType', 'matchID'].map((name) => link.number(name))
  const [title, image, contentID] = ['videoTitle', 'videoImg', 'videoId'].map((name) => link.text(name))
  const media = DisMediaData.of({
    title,
    contentID,
    littleImg: image,
    bigImg: image,
    videoUrl: link.text('videoUrl'),
    videoTime: link.text('videoTime'),
    videoOriginType: String(videoType),
  })
  const item = DisDataModel.of({ mediaList: [media], title, contentID, iconUrl: image })
  const owner = { isTeam: false, isPlayer: false, isMatch: true }
  return G.pushNamedCallBack('/collectRelay', { ...owner, videoType, sportType, id, item })
}

/**
 * A roster link carries ids, while the screen also wants the competition's name, its data and the
 * user's role, so these are loaded first. The route doesn't wait for this: `switchOpen` has
 * answered false by the time the screen opens.
 */
async function _openCompTeamPlayerList(link: Link): Promise<void> {
  // Here a missing id counts as malformed, with no 0 in its place: `teamId=3` alone leaves three
  // of the four undefined.
  const ids = ['competitionID', 'seasonID', 'sportType', 'teamId'].map((name) => link.optionalNumber(name))
  // Told here and not thrown, because an error in an async function only rejects its promise,
  // which the `try` in `switchOpen` doesn't see.
  if (ids.includes(undefined)) return _tellMalformed()
  const [competitionID, seasonID, sportType, teamID] = ids
  const requests = new RequestTool().competition
  // Each request handles its own failure, so one can't sink the other. Without the competition the
  // user gets a toast and nothing opens; without the user info the screen still opens.
  const load = Promise.all([
    requests.getCompetitionDetail({ competitionID, sportType }).catch(() => G.toast('加载失败，请稍后重试')),
    requests.getCompetitionUserInfo({ competitionID, sportType }).catch(() => undefined),
  ])
  // `G.loadingShow()` runs at once, and what it returns runs when both requests are done. The
  // empty list stands in when `whileHere` gives nothing, so that taking it apart doesn't throw.
  const [competition, relation] = (await whileHere(load.finally(G.loadingShow()))) ?? []
  if (!competition) return
  // Merged before the fields are taken out below, so that whatever the merge changes in them goes
  // along.
  competition.mergeUserInfo(relation)
  const { competitionName, competitionData, userRole } = competition
  // A name with a bare percent sign, such as `100%`, can't be decoded and is kept as it is.
  const teamName = _decode(link.text('teamName')) ?? link.text('teamName')
  const team = { sportType, teamID, teamName, teamLogo: link.text('teamLogo') }
  const entry = { competitionID, competitionName, seasonID, competitionData, userRole }
  ContestListView.startMyself(TeamDetailsPageRouter.of({ ...team, ...entry }))
}

function _courtMonitorDetail(link: Link): void {
  // A missing `stadiumID` ends here, but one that isn't a number does not: `stadiumID=x` opens the
  // screen with the name and the camera and leaves the id undefined.
  if (!link.text('stadiumID')) {
    G.toast('场馆ID：stadiumID为空')
    return
  }
  const stadium = StadiumDataModel.of({
    name: link.text('pageTitle'),
    stadiumID: link.optionalNumber('stadiumID'),
  })
  const camera = CourtMonitorListModel.of({
    deviceID: link.text('deviceId'),
    channelID: link.text('channelId'),
  })
  const stadiumDetails = StadiumDetailsDataModel.of({ stadium })
  CourtMonitorDetail.push(CourtMonitorDetailRouter.of({ stadiumDetails, camera, isFromOutside: true }))
}

/**
 * The web app's routes that have a screen of their own. Only some answer that screen's result. Anybody can write such a
 * link, so it opens something and sets nothing.
 */
const _routes: Record<string, (link: Link) => unknown> = {
  '/pagesLive/MatchDetails/index': (link) =>
    MatDetailView.startMyselfById({ sportType: link.number('sportType'), matchID: link.number('matchID') }),
  '/pagesComp/CompetitionDetails/index': (link) =>
    CompDetailsView2.startMyselfCallback(
      CompPageRouter.of({ sportType: link.number('sportType'), competitionID: link.number('competitionID') }),
    ),
  '/pagesPlayer/Player/index': (link) =>
    G.pushNamedCallBack(
      'playerDetails',
      PlayerDetailsPageRouter.of({ sportType: link.number('sportType'), playerID: link.number('playerId') }),
    ),
  '/pagesTeam/TeamDetailPro/index': (link) =>
    G.pushNamedCallBack(
      '/teamDetailsV2',
      TeamDetailsPageRouter.of({ sportType: link.number('sportType'), teamID: link.number('teamId') }),
    ),
  '/pagesLive/LiveRoom/index': (link) =>
    void LiRoomDetailView.push(LiRoomDetailPageRouter.of({ roomID: link.text('roomID', '0') })),
  '/pagesLive/Details/DetailsOfInformation': (link) => {
    // `contentId` falls back to '0' but `pubTime` to an empty text, so a link with `contentId=5`
    // alone is refused below.
    const [id, publishDate] = [link.text('contentId', '0'), link.text('pubTime')]
    if (!id || !publishDate) throw new MalformedLink('pubTime')
    return ContentDetailView.launch(publishDate, id)
  },
  '/pagesIndex/Recommend/SelectedTopicDeatils': (link) =>
    G.pushNamedCallBack(
      '/displaySelectSpecialDetailView',
      DisDataModel.of({ contentID: link.text('topicId', '0'), fixedType: 1 }),
    ),
  '/pagesIndex/Recommend/MoreKnowledgebase': () => G.pushNamedCallBack('/displayKnowledgeBaseView'),
  '/pagesOrg/Details/index': (link) =>
    openOrganisation(
      OrganiDetailModel.of({
        organizationID: link.number('organizationID'),
        organizationType: link.number('organizationType'),
      }),
    ),
  '/pagesLive/Video/index': _openCollectedReplay,
  '/pagesLive/Match/list': () => WebViewOpenApp.pushCompetitionList(),
  '/pagesLive/Match/hotlist': () => WebViewOpenApp.pushHotMatchList(),
  '/publish/index': () => WebViewOpenApp.pushPublish(),
  '/discovery/index': () => WebViewOpenApp.pushDiscovery(),
  '/pagesIndex/H5APP/thirdPartMP': ({ address, options }) =>
    WebViewOpenApp.openWXMinProgramByUrl(address, options.from === 1),
  '/pagesComp/CompetitionDetails/PlayerList': (link) => void _openCompTeamPlayerList(link),
  '/pagesUser/Personal/MyCompetition': () => MyCompView.startMyself(0),
  '/pagesUser/Personal/MyTeam': () => MyTeamView.startMyself(),
  '/pagesUser/Personal/MyArchivesnew': () => MyArchives.startMyself(0),
  '/pagesUser/Personal/MyOrg': () => G.pushNamed('/mineOrganizationView'),
  '/pagesLive/LiveRoom/liveRoomEditor': ({ options: { dataMap } }) => {
    // The id comes from the page's message and may be a number or a text. `!= null` lets 0 through
    // and stops both a link without a message and a message without the id.
    if (dataMap?.roomid != null) openLiveRoomEditor(String(dataMap.roomid))
  },
  '/pagesLive/LiveRoom/myAiFacilityLiist': () =>
    openWebAppPage(`${WEB_APP}/pagesLive/LiveRoom/myAiFacilityLiist`),
  '/pagesApply/APPNative/CourtMonitorDetail': _courtMonitorDetail,
  '/pagesWallet/Wallet/Recharge': (link) =>
    RechargeTicketPageView.startMyself(Number(link.text('myTicketsCount')) || undefined),
}

/** Turns app links and addresses of the service's web app into screens. */
export class WebViewOpenApp {
  static openAppViewByUrl(link: string | undefined, options: Pick<OpenOptions, 'dataMap'> = {}): void {
    const address = readAppLink(link)
    if (address) void WebViewOpenApp.switchOpen(address, options)
  }

  /** Takes a web page's message, the JSON of `{ uriValue, data }`. Fails when it is malformed. */
  static openAppView(message: string): void {
    const { uriValue, data } = readFields(message, { uriValue: 'text' })
    WebViewOpenApp.openAppViewByUrl(uriValue, { dataMap: isJson(data) ? data : {} })
  }

  /** Answers what the screen is closed with, or false. A web address without a screen opens as a page. */
  static async switchOpen(address: string, options: OpenOptions = {}): Promise<unknown> {
    const link = new Link(address, options)
    const path = WebviewUtil.getUrlPath(address) ?? ''
    // The current screen goes before the new one comes; the other way round the pop would close
    // what has just been opened. It happens even if the address then turns out to have no screen.
    if (link.text('isClose') === 'true') G.pop()
    // Inherited names must not count as routes: with a plain lookup the path `constructor` would
    // find a function of `Object.prototype`.
    if (!Object.hasOwn(_routes, path)) {
      if (!StringTool.isHttpUrl(address)) return false
      if (options.type === 1) return WebViewOpenApp.openAppWebView1(address, options.title)
      return WebViewOpenApp.openAppWebView(address)
    }
    try {
      // Not awaited, so the `catch` sees only what a route throws before it returns. A route that
      // returns nothing is answered with false, and a promise is passed on with whatever it
      // settles to.
      return _routes[path](link) ?? false
    } catch (error) {
      if (!(error instanceof MalformedLink)) throw error
      _tellMalformed()
      return false
    }
  }

  /** The page draws its own bar. */
  static openAppWebView(address: string): Promise<unknown> {
    const url = _withBaseParams(address) + (address.includes(SHOP_PAGE) ? WHITE_BAR : BLUE_BAR)
    const title = address.includes(`${WEB_APP}/pagesIndex/newIndex/newInfo`) ? 'Korvel' : undefined
    return _showPage(WebviewUtil.addVerInPath(url), { title })
  }

  /** Under the app's bar, with a share button; the membership and insurance pages have neither. */
  static openAppWebView1(address: string, title?: string): Promise<unknown> {
    const isShop = address.includes(SHOP_PAGE)
    const isMembership = !isShop && address.includes('pagesWallet/Member/openMember')
    const insurance = parseUrl(G.insuranceUrl)?.hash
    // Pages are compared by the route behind the hash. Without the first check an insurance
    // address with no hash would make each page with no hash an insurance page, as two empty texts
    // are equal.
    const isInsurance = Boolean(insurance) && insurance === parseUrl(address)?.hash
    const showShare = isShop || !(isMembership || isInsurance)

    let url = _withBaseParams(address)
    // Here the app draws the bar, so the page mustn't find a height for its own: `&appBarH=0&`
    // turns into `&noAppBarH=0&`. The membership page keeps the parameter.
    if (!isMembership) url = url.replaceAll('appBarH', 'noAppBarH')
    url = WebviewUtil.addVerInPath(isShop ? url + WHITE_BAR : url)
    // Comes last because it throws all the additions away: the open platform's pages get the
    // address exactly as given.
    if (parseUrl(address)?.hostname === settings.openPlatformHost) url = address
    return _showPage(url, { title: showShare ? title : undefined, showShare })
  }

  static pushHotMatchList = () => _showTab(1)
  static pushPublish = () => _showTab(2)
  static pushDiscovery = () => _showTab(3)

  static pushCompetitionList(): Promise<unknown> {
    return G.pushNamedCallBack('/competitionMore', new CompMoreRouter())
  }

  static openWXMinProgramByUrl(address: string, isDirect: boolean): void {
    // `path` and `appName` may be missing; undefined then brings in the empty defaults of
    // `openWXMinProgram`.
    const [appID, path, appName] = ['appid', 'path', 'appName'].map((name) =>
      WebviewUtil.getUrlParameterValue(address, name),
    )
    if (appID) void WebViewOpenApp.openWXMinProgram(appID, isDirect, path, { appName })
    else _tellMalformed()
  }

  /** Asks the user first, unless `isDirect`. */
  static async openWXMinProgram(appID: string, isDirect: boolean, path = '', { appName = '' } = {}) {
    const question = `即将打开${appName && `“${appName}”`}微信小程序`
    if (!isDirect && !(await G.showConfirmDialog(question, undefined, { rightBtnText: '允许' }))) return
    // On iOS this only asks whether WeChat can be opened, and the mini program is started below.
    // On Android the call is itself the start, and a failed or empty answer is taken to mean that
    // WeChat isn't there.
    const hasWeChat = Platform.isIOS
      ? await System.canOpenUrl('weixin://')
      : await AndroidTool.wxMinPprogram(appID, path).catch(() => false)
    if (!hasWeChat) G.toast('请先安装微信客户端！')
    else if (Platform.isIOS)
      await IOSTool.openWXMiniprogram(path, appID).catch(() => G.toast('打开失败，请重试'))
  }
}

import { AppBarMatchEBModel } from '@/common/events'
import { settings } from '@/common/settings'
import { DisDataModel } from '@/models/content/dis_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { LiRoomDetailView } from '@/pages/live_room/li_room_detail_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { Platform } from '@/platform/host'
import type { Json } from '@/platform/model'
import { rootNavigator } from '@/platform/navigator'
import { preferences } from '@/platform/preferences'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { ContentDetailPageRouter, WebviewPageRouter } from '@/routes/entity/page_routers'
import {
  MineArchivesPageRouter,
  PlayerDetailsPageRouter,
  TeamDetailsPageRouter,
} from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { StringTool } from '@/utils/text/string_tool'
import { WebviewUtil } from '@/utils/web/webview_util'
import { CusWebView } from './cus_web_view'

interface OpenOptions {
  dataMap?: Json
  /** 1: the user has just tapped an advert or a notice, so a mini program opens without a question. */
  from?: number
  /** 1: a plain web page is shown under the app's bar with `title`. */
  type?: number
  title?: string
}

const WEB_APP = 'tovaweb/index.html#'
const INDEX_ORGANIZATION_TYPE = 12

class _MalformedLink extends Error {}

class _Link {
  constructor(
    private readonly _address: string,
    readonly options: OpenOptions,
  ) {}

  text(name: string, fallback = ''): string {
    return WebviewUtil.getUrlParameterValue(this._address, name) ?? fallback
  }

  /** 0 when it is missing; anything but a whole number stops the link from opening. */
  number(name: string): number {
    const text = this.text(name, '0')
    if (!/^-?\d{1,15}$/.test(text)) throw new _MalformedLink(name)
    return Number(text)
  }
}

function _showPage(url: string, options: Partial<WebviewPageRouter> = {}): Promise<unknown> {
  return CusWebView.launch(WebviewPageRouter.of({ url, statusBarBrightness: 'light', ...options }))
}

function _openWebPage(address: string, { type, title }: OpenOptions): Promise<unknown> {
  const colours = address.includes(`${WEB_APP}/pagesWallet/IntegralShop/index`)
    ? 'navBgColor=ffffff&navColor=000000'
    : 'navBgColor=3067FF&navColor=ffffff'
  const query = `${WebviewUtil.getUrlBaseParams(address)}&${colours}&nohead=true`
  const ownTitle = address.includes(`${WEB_APP}/pagesIndex/newIndex/newInfo`) ? 'Korvel' : undefined
  const url = WebviewUtil.addVerInPath(WebviewUtil.addParam(address, query))
  return _showPage(url, { title: type === 1 ? title : ownTitle })
}

function _showTab(tabIndex: number): void {
  rootNavigator.popUntil(() => false)
  G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex }))
}

async function _openMiniProgram(link: _Link): Promise<void> {
  const [appId, path, appName] = [link.text('appid'), link.text('path'), link.text('appName')]
  if (!appId) return
  const question = `即将打开${appName && `“${appName}”`}微信小程序`
  const allowed =
    link.options.from === 1 || (await G.showConfirmDialog(question, undefined, { rightBtnText: '允许' }))
  if (!allowed) return
  if (Platform.isIOS) await IOSTool.openWXMiniprogram(path, appId)
  else if (!(await AndroidTool.wxMinPprogram(appId, path).catch(() => false))) G.toast('请先安装微信客户端！')
}

/** The web app's routes that have a screen of their own. Only some answer that screen's result. */
const _routes: Record<string, (link: _Link) => unknown> = {
  '/pagesLive/MatchDetails/index': (link) =>
    MatDetailView.startMyselfById(link.number('sportType'), link.number('matchID')),
  '/pagesComp/CompetitionDetails/index': (link) =>
    G.pushNamedCallBack(
      '/competitionDetails',
      CompPageRouter.of({ sportType: link.number('sportType'), competitionID: link.number('competitionID') }),
    ),
  '/pagesPlayer/Player/index': (link) =>
    G.pushNamedCallBack(
      'playerDetails',
      PlayerDetailsPageRouter.of({ sportType: link.number('sportType'), playerId: link.number('playerId') }),
    ),
  '/pagesTeam/TeamDetailPro/index': (link) =>
    G.pushNamedCallBack(
      '/teamDetailsV2',
      TeamDetailsPageRouter.of({ sportType: link.number('sportType'), teamID: link.number('teamId') }),
    ),
  '/pagesLive/LiveRoom/index': (link) =>
    void LiRoomDetailView.push(LiRoomDetailPageRouter.of({ roomId: link.text('roomID', '0') })),
  '/pagesLive/Details/DetailsOfInformation': (link) => {
    const [id, publishDate] = [link.text('contentId', '0'), link.text('pubTime')]
    if (!id || !publishDate) return false
    return G.pushNamedCallBack('/contentDetails', ContentDetailPageRouter.of({ id, publishDate }))
  },
  '/pagesIndex/Recommend/SelectedTopicDeatils': (link) =>
    G.pushNamedCallBack(
      '/displaySelectSpecialDetailView',
      DisDataModel.of({ contentId: link.text('topicId', '0'), fixedType: 1 }),
    ),
  '/pagesIndex/Recommend/MoreKnowledgebase': () => G.pushNamedCallBack('/displayKnowledgeBaseView'),
  '/pagesOrg/Details/index': (link) => {
    const organizationID = link.number('organizationID')
    return link.number('organizationType') === INDEX_ORGANIZATION_TYPE
      ? G.pushNamedCallBack('/organizationIndex', { organizationID })
      : G.pushNamedCallBack('/organizationDetails', OrganiDetailModel.of({ organizationID }))
  },
  '/pagesLive/Match/list': () => {
    rootNavigator.popUntil(() => false)
    return G.pushNamedCallBack('/competitionMore', { isSameCity: false })
  },
  '/pagesLive/Match/hotlist': () => _showTab(1),
  '/publish/index': () => _showTab(2),
  '/discovery/index': () => _showTab(3),
  '/signNotiChange/index': (link) => void preferences.setJson('SignNoticeKey', link.text('isOn') === 'true'),
  '/pagesIndex/H5APP/thirdPartMP': (link) => void _openMiniProgram(link),
  '/pagesUser/Personal/MyCompetition': () => G.pushNamed('/mineCompetition', 0),
  '/pagesUser/Personal/MyTeam': () => G.pushNamed('/mineTeam'),
  '/pagesUser/Personal/MyArchivesnew': () =>
    G.pushNamed('/mineArchives', MineArchivesPageRouter.of({ sportType: 0 })),
  '/pagesUser/Personal/MyOrg': () => G.pushNamed('/mineOrganizationView'),
  '/pagesLive/LiveRoom/liveRoomEditor': ({ options: { dataMap } }) => {
    if (dataMap?.roomid == null) return
    const page = WebviewUtil.getUrl(`${WEB_APP}/pagesLive/LiveRoom/liveRoomEditor`)
    const roomId = encodeURIComponent(String(dataMap.roomid))
    void _showPage(`${page}&roomID=${roomId}&noHead=true`, { title: '主播设置', showSave: true })
  },
  '/pagesLive/LiveRoom/myAiFacilityLiist': () =>
    void _showPage(WebviewUtil.getUrl(`${WEB_APP}/pagesLive/LiveRoom/myAiFacilityLiist`)),
  '/pagesWallet/Wallet/Recharge': (link) =>
    G.pushNamed('/rechargeTicketPage', Number(link.text('myTicketsCount')) || 0),
}

/** Turns app links and addresses of the service's web app into screens. */
export class WebViewOpenApp {
  /** Ignores anything but an app link, which may come percent-encoded as a whole. */
  static openAppViewByUrl(link: string | undefined, options: Pick<OpenOptions, 'dataMap'> = {}): void {
    let address: string
    try {
      address = decodeURIComponent(link ?? '')
    } catch {
      return
    }
    const host = /^kvl:\/\/([^/?#]*)/.exec(address)?.[1]
    if (host === settings.appLinkHost) void WebViewOpenApp.switchOpen(address, options)
  }

  /** Answers what the screen is closed with, or false. A web address without a screen opens as a page. */
  static async switchOpen(address: string, options: OpenOptions = {}): Promise<unknown> {
    const link = new _Link(address, options)
    const path = WebviewUtil.getUrlPath(address) ?? ''
    if (link.text('isClose') === 'true') G.pop()
    if (!Object.hasOwn(_routes, path)) return StringTool.isHttpUrl(address) && _openWebPage(address, options)
    try {
      return _routes[path](link) ?? false
    } catch (error) {
      if (error instanceof _MalformedLink) return false
      throw error
    }
  }
}

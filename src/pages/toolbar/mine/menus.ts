/*
 * Holds the entries of the personal page's menus as data, with the action each one performs. One
 * list is constant; the other two are functions, because their entries depend on the current user
 * or need a callback to reload the page. An entry does not check the sign-in itself: callers hand
 * it to toRouteName, which does so and then runs its open function.
 */
import { settings } from '@/common/settings'
import type { UserDataModel } from '@/models/account/user_data_model'
import { ClaimListView } from '@/pages/career/claim_list_view'
import { MyArchives } from '@/pages/career/my_archives_view'
import { MyDataView } from '@/pages/career/my_data_view'
import { openScanner } from '@/pages/scanner/open_scanner'
import { FeedbackPageRoute, WebviewPageRouter } from '@/routes/entity/page_routers'
import { openLiveRoomEditor, openWebAppPage } from '@/utils/account/own_pages'
import { checkRealAuth, requireRealNameToClaim } from '@/utils/account/real_name_gate'
import { G } from '@/utils/g'
import { openServiceChat } from '@/utils/host/service_chat'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'

export interface MenuEntry {
  title: string
  icon: string
  /** True unless it says otherwise. */
  needLogin?: boolean
  note?: string
  /**
   * The result is ignored, so an action may return a promise or the value of a && chain.
   */
  open(): unknown
}

/**
 * An entry with needLogin false opens without requireSignIn being called at all; the others open
 * only if that call returns a truthy value. Because open is taken out of the entry and called
 * bare, it must not rely on "this".
 */
export function toRouteName({ needLogin = true, open }: MenuEntry): void {
  if (!needLogin || G.requireSignIn()) open()
}

export const MATCH_MENUS: MenuEntry[] = [
  { title: '我的球队', icon: 'my_team', open: () => G.pushNamed('/mineTeam') },
  { title: '我的赛事', icon: 'my_match', open: () => G.pushNamed('/mineCompetition', 0) },
  {
    title: '我的档案',
    icon: 'my_archives',
    open: () => MyArchives.startMyself(0),
  },
  { title: '我的数据', icon: 'my_data', open: () => MyDataView.startMyself() },
]

/**
 * The setting is read at the tap, not when the list is built, so a later change of it takes effect
 * without a new list.
 */
function _openOrders(): void {
  if (settings.vipOffersEnabled) openWebAppPage(`${WEB_APP}/pagesUser/Personal/Order`)
  else G.pushNamed('/mineOrder')
}

export function serviceMenus(user: UserDataModel | undefined, onRefresh: () => void): MenuEntry[] {
  const liveSettings = {
    title: '主播设置',
    icon: 'icon_live_setting',
    // roomID is the one of the user given when the list was built, so the list has to be rebuilt
    // after the user changes.
    open: () => openLiveRoomEditor(user?.roomID),
  }
  // The live settings entry is spread in from an array of one or none, which keeps its place after
  // the wallet without leaving a hole for users who cannot go live.
  return [
    { title: '钱包', icon: 'my_wallet', open: () => G.pushNamed('/mineWallet') },
    ...(user?.canLive ? [liveSettings] : []),
    { title: '身份认证', icon: 'information', open: () => checkRealAuth(onRefresh) },
    { title: '发布', icon: 'my_release', open: () => G.pushNamed('/minePublish') },
    { title: '收藏', icon: 'my_collecting', open: () => G.pushNamed('/mineCollection') },
    { title: '订单', icon: 'my_order', open: _openOrders },
    { title: '观看历史', icon: 'watch_history', needLogin: false, open: () => G.pushNamed('/watchHistory') },
    { title: '机构', icon: 'my_organization', open: () => G.pushNamed('/mineOrganizationView') },
    { title: '球场', icon: 'my_court', open: () => G.pushNamed('/mineCourt') },
    { title: '扫一扫', icon: 'my_scan', open: openScanner },
    { title: '下载', icon: 'my_download', open: () => G.pushNamed('/downloadHistory') },
    {
      title: '数据认领',
      icon: 'my_claimdata',
      // The claim list opens only when the real-name gate returns a truthy value; onRefresh is
      // handed to the gate, not to the list.
      open: () => requireRealNameToClaim(onRefresh) && ClaimListView.launch(),
    },
    {
      title: '数字资产',
      icon: 'my_digital_assets',
      open: () => openWebAppPage(`${WEB_APP}/pagesUser/Personal/MyDigitalAsset`, { title: '数字资产' }),
    },
    {
      title: 'AI设备',
      icon: 'my_ai_device',
      open: () => openWebAppPage(`${WEB_APP}/pagesLive/LiveRoom/myAiFacilityLiist`),
    },
  ]
}

function _openContact(): void {
  const url = WebviewUtil.getUrl(`${WEB_APP}/pages/H5APP/ContactUs`)
  G.pushNamed(
    '/webViewPage',
    WebviewPageRouter.of({ title: '联系我们', url, titleColor: '#FFFFFF', titleBgColor: '#3067FF' }),
  )
}

export function otherMenus(user: UserDataModel | undefined): MenuEntry[] {
  // Signed out, the three fields are undefined, and the feedback entry's default sign-in rule then
  // stands before the page.
  const sender = FeedbackPageRoute.of({ userID: user?.id, nickName: user?.nickName, photo: user?.photo })
  return [
    { title: '在线客服', icon: 'icon_online_chat', note: '08:00-24:00', open: openServiceChat },
    {
      title: '意见反馈',
      icon: 'icon_feedback_gray',
      open: () => G.pushNamed('/feedbackInappWebView', sender),
    },
    { title: '联系我们', icon: 'icon_contactUs_gray', needLogin: false, open: _openContact },
  ]
}

// A route is a title and, under what its parameters name, a text (`about`) or what `draw` answers.
// `underAppBar`: the app opens it with a title, so it draws no bar of its own.
import * as account from './account_pages.js'
import { bridgeTest } from './bridge_test.js'
import { button, el, heading, isInApp, link, param, post, row, text } from './kit.js'
import { orders } from './order_pages.js'
import * as sport from './sport_pages.js'

/**
 * The constants for these three paths serve both as keys of `ROUTES` and as targets of links or
 * addresses built in this file, so changing a path here moves the route and what leads to it
 * together.
 */
const APPLICATION = '/pages/CompetitionApplication/CompetitionApplication'
const VIDEO = '/pagesLive/Video/index'
const DOWNLOAD = '/pages/DownloadAPP/downloadAPP'

/**
 * Each key is the tail of a path that `toolPath` completes, so `Team` becomes
 * `/pagesComp/ToolManage/Team`, and `Profit/index` reaches one folder deeper. The order here is
 * also the order of the links on the management page.
 */
const TOOLS = {
  SettingInformation: '赛事信息',
  SettingRules: '赛事规则',
  SettingCompetitionArea: '赛事简介',
  SettingRegistrationRules: '报名规则',
  Team: '球队管理',
  Schedule: '赛程管理',
  Jurisdiction: '权限管理',
  NoticeSetting: '公告/资讯',
  Sponsor: '赞助商管理',
  DataEntry: '数据录入',
  DataExport: '数据导出',
  RankList: '榜单管理',
  SuspensionReminder: '红黄牌提醒',
  PaySet: '付费设置',
  PayStatistics: '付费报表',
  VisitStatistics: '访问报表',
  RankingManagement: '名次管理',
  Stadium: '场地管理',
  'Profit/index': '收益',
}

/** Where shared links land. */
const LANDINGS = {
  '/pagesLive/MatchDetails/index': '比赛详情',
  '/pagesLive/LiveRoom/index': '直播间',
  '/pagesLive/Details/DetailsOfInformation': '资讯详情',
  '/pagesComp/CompetitionDetails/index': '赛事主页',
  '/pagesTeam/TeamDetailPro/index': '球队主页',
  '/pagesPlayer/Player/index': '球员主页',
  '/pagesOrg/Details/index': '机构主页',
  '/pagesIndex/Recommend/SelectedTopicDeatils': '精选专题',
  '/pagesIndex/Recommend/MoreKnowledgebase': '知识库',
}

const landing = (route = location.hash) => [
  el('a', { className: 'row', href: `kvl://korvel${route}` }, '在 Korvel 中打开'),
  !isInApp && link('下载 Korvel', DOWNLOAD),
]

/**
 * A shared video link may carry only `contentid`, so the remaining parameters are fetched and a
 * fuller route is built for the app in place of the current hash.
 */
async function videoLanding() {
  const id = param('contentid')
  // With no id there is nothing to look up, and the current hash is passed on as it stands.
  if (!id) return landing()
  // The address is relative to the page, so from `/web/tovaweb/index.html` it resolves to
  // `/web/video`.
  const { data } = await (await fetch(`../video?${new URLSearchParams({ contentid: id })}`)).json()
  // An answer without `videoId` means that no such video was found, and a text replaces the links.
  return data.videoId ? landing(`#${VIDEO}?${new URLSearchParams(data)}`) : text('视频已下架')
}

/**
 * Two routes draw this list directly, while `advert` nests it inside a list of its own, so
 * whatever renders a drawing has to accept lists within lists.
 */
const intro = () => [
  heading('赛程'),
  text('录入球队，自动排出小组赛和淘汰赛。'),
  heading('比分与直播'),
  text('场边一部手机，就能记分和直播，亲友随时观看。'),
  link('申请办赛', APPLICATION),
]

function advert() {
  const url = `${location.href.split(/[?#]/)[0]}#/pagesIndex/newIndex/newInfo`
  return [
    intro(),
    button('分享', () =>
      post('showShareMenu', { url, title: '办一场好比赛', content: '赛程、比分、直播一站搞定' }),
    ),
    button('办赛须知', () =>
      post('linkView', { title: '办赛须知', url: 'tovaweb/index.html#/pages/IntroPage/Notes' }),
    ),
    text(`更新于 ${new Date().toLocaleTimeString('zh-CN')}`),
  ]
}

/**
 * `route` turns one key and title into a pair of path and page, and the pairs become an object
 * that can be spread into `ROUTES`.
 */
const table = (entries, route) =>
  Object.fromEntries(Object.entries(entries).map(([key, title]) => route(key, title)))
const toolPath = (name) => `/pagesComp/ToolManage/${name}`
/**
 * One page object stands under two paths below, so a change here reaches both.
 */
const addPlayer = { title: '添加球员', draw: sport.addPlayer, underAppBar: true }

/**
 * Keys are full paths without the `#` or a query. The two spreads come first, so an entry written
 * out below them would replace a generated one of the same path. Most `draw` values are functions
 * left for later, but `account.listed(...)` is called while this module loads, and what it returns
 * is the `draw`.
 */
export const ROUTES = {
  ...table(TOOLS, (name, title) => [
    toolPath(name),
    { title, about: `本地演示服务不提供“${title}”的编辑。` },
  ]),
  ...table(LANDINGS, (path, title) => [path, { title, draw: () => landing() }]),
  [VIDEO]: { title: '比赛视频', draw: videoLanding },
  [toolPath('index')]: {
    title: '赛事管理',
    // The links come from the same `TOOLS` that made the routes above, so a tool added there gets
    // its page and its link at once.
    draw: () => Object.entries(TOOLS).map(([name, title]) => link(title, toolPath(name))),
  },

  [APPLICATION]: { title: '办赛申请', draw: sport.application },
  [DOWNLOAD]: { title: '下载 Korvel', about: '看比分、看直播、办比赛。本地演示服务不提供安装包。' },
  '/pages/CompetitionRegister/ChooseTeamPlayer': { title: '选择参赛球员', draw: sport.chooseTeamPlayer },
  '/pages/CompetitionRegister/PlayerInfo': {
    title: '球员报名表',
    draw: sport.playerForm,
    underAppBar: true,
  },
  '/pages/H5APP/ContactUs': {
    title: '联系我们',
    underAppBar: true,
    draw: () => [row('邮箱', 'hello@korvel.example'), row('时间', '每天 9:00–21:00')],
  },
  '/pages/IntroPage/IntroPage': { title: '办赛介绍', draw: intro },
  '/pages/IntroPage/IntroPage2': { title: '直播介绍', draw: intro },
  '/pages/IntroPage/Notes': {
    title: '办赛须知',
    about: '请提前确认场地，并为参赛者购买运动保险。',
    draw: () => button('我知道了', () => post('backOff', 'backRefresh')),
    underAppBar: true,
  },
  '/pages/MatchEditor/index': { title: '比赛记录台', draw: sport.matchEditor },
  '/pages/TeamDetailPro/AddPlayer': addPlayer,
  '/pages/Test/bridge': { title: '桥接测试', draw: bridgeTest, underAppBar: true },
  '/pagesComp/CompetitionApplication/CompetitionApplication': { title: '办赛申请', draw: sport.application },
  '/pagesComp/CompetitionDetails/myRegister': { title: '我的报名', draw: sport.myRegistrations },
  '/pagesIndex/newIndex/newInfo': { title: '办一场好比赛', draw: advert, underAppBar: true },
  '/pagesLive/LiveRoom/liveRoomEditor': { title: '主播设置', draw: account.roomEditor, underAppBar: true },
  '/pagesLive/LiveRoom/myAiFacilityLiist': {
    title: '我的智能设备',
    draw: account.listed('WebDevices', '还没有绑定设备。'),
  },
  '/pagesLive/MatchDetails/watchmatchTicket': {
    title: '观赛券',
    draw: account.ticket,
  },
  '/pagesTeam/TeamDetailPro/AddPlayer': addPlayer,
  '/pagesUser/_MyOrder/_Order2': { title: '保险订单', about: '还没有保险订单。', underAppBar: true },
  '/pagesUser/H5APP/SDKList': {
    title: '第三方 SDK 列表',
    draw: () => [
      row('一键登录', '手机号、网络类型'),
      row('分享与支付', '设备型号'),
      row('统计', '设备标识、访问记录'),
    ],
  },
  '/pagesUser/Personal/MyDigitalAsset': {
    title: '我的数字资产',
    draw: account.listed('WebAssets', '还没有数字资产。'),
    underAppBar: true,
  },
  '/pagesUser/Personal/Order': { title: '我的订单', draw: orders },
  '/pagesWallet/IntegralShop/index': { title: '积分商城', about: '暂时没有可兑换的商品。' },
  '/pagesWallet/Member/openMember': { title: '开通会员', draw: account.membership },
  '/pagesWallet/Wallet/Coupon': { title: '我的卡券', draw: account.listed('WebVouchers', '还没有卡券。') },
  '/pagesWallet/Wallet/Integral': { title: '我的积分', draw: account.listed('WebPoints', '还没有积分。') },
  '/pagesWallet/Wallet/MatchcouponInstructions': {
    title: '观赛券说明',
    about: '一张观赛券可观看一场比赛，也可以送给朋友。',
  },
  '/pagesWallet/Wallet/MyInsurance': { title: '我的保险', about: '还没有保单。' },
  '/pagesWallet/Wallet/Profit': { title: '我的收益', draw: account.listed('WebProfit', '还没有收益。') },
  '/pagesWallet/Wallet/rechargeDetails': { title: '充值明细', draw: account.recharges },
  '/pagesWallet/Wallet/SingIn': { title: '每日签到', draw: account.checkIn },
}

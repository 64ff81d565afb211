/*
 * Draws a page of buttons for trying the app's bridge by hand. The samples fetched first supply
 * the IDs, picture and video that fill the messages and routes. From there a click either posts to
 * a channel, opens a route inside the app or follows an ordinary link. Answers come back through
 * functions placed on window, which print them in the status line.
 */
import { api, button, el, heading, post, say } from './kit.js'
import { shareSamples } from './share_samples.js'

/**
 * Gives each pretend site a host name of its own, and so another origin, on the same port:
 * site('pay') leads to pay.localhost.
 */
const site = (name) => `http://${name}.localhost:${location.port}/site/`

/** A button's label, which starts with the channel's name, and its message. */
function messages({ picture, video, competitionID, seasonID }) {
  // Cutting at the first ? or # leaves the bare page address, without the route and the
  // parameters, such as a token, that follow it.
  const url = location.href.split(/[?#]/)[0]
  // One order serves two channels: the status update takes it inside a list, the download takes it
  // alone.
  const order = { orderID: '1', playUrl: video, stadiumID: 1, fieldName: '1号场' }
  const tools = `tovaweb/index.html#/pages/Test/bridge?compId=${competitionID}&sportType=0&seasonId=${seasonID}`
  return {
    matchBg: 'showAnswer',
    getData: { method: 'post', path: 'WebMemberships', data: {}, callback: 'showAnswer', key: 'test' },
    showShareMenu: { url, title: '桥接测试', content: '来自网页的分享' },
    showMatchTicket: { url },
    backOff: 'backRefresh',
    'linkView 带赛事参数': { title: '桥接测试', url: tools },
    'linkView 外部网站': { url: site('foreign') },
    'linkView 支付': { url: site('pay'), header: { referer: url } },
    openAppView: { uriValue: 'kvl://korvel#/pagesLive/LiveRoom/liveRoomEditor', data: { roomid: 1 } },
    changeAppBarTitle: '新的标题',
    jumpToWeChatCustomerService: { url: site('foreign') },
    chooseLogo: 'showAnswer',
    setAppStatusFontColor: '1',
    whereAmI: '',
    'requestModalServer login': { modalType: 'login' },
    'requestModalServer phoneAuth': { modalType: 'phoneAuth' },
    'requestModalServer idAuth': { modalType: 'idAuth' },
    gotoThrirdPlatform: { title: '运河体育用品', url: site('foreign') },
    callingExternalBrowser: { url: site('foreign') },
    openWxMp: { appid: 'gh_demo', path: 'pages/index', mpname: '运河订场' },
    saveImage: { imageUrl: picture },
    downloadFile: { url: picture, filename: '队徽', filesuffix: 'svg' },
    compAlbumManage: '',
    'appOrientations 横屏': { direction: 2 },
    'appOrientations 竖屏': { direction: 0 },
    refreshUserInfo: {},
    updateVenueVideoDownloadStatus: [order],
    venueVideoDownload: order,
  }
}

/**
 * The labels are what the buttons show, and the values are routes without the scheme, which open()
 * adds. The replay link drops the query of the video address, because an & in it would be read as
 * the start of another parameter of the route.
 */
function appLinks({ matchID, competitionID, seasonID, teamId, playerId, organizationID, video }) {
  return {
    比赛: `/pagesLive/MatchDetails/index?matchID=${matchID}`,
    赛事: `/pagesComp/CompetitionDetails/index?competitionID=${competitionID}`,
    球员: `/pagesPlayer/Player/index?playerId=${playerId}`,
    球队: `/pagesTeam/TeamDetailPro/index?teamId=${teamId}`,
    直播间: '/pagesLive/LiveRoom/index?roomID=1',
    资讯: '/pagesLive/Details/DetailsOfInformation?contentId=1&pubTime=1',
    专题: '/pagesIndex/Recommend/SelectedTopicDeatils?topicId=1',
    知识库: '/pagesIndex/Recommend/MoreKnowledgebase',
    机构: `/pagesOrg/Details/index?organizationID=${organizationID}`,
    回放: `/pagesLive/Video/index?matchID=${matchID}&videoType=1&videoUrl=${video.split('?')[0]}`,
    赛事列表: '/pagesLive/Match/list',
    比赛列表: '/pagesLive/Match/hotlist',
    发现: '/discovery/index',
    发布: '/publish/index',
    签到提醒: '/signNotiChange/index?isOn=true',
    小程序: '/pagesIndex/H5APP/thirdPartMP?appid=gh_demo',
    参赛名单: `/pagesComp/CompetitionDetails/PlayerList?competitionID=${competitionID}&seasonID=${seasonID}&sportType=0&teamId=${teamId}`,
    我的赛事: '/pagesUser/Personal/MyCompetition',
    我的球队: '/pagesUser/Personal/MyTeam',
    我的档案: '/pagesUser/Personal/MyArchivesnew',
    我的机构: '/pagesUser/Personal/MyOrg',
    主播设置: '/pagesLive/LiveRoom/liveRoomEditor',
    智能设备: '/pagesLive/LiveRoom/myAiFacilityLiist',
    球场摄像头: '/pagesApply/APPNative/CourtMonitorDetail?stadiumID=1&deviceId=1&channelId=1',
    充值: '/pagesWallet/Wallet/Recharge?myTicketsCount=5',
  }
}

export async function bridgeTest() {
  const samples = await api('WebSamples')
  // Both names share one printer. It shows the arguments as a JSON list, so an answer of several
  // arguments is seen whole. The names have to match those that the messages give as callbacks,
  // such as showAnswer.
  window.showAnswer = window.requestModalServerHandle = (...args) => say(JSON.stringify(args))
  // The app passes a list of orders; only the first is printed, which is enough as the sample
  // message holds one.
  window.updateVenueVideoDownloadStatushandle = ([order]) =>
    say(
      `状态 ${order.videoDownloadStatus}，进度 ${order.videoDownloadProgress}，已下载 ${order.isAlreadyDownLoad}`,
    )
  const chips = (entries, chip) => el('div', { className: 'chips' }, Object.entries(entries).map(chip))
  const open = (route) => post('openAppView', { uriValue: `kvl://korvel#${route}`, data: { roomid: 1 } })
  return [
    heading('通道'),
    chips(messages(samples), ([label, message]) => button(label, () => post(label.split(' ')[0], message))),
    heading('分享码和邀请函'),
    el('div', { className: 'chips' }, await shareSamples(samples)),
    heading('应用链接'),
    chips(appLinks(samples), ([label, route]) => button(label, () => open(route))),
    heading('普通链接'),
    chips({ 外部网站: site('foreign'), 电话: 'tel:10086' }, ([label, href]) => el('a', { href }, label)),
  ]
}

/*
 * Lists a user's orders in three groups: venue clips, matches and memberships. Matches and clips
 * are collected page by page, then turned into rows whose buttons depend on the state of the
 * order. Paying or cancelling calls an endpoint and redraws the whole page. Clip downloads differ:
 * the app does them and reports progress through a window handler that relabels the buttons in
 * place.
 */
import { api, button, el, heading, post, redraw, row, signedIn, text } from './kit.js'

const yuan = (cents) => `¥${(cents / 100).toFixed(2)}`
const actions = (...buttons) => el('div', { className: 'chips' }, buttons)

/** Sends what a button stands for, then shows the orders anew. */
const act = (label, endpoint, data) => button(label, () => api(endpoint, data).then(redraw))
const cancel = ({ orderID }) => act('取消订单', 'CancelMatchLiveOrder', { OrderID: orderID })

/**
 * Asks on until a page comes back empty, so two filled pages take three requests. An endpoint may
 * answer the list itself or an object with orders in it.
 */
async function allPages(endpoint) {
  const all = []
  for (let Page = 1; ; Page++) {
    const data = await api(endpoint, { Page })
    const orders = data.orders ?? data
    if (orders.length === 0) return all
    all.push(...orders)
  }
}

/**
 * An order without a match ID is a package for a competition, which changes both its name and the
 * page it opens. The price counts tenths of a yuan and is multiplied by 10 to get cents: 50 shows
 * as ¥5.00.
 */
function matchOrder(order) {
  const { orderID, orderStatus, productType, price, matchID, competitionID, sportType } = order
  const name = matchID ? `${order.homeName} 对 ${order.awayName}` : `${order.competitionName}套票`
  const page = matchID
    ? `/pagesLive/MatchDetails/index?matchID=${matchID}`
    : `/pagesComp/CompetitionDetails/index?competitionID=${competitionID}`
  const watch = () =>
    post('openAppView', { uriValue: `kvl://korvel#${page}&sportType=${sportType}`, data: {} })
  return [
    row(
      `${name} · ${productType === 1 ? '直播' : '视频'}`,
      { 0: '待支付', 2: '已支付' }[orderStatus] ?? '已关闭',
    ),
    orderStatus === 0 && actions(act(`支付 ${yuan(price * 10)}`, 'WebPayOrder', { orderID }), cancel(order)),
    orderStatus === 2 && actions(button('去观看', watch)),
  ]
}

/**
 * The position is the videoStatus, so FINISHED has to stay the index of 已完成.
 */
const CLIP_STAGES = ['排队中', '合成中', '上传中', '已完成', '合成失败，球票已退回']
const FINISHED = 3
const DOWNLOADING = 302

/**
 * A finished download wins over any status. While one is running, a missing progress reads as 0%.
 */
const downloadLabel = ({ isAlreadyDownLoad, videoDownloadStatus, videoDownloadProgress = 0 }) => {
  if (isAlreadyDownLoad) return '已下载'
  return videoDownloadStatus === DOWNLOADING ? `下载中 ${videoDownloadProgress}%` : '下载视频'
}

function clipOrders(orders) {
  const downloads = new Map()
  // Set before the status request below, so that the app's answer finds it. The app sends whole
  // orders, and the map leads from each ID to its button.
  window.updateVenueVideoDownloadStatushandle = (changed) => {
    for (const order of changed) downloads.get(order.orderID).textContent = downloadLabel(order)
  }
  const parts = orders.map((order) => {
    const { status, videoStatus, fieldName, startTime, endTime, deviceId, title, ticket } = order
    // Paying sends the details of the clip to the endpoint that creates orders, under that
    // endpoint's own spelling of the fields, and without the order ID.
    const again = { DeviceId: deviceId, StartTime: startTime, EndTime: endTime, FieldName: fieldName, title }
    // A finished clip can be downloaded only until it expires; after that its row says 已过期 and has
    // no button.
    const isThere = videoStatus === FINISHED && new Date(order.expireTime) > new Date()
    const download = button('下载视频', () => post('venueVideoDownload', order))
    if (isThere) downloads.set(order.orderID, download)
    // Unpaid and closed orders are named by status alone. For others the stage decides: status 1
    // with videoStatus 1 shows 合成中.
    const state = { 0: '待支付', 2: '已关闭' }[status] ?? CLIP_STAGES[videoStatus]
    return [
      row(`${fieldName} ${startTime.slice(5, 16)}`, videoStatus === FINISHED && !isThere ? '已过期' : state),
      status === 0 && actions(act(`支付 ${ticket} 张球票`, 'StadiumVideoOrderCreate', again), cancel(order)),
      status === 1 && videoStatus < FINISHED && actions(button('刷新', redraw)),
      isThere && actions(download),
    ]
  })
  // Status is asked only for orders that got a download button, so the handler can find each one
  // in the map.
  const finished = orders.filter(({ orderID }) => downloads.has(orderID))
  post('updateVenueVideoDownloadStatus', finished)
  return parts
}

export const orders = signedIn(async () => {
  const [{ orders: memberships }, matches, clips] = await Promise.all([
    api('WebAccount'),
    allPages('QueryMyMatchOrders'),
    allPages('GetStadiumVideoOrder'),
  ])
  const groups = {
    场馆视频: clipOrders(clips),
    观看比赛: matches.map(matchOrder),
    会员: memberships.map(({ title, cents }) => row(title, yuan(cents))),
  }
  // Groups without orders lose their heading too; the general message appears only when no group
  // is left.
  const filled = Object.entries(groups).filter(([, parts]) => parts.length > 0)
  return filled.length > 0 ? filled.map(([name, parts]) => [heading(name), parts]) : text('还没有订单。')
})

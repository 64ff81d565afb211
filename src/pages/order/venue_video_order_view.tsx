/*
 * Shows the user's orders for camera clips and lets each be paid, cancelled, opened at its camera
 * or, once transcoded, downloaded. Two numbers of an order steer a card: `status` for the payment
 * and `videoStatus` for the transcoding, which matters only after payment. The list view pages
 * through `_read` and reads again while a paid clip is still in work. Payment looks the order up
 * with the same `_read`, both before the cost is agreed to and to find out how a sending ended,
 * and then marks the card.
 */
import { useEffect, useState, useSyncExternalStore } from 'react'
import { agreeToCost } from '@/components/pay/agree_to_cost'
import { DownloadState } from '@/models/content/download_models'
import { CourtMonitorListModel } from '@/models/court/court_monitor_models'
import { StadiumDataModel, StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { clipTitle, type StadiumVideoOrderDataModel } from '@/models/wallet/stadium_video_order_data_model'
import { CourtMonitorDetail } from '@/pages/court/court_monitor_view'
import { watchBackground } from '@/platform/app_lifecycle'
import { copyText } from '@/platform/clipboard'
import { Provider } from '@/platform/notifier'
import { type ActionRunner, useAction } from '@/platform/view_state'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { RequestTool } from '@/request/request_tool'
import { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { findAlike } from '@/service/find_sent'
import { sendOnce } from '@/service/send_once'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { openServiceChat } from '@/utils/host/service_chat'
import { askToCancel, markOrder, type OrderInList, unpaidText, usePaymentSeconds } from './order_actions'
import { OrderButton, OrderCard, UnpaidMark } from './order_card'
import { OrderListView } from './order_list_view'
import { useEachSecond } from './use_each_second'

/**
 * These three are values of `status`.
 */
const UNPAID = 0
const PAID = 1
const CLOSED = 2
/**
 * These two are values of `videoStatus` and also positions in `TRANSCODING`: 3 is 已完成 and 4 is 失败.
 * Whoever reorders the words must change them too.
 */
const DONE = 3
const FAILED = 4
const TRANSCODING = ['队列中', '转码中', '上传中', '已完成', '失败']

type Order = StadiumVideoOrderDataModel

const _read = (page: number) => new RequestTool().user.getStadiumVideoOrder(page)

interface Props {
  /** The page was opened from a camera: another camera takes its place. */
  isFromCamera: boolean
}

/** Orders for clips of court cameras. */
export const VenueVideoOrderView = ({ isFromCamera }: Props) => (
  <OrderListView<Order>
    request={_read}
    onPaid={_onPaid}
    isUnderWay={_isTranscoding}
    renderItem={(card) => <VenueOrderItemView {...card} isFromCamera={isFromCamera} />}
  />
)

/**
 * Changes the order in place; the list view redraws right after calling this.
 */
function _onPaid(order: Order): void {
  order.status = PAID
}

/**
 * A paid order without a `videoStatus` counts as queued, so the list goes on asking for it. Both 3
 * and 4 end the asking, since a failed clip will not move on by itself.
 */
const _isTranscoding = ({ isPaid, videoStatus = 0 }: Order) => isPaid && videoStatus < DONE

/** In megabytes, like "2.0" or "12.5". */
function _sizeText(kilobytes = 0): string {
  // Rounds to two decimals: 12800 / 1024 gives "12.5", and 2048 / 1024 gives 2, which gets its
  // ".0" below.
  const size = Math.round((kilobytes / 1024) * 100) / 100
  return Number.isInteger(size) ? size.toFixed(1) : String(size)
}

/**
 * The payment is told first, as an unpaid or closed order has no transcoding to speak of. Without
 * a `videoStatus` the index is -1, which finds no word, so the card leaves the line out. A paid
 * order with 3 and 2048 reads "已完成 (文件大小:2.0M)".
 */
function _progressOf({ status, isPaid, videoStatus = -1, videoSize }: Order): string | undefined {
  if (status === UNPAID) return '待支付中...'
  if (status === CLOSED) return '支付失败'
  const word = isPaid ? TRANSCODING[videoStatus] : undefined
  return word && videoStatus === DONE ? `${word} (文件大小:${_sizeText(videoSize)}M)` : word
}

function VenueOrderItemView({ isFromCamera, ...card }: Props & OrderInList<Order>) {
  const action = useAction()
  const { order } = card
  const { status, isPaid, videoStatus, videoTime } = order
  const isUnpaid = status === UNPAID
  // At 0 the pay button goes while the cancel button stays; any other value, undefined included,
  // keeps both.
  const secondsLeft = usePaymentSeconds(isUnpaid, order.createdTime)
  // Read anew each second, so the link and download buttons give way to 视频过期 while the page stays
  // open.
  const isExpired = useEachSecond(() => order.isExpired)
  const openCamera = () => _pushVenueDitail(order, isFromCamera)
  // Seconds are rounded up to whole minutes: 61 gives 2分钟. With 0 or nothing the length is left
  // out.
  const length = videoTime ? `(${Math.ceil(videoTime / 60)}分钟)` : ''
  return (
    <OrderCard
      orderID={order.orderID}
      createdTime={order.createdTime}
      state={isUnpaid ? unpaidText(secondsLeft) : isPaid ? '支付成功' : status === CLOSED ? '交易关闭' : ''}
      isClosed={status === CLOSED}
      titles={['场馆', '场地', '起始时间(时长)']}
      values={[order.stadiumName, order.fieldName, `${order.startTime ?? ''}${length}`]}
      progress={_progressOf(order)}
      tickets={order.ticket}
      onTap={openCamera}
    >
      {isUnpaid && (
        <OrderButton kind="cancel" onClick={() => askToCancel(action, card, { status: CLOSED })}>
          取消订单
        </OrderButton>
      )}
      {isUnpaid && secondsLeft !== 0 && (
        <OrderButton kind="pay" onClick={() => void _requestPay(card, action)}>
          支付
        </OrderButton>
      )}
      {isPaid && videoStatus === DONE && !isExpired && (
        <>
          <OrderButton kind="link" onClick={() => void _copyLink(order.playUrl)}>
            复制链接
          </OrderButton>
          <DownloadButton key={order.playUrl} order={order} />
        </>
      )}
      {isPaid && videoStatus === DONE && isExpired && (
        <OrderButton onClick={openCamera}>视频过期</OrderButton>
      )}
      {isPaid && videoStatus === FAILED && (
        <OrderButton onClick={() => void openServiceChat()}>联系客服</OrderButton>
      )}
      {status === CLOSED && <UnpaidMark />}
    </OrderCard>
  )
}

/** What was last heard of a download. The notifier forgets it once it has ended, also when it has failed. */
function useDownload(key: string): { state: number; percent: number } {
  const downloads = Provider.of(VideoDownloadModelNoti)
  // One object for the life of the button, changed in place, so the last state and percentage
  // outlive the notifier's entry.
  const [heard] = useState({ state: DownloadState.waiting as number, percent: 0 })
  useSyncExternalStore(downloads.addListener, () => {
    if (downloads.has(key)) {
      heard.state = downloads.getStatusByMd5(key)
      heard.percent = downloads.getProgressByMd5(key)
    }
    // The snapshot is a string because React compares snapshots by identity: a new object each
    // time would redraw without end, while equal strings do not redraw.
    return `${heard.state} ${heard.percent}`
  })
  return heard
}

/**
 * The parent keys this by `playUrl`, so another link starts with a fresh `heard` and does not
 * inherit the state of the old download.
 */
function DownloadButton({ order: { playUrl, stadiumID, fieldName } }: { order: Order }) {
  const [isKnown, setKnown] = useState(false)
  useEffect(() => {
    // Asked on mount and again on each return to the front, as the answer may have changed in the
    // meantime.
    const check = () => void DownloadToolBusiness.isKnown(playUrl).then(setKnown)
    check()
    return watchBackground((inBackground) => inBackground || check())
  }, [playUrl])
  const { state, percent } = useDownload(FileTool.getUrlToMd5(playUrl ?? ''))
  // Keeps the label at 重新下载 after a completed download, even if a later state is neither running
  // nor failed.
  useEffect(() => {
    if (state === DownloadState.completed) setKnown(true)
  }, [state])

  // The live state goes before what is known from earlier: a failed repeat says 下载失败 although the
  // clip was known.
  const label = () => {
    if (state === DownloadState.downloading) return `正在下载 ${percent}%`
    if (state === DownloadState.failed) return '下载失败'
    return isKnown || state === DownloadState.completed ? '重新下载' : '下载视频'
  }
  // A second tap during a download only tells the user to wait; after a failure the same button
  // tries again.
  const download = () => {
    if (state === DownloadState.downloading) G.toast('正在下载，请耐心等待')
    else void DownloadToolBusiness.venueVideoDownload(playUrl, stadiumID, fieldName)
  }
  return <OrderButton onClick={download}>{label()}</OrderButton>
}

async function _copyLink(url = ''): Promise<void> {
  G.toast((await copyText(url)) ? '视频下载链接复制成功' : '复制失败')
}

/** Ordering the same clip again pays the order. Once that is paid or closed, it would buy the clip anew. */
async function _requestPay(card: OrderInList<Order>, action: ActionRunner): Promise<void> {
  if (!G.tryCheckUserClause()) return
  const { order, list } = card
  const { orderID, stadiumID, fieldName, deviceID, channelID, startTime = '', endTime = '' } = order
  const title = clipTitle(order.stadiumName ?? '', startTime, endTime)
  // Asks the server again just before the cost is agreed to, because the card may be out of date.
  // Unless the order is still unpaid there, the answer is undefined and the list is read again to
  // show how it stands.
  const costNow = async () => {
    if ((await findAlike(_read, { orderID }))?.status === UNPAID) return ''
    void list.refreshQuietly()
  }
  const send = async () => {
    const reply = await new RequestTool().stadium.stadiumVideoOrderCreate({
      channelID,
      deviceID,
      endTime,
      fieldName,
      stadiumID,
      startTime,
      title,
    })
    // Success needs both an accepted reply and its own `status` of 1. Otherwise the server's
    // message, if there is one, is put before 支付失败.
    const isPaid = reply.ok && reply.status === 1
    if (!isPaid) G.toast(`${reply.msg ? `${reply.msg}，` : ''}支付失败`)
    return isPaid
  }
  // Looks for this order by its number and answers whether it is paid, or undefined when it is not
  // found.
  const find = async () => (await findAlike(_read, { orderID }))?.isPaid
  const prepare = () => agreeToCost(costNow)
  // The order number is part of the deed's name, so that two orders are not taken for the same
  // deed.
  const pay = () => sendOnce({ deed: `clip order ${orderID}`, prepare, send, find })
  const isPaid = await action.run(pay, { failure: '支付失败' })
  // Anything but a confirmed payment leaves the card as it was.
  if (!isPaid) return
  markOrder(card, { status: PAID })
  G.toast('支付成功，请等待转码成功后下载')
}

function _pushVenueDitail(order: Order, isFromCamera: boolean): void {
  const { fieldName: name, stadiumID, deviceID, channelID } = order
  const stadiumDetails = StadiumDetailsDataModel.of({ stadium: StadiumDataModel.of({ name, stadiumID }) })
  const camera = CourtMonitorListModel.of({ deviceID, channelID })
  // The camera page below goes first, so that going back from the new one does not lead to the old
  // camera.
  if (isFromCamera) G.pop()
  CourtMonitorDetail.push(CourtMonitorDetailRouter.of({ stadiumDetails, camera, isFromOutside: true }))
}

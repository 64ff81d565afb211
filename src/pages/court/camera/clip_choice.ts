/*
 * Lets a user cut a clip from one day's camera recordings, preview it in a loop and buy it. The
 * bounds, price and preview offsets live on the page's chosen day, so each day keeps its own clip;
 * only the previewed first and last recordings are held here. A changed bound is checked, stored
 * and then priced. Preview and purchase both need the two bounds, and a purchase looks for an
 * earlier order and asks the price afresh before it sends anything.
 */
import { agreeToCost } from '@/components/pay/agree_to_cost'
import type {
  CourtMonitoringVideoListModel,
  CourtMonitorListModel,
} from '@/models/court/court_monitor_models'
import { clipTitle, type StadiumVideoOrderDataModel } from '@/models/wallet/stadium_video_order_data_model'
import { MineOrderView } from '@/pages/order/mine_order_view'
import { isJson } from '@/platform/model'
import { whileHere } from '@/platform/navigator'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { sendOnce } from '@/service/send_once'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import type { CourtMonitorDetailState } from './court_monitor_state'

/**
 * Both limits are inclusive: 15 seconds and exactly three hours are allowed.
 */
const LEAST_SECONDS = 15
const MOST_SECONDS = 10_800
const NO_LENGTH = '--时--分--秒'
const NO_PRICE = '-球票'

const _epoch = (text: string) => TimeTool.dateToEpoch(text)

/** Like "01时02分03秒". */
function _lengthText(seconds: number): string {
  // Minutes wrap at 60 but hours do not: 3723 seconds give 1, 2 and 3, each padded to two digits
  // and followed by its unit.
  const parts = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
  return parts.map((part, at) => String(part).padStart(2, '0') + '时分秒'[at]).join('')
}

function _isLengthAllowed(from: number, to: number): boolean {
  // Part seconds are dropped, so 14,999 ms count as 14 seconds and are refused.
  const seconds = Math.trunc((to - from) / 1000)
  if (seconds < LEAST_SECONDS) G.toast('视频时长，最少要15秒，请重新选择时间')
  else if (seconds > MOST_SECONDS) G.toast('视频时长，最大能截取3小时，请重新选择时间')
  else return true
  return false
}

/** As the answer to an order for it. */
async function _findBought(
  { deviceID, title }: Pick<StadiumVideoOrderDataModel, 'deviceID' | 'title'>,
  msg?: string,
): Promise<Reply | undefined> {
  // An order is recognised by its device and title. The title is built from the name and both
  // bounds, so moving a bound makes it a different clip.
  const orders = await new RequestTool().user.getStadiumVideoOrder(1)
  const isBought = orders.some((one) => one.isOwned && one.deviceID === deviceID && one.title === title)
  return isBought ? new Reply({ code: 200, status: 1, msg }) : undefined
}

/** A clip of the chosen day's recordings: its bounds, its price, a preview, and its order. */
export class ClipChoice {
  /** The recordings in which the previewed clip begins and ends. */
  private _first?: CourtMonitoringVideoListModel
  /**
   * Set by `preview` alone and compared by identity, so they must be the same objects as in the
   * day's `videoList`.
   */
  private _end?: CourtMonitoringVideoListModel

  constructor(private readonly _page: CourtMonitorDetailState) {}

  /**
   * Read anew at each use, so after a change of day the methods work on the new day's clip.
   */
  private get _day(): CourtMonitorListModel {
    return this._page.day
  }

  // Bounds

  markStart(): void {
    // With no play position there is no moment to mark, and the old bound stays.
    if (this._day.currentPlayPosition) this.updateStartTime(_epoch(this._day.currentPlayPosition))
  }

  markEnd(): void {
    if (this._day.currentPlayPosition) this.updateEndTime(_epoch(this._day.currentPlayPosition))
  }

  /**
   * The bounds may be set in either order: the other one is compared only if it exists. A refused
   * time returns before anything is stored.
   */
  updateStartTime(start: number) {
    const { cutEndTime } = this._day
    const end = cutEndTime ? _epoch(cutEndTime) : undefined
    if (end !== undefined && start >= end) return G.toast('起始时间必须小于结束时间')
    if (!this._page.findVideo(start) || (end !== undefined && !_isLengthAllowed(start, end))) return
    // Must be stored before the pricing, which reads both bounds from the day.
    this._day.cutStartTime = TimeTool.dateToString(new Date(start))
    void this.updatePrice()
  }

  updateEndTime(end: number) {
    const { cutStartTime } = this._day
    const start = cutStartTime ? _epoch(cutStartTime) : undefined
    if (start !== undefined && start >= end) return G.toast('结束时间必须大于起始时间')
    if (!this._page.findVideo(end) || (start !== undefined && !_isLengthAllowed(start, end))) return
    this._day.cutEndTime = TimeTool.dateToString(new Date(end))
    void this.updatePrice()
  }

  /** Answers whether the price is known. Only the day's latest clip takes one. */
  async updatePrice(day = this._day): Promise<boolean> {
    // Copied before the wait, so that the answer can be matched with the bounds it was asked for.
    const { cutStartTime, cutEndTime } = day
    // The old price is cleared first, so it never stands beside new bounds while the request runs
    // or after it fails.
    Object.assign(day, { videoTotalTime: NO_LENGTH, payTicket: NO_PRICE, ticket: undefined })
    if (!cutStartTime || !cutEndTime) {
      this._page.setState()
      return false
    }
    const seconds = Math.trunc((_epoch(cutEndTime) - _epoch(cutStartTime)) / 1000)
    day.videoTotalTime = _lengthText(seconds)
    this._page.setState()
    const reply = await new RequestTool().stadium
      .getTicketByVideoTime({ startTime: cutStartTime, endTime: cutEndTime })
      .catch(() => undefined)
    // A bound moved during the wait, so this answer belongs to another clip. It is dropped without
    // a message.
    if (day.cutStartTime !== cutStartTime || day.cutEndTime !== cutEndTime) return false
    if (!reply?.ok || reply.status !== 1) {
      G.toast('合成费用，计算失败，请稍后重试')
      return false
    }
    const ticket = isJson(reply.data) && typeof reply.data.ticket === 'number' ? reply.data.ticket : undefined
    day.ticket = ticket ?? 0
    day.payTicket = `${ticket ?? '-'}球票`
    this._page.setState()
    return true
  }

  // Preview

  preview(): void {
    const day = this._day
    if (!this._isComplete()) return
    const [start, end] = [_epoch(day.cutStartTime), _epoch(day.cutEndTime)]
    const first = this._page.findVideo(start)
    const last = first && this._page.findVideo(end)
    if (!last) return
    day.previewVideo = first
    // `begin` is in seconds and the bounds are in milliseconds. For a recording that begins at
    // 06:00:00, a start at 06:10:00 gives an offset of 600,000.
    day.cutStartOffsetMs = start - (first.begin ?? 0) * 1000
    day.cutEndOffsetMs = end - (last.begin ?? 0) * 1000
    day.isPreviewing = true
    this._first = first
    this._end = last
    void this._page.getPlayUrl(false, first)
  }

  onPosition(position: number): void {
    const { previewVideo, cutStartOffsetMs = 0, cutEndOffsetMs = 0 } = this._day
    // While the seek to the start is still being made, the end is not checked. That matters when
    // the clip begins and ends in the same recording.
    if (previewVideo === this._first && this._page.seekUpTo(cutStartOffsetMs)) return
    if (previewVideo === this._end && position >= cutEndOffsetMs) this._restart()
  }

  onComplete() {
    const { previewVideo, videoList } = this._day
    // The following recording sits one place earlier in the list, so after index 4 comes 3. At
    // index 0 or at the clip's last recording the preview begins again.
    const at = previewVideo ? videoList.indexOf(previewVideo) : -1
    if (at < 0) return
    if (at === 0 || previewVideo === this._end) return this._restart()
    this._day.previewVideo = videoList[at - 1]
    void this._page.getPlayUrl(false, this._day.previewVideo)
  }

  /**
   * Goes through `preview` again, so bounds changed meanwhile apply from the next round.
   */
  private _restart(): void {
    this._page.stop()
    this.preview()
  }

  // Purchase

  async payAndDownload(): Promise<void> {
    if (!this._isComplete() || !G.requireSignIn()) return
    const { camera, stadiumDetails } = this._page.props.args
    const { stadiumID, name = '' } = stadiumDetails?.stadium ?? {}
    if (!stadiumID) return G.toast('场馆信息缺失，无法购买')
    const day = this._day
    const { cutStartTime: startTime, cutEndTime: endTime } = day
    const { channelID, deviceID } = camera
    const title = clipTitle(name, startTime, endTime)
    const clip = { channelID, deviceID, endTime, fieldName: name, stadiumID, startTime, title }
    // Filled by `costNow` and read by `order`, since `buy` may end without a reply when the clip
    // turns out to be owned.
    let bought: Reply | undefined
    // Undefined means there is nothing to agree to, because the clip is owned or its price
    // unknown. An empty text stands for a price of 0, and any other text is the question.
    const costNow = async () => {
      bought = await _findBought(clip, '该视频已购买')
      if (bought || !(await this.updatePrice(day))) return undefined
      return day.ticket ? `将扣除您${day.payTicket}` : ''
    }
    const buy = () =>
      sendOnce({
        deed: `clip ${deviceID} ${title}`,
        prepare: () => agreeToCost(costNow),
        send: () => new RequestTool().stadium.stadiumVideoOrderCreate(clip),
        find: () => _findBought(clip),
      })
    const failure = '下单失败，请稍后重试'
    const order = async () => {
      // No reply from either side means that nothing was ordered, and nothing is said. A clip
      // bought earlier counts as ordered, so it also leads on to the orders.
      const reply = (await buy()) ?? bought
      const isOrdered = reply?.ok && reply.status === 1
      if (reply) G.toast(reply.msg ?? (isOrdered ? '购买成功' : failure))
      return isOrdered
    }
    // The orders open only if the user is still on this page when the order ends.
    if (await whileHere(this._page.run(order, { failure }))) MineOrderView.push()
  }

  /**
   * Names just the first missing bound, so the user gets one message at a time.
   */
  private _isComplete(): boolean {
    const { cutStartTime, cutEndTime } = this._day
    if (!cutStartTime) G.toast('请选择起始时间')
    else if (!cutEndTime) G.toast('请选择结束时间')
    return !!cutStartTime && !!cutEndTime
  }
}

/*
 * Starts downloads of court videos and tells a web page how they get on. venueVideoDownload
 * handles a single request. VenueVideos remembers the orders a page has named; follow sends them
 * all back once, and from then on each change in VideoDownloadModelNoti leads to a report of the
 * orders that differ. The orders double as a record of what the page was last told.
 */
import { DownloadState } from '@/models/content/download_models'
import { StadiumVideoOrderDataModel } from '@/models/wallet/stadium_video_order_data_model'
import { isJson } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import type { Caller } from './caller'
import { isWebAddress } from './links'
import { parseMessage, readFields } from './protocol'

export async function venueVideoDownload(text: string): Promise<void> {
  const { playUrl = '', stadiumID, fieldName } = StadiumVideoOrderDataModel.fromJson(readFields(text))
  // Downloads are looked up by the hash of the address, so a second tap on a running one shows a
  // toast instead of starting it again.
  const state = Provider.of(VideoDownloadModelNoti).getStatusByMd5(FileTool.getUrlToMd5(playUrl))
  if (state === DownloadState.downloading) G.toast('正在下载，请耐心等待')
  else if (!playUrl || isWebAddress(playUrl))
    await DownloadToolBusiness.venueVideoDownload(playUrl, stadiumID, fieldName)
}

/** Keeps a page informed of the downloads of the court videos that it has named. */
export class VenueVideos extends ViewState {
  /**
   * Keyed by order, so naming an order again replaces its entry, while orders from earlier calls
   * stay followed.
   */
  private readonly _orders = new Map<string | undefined, StadiumVideoOrderDataModel>()
  private _answer?: Caller['answer']

  override initState(): void {
    this.own(Provider.of(VideoDownloadModelNoti).addListener(() => this._reportChanges()))
  }

  async follow(text: string, { answer }: Caller): Promise<void> {
    const list = parseMessage(text)
    // One entry that isn't an object drops the whole list, before anything stored has changed.
    if (!Array.isArray(list) || !list.every(isJson)) return
    const orders = list.map((json) => StadiumVideoOrderDataModel.fromJson(json))
    this._answer = answer
    for (const order of orders) {
      // Stored before the wait, so a download that changes meanwhile is already reported by the
      // listener.
      this._orders.set(order.orderID, order)
      order.isAlreadyDownLoad = await DownloadToolBusiness.isKnown(order.playUrl)
    }
    this._report(orders)
    // A download that is paused won't tell by itself.
    this._reportChanges()
  }

  private _reportChanges(): void {
    const downloads = Provider.of(VideoDownloadModelNoti)
    const changed: StadiumVideoOrderDataModel[] = []
    for (const order of this._orders.values()) {
      if (!order.playUrl) continue
      const md5 = FileTool.getUrlToMd5(order.playUrl)
      const state = downloads.getStatusByMd5(md5)
      const isRunning = state === DownloadState.downloading
      // A running download passes even in an unchanged state, because its progress moves. One that
      // was paused and still is gets skipped.
      if (state === order.videoDownloadStatus && !isRunning) continue
      // Must follow the comparison above, which needs the state that was reported last.
      order.videoDownloadStatus = state
      // A video that was saved earlier has no task, which reads as waiting.
      if (state !== DownloadState.waiting) order.isAlreadyDownLoad = state === DownloadState.completed
      if (isRunning) order.videoDownloadProgress = downloads.getProgressByMd5(md5)
      changed.push(order)
    }
    this._report(changed)
  }

  private _report(orders: StadiumVideoOrderDataModel[]): void {
    if (orders.length === 0) return
    // The round trip through JSON gives the page plain data, which later writes to the same orders
    // can't alter.
    this._answer?.('updateVenueVideoDownloadStatushandle', JSON.parse(JSON.stringify(orders)))
  }
}

import { DownloadState } from '@/models/content/download_models'
import { StadiumVideoOrderDataModel } from '@/models/wallet/stadium_video_order_data_model'
import { isJson } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { FileTool } from '@/utils/files/file_tool'
import type { Caller } from './caller'
import { parseMessage } from './protocol'

/** Keeps a page informed of the downloads of the court videos that it has named. */
export class VenueVideos extends ViewState {
  private readonly _orders = new Map<string | undefined, StadiumVideoOrderDataModel>()
  private _answer?: Caller['answer']

  override initState(): void {
    this.own(Provider.of(VideoDownloadModelNoti).addListener(() => this._reportChanges()))
  }

  async follow(text: string, { answer }: Caller): Promise<void> {
    const list = parseMessage(text)
    if (!Array.isArray(list) || !list.every(isJson)) return
    const orders = list.map((json) => StadiumVideoOrderDataModel.fromJson(json))
    this._answer = answer
    for (const order of orders) {
      this._orders.set(order.orderID, order)
      // EXISTS
    }
    this._report(orders)
  }

  private _reportChanges(): void {
    const downloads = Provider.of(VideoDownloadModelNoti)
    const changed: StadiumVideoOrderDataModel[] = []
    for (const order of this._orders.values()) {
      if (!order.playUrl) continue
      const md5 = FileTool.getUrlToMd5(order.playUrl)
      const state = downloads.getStatusByMd5(md5)
      const isRunning = state === DownloadState.downloading
      if (state === order.videoDownloadStatus && !isRunning) continue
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
    this._answer?.('updateVenueVideoDownloadStatushandle', JSON.parse(JSON.stringify(orders)))
  }
}

/*
 * Keeps the state of casting: the search with its devices, and the one connection with its device
 * and address. `changeConnectStatus` takes the reports on the connection, and a report that the
 * device plays hands it the address waiting in `playUrl`. Disconnecting and `replaceAll` both stop
 * a connected device and drop it along with the address.
 */
import type { CastDeviceInfoModel } from '@/models/live/cast_models'
import { ChangeNotifier } from '@/platform/notifier'
import { DlnaUtils } from '@/utils/host/dlna_utils'

const PLAYING = 0

/** Casting to a TV. */
export class TvDevicesModelNoti extends ChangeNotifier {
  deviceList: CastDeviceInfoModel[] = []
  searchStatus = false
  connectStatus = false
  /** -1 connecting, 0 the device plays, anything else an error. */
  connectCode?: number = -1
  deviceInfo?: CastDeviceInfoModel
  playUrl?: string

  changeSearchStatus(searching: boolean): void {
    this.searchStatus = searching
    this.notifyListeners()
  }

  addTvDeviceInfo(device: CastDeviceInfoModel): void {
    this.deviceList.push(device)
    this.notifyListeners()
  }

  clearTvDeviceInfo(): void {
    // A new array, so whoever still holds the old one keeps its devices.
    this.deviceList = []
  }

  changeConnectStatus(
    connected: boolean,
    { connectCode, deviceInfo }: { connectCode?: number; deviceInfo?: CastDeviceInfoModel } = {},
  ): void {
    this.connectStatus = connected
    this.connectCode = connectCode
    if (connected) {
      this.deviceInfo = deviceInfo
      // The address passed is `playUrl` itself, so without `newPlay: false` the call would return
      // early and the device would get none.
      if (connectCode === PLAYING) this.startPlayByUrl(this.playUrl, { newPlay: false })
    } else if (this.deviceInfo) {
      // Not awaited, so the fields are cleared at once. A repeated disconnect finds no device and
      // stops nothing.
      void DlnaUtils.stopCast(this.deviceInfo)
      this.deviceInfo = undefined
      this.playUrl = undefined
    }
    this.notifyListeners()
  }

  /** Only notes the address; the device gets no command. */
  startPlayByUrl(url: string | undefined, { newPlay = true } = {}): void {
    if (!this.connectStatus || !this.deviceInfo || (newPlay && url === this.playUrl)) return
    this.playUrl = url
    this.deviceInfo.videoUrl = url
  }

  /** Stops casting and forgets everything, without notifying. */
  replaceAll(): void {
    if (this.connectStatus && this.deviceInfo) void DlnaUtils.stopCast(this.deviceInfo)
    this.connectStatus = false
    this.searchStatus = false
    this.deviceInfo = undefined
    this.playUrl = undefined
    this.deviceList = []
  }
}

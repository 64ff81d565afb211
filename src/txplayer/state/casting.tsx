/*
 * Searches for TVs, lists them in a sheet and sends the video's address to the one picked. The
 * search starts with the sheet and stops when it closes or a TV is picked. The connection is in a
 * model shared with other players, so leaving the page has to reset it.
 */
import type { CastDeviceInfoModel } from '@/models/live/cast_models'
import { type Route, rootNavigator, showSheet } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { DlnaUtils, rendererOf } from '@/utils/host/dlna_utils'
import { TvDevicesSheet } from '../views/casting'
import { PlayerPart } from './player_part'

const CONNECTING = -1
const TURN_MS = 800

/**
 * A device without a renderer is its own identity and so equals no other object.
 */
const _identity = (device: CastDeviceInfoModel) => rendererOf(device)?.key ?? device

/** Sending the address to a TV. */
export class Casting extends PlayerPart {
  private readonly _tv = Provider.of(TvDevicesModelNoti)
  private _sheet?: Route

  /** A TV would play a free preview without end. */
  get mayCast(): boolean {
    return !this.ui.tryToWatchVideoModel
  }

  get isOffered(): boolean {
    return this.ui.showTvButton && this.mayCast
  }

  /** Each once, though every search announces it anew. */
  get devices(): CastDeviceInfoModel[] {
    const identities = this._tv.deviceList.map(_identity)
    return this._tv.deviceList.filter((device, index) => identities.indexOf(_identity(device)) === index)
  }

  dispose(): void {
    rootNavigator.close(this._sheet)
    // The reset tells nobody, and a player on the page below would keep its panel.
    if (this._tv.connectStatus) this.onDisconnectDevice()
    this._tv.replaceAll()
  }

  onTvClick(): void {
    if (this._sheet) return
    if (this.ui.isLandscape) {
      this.player.changeOrientation(false)
      // The sheet waits 800 ms for the turn, then the tap runs again from the top.
      this.after(TURN_MS, () => this.onTvClick())
      return
    }
    this._tv.clearTvDeviceInfo()
    this.startSearchDevices()
    void this.showTvDevices()
  }

  startSearchDevices(): void {
    void DlnaUtils.startDlnaSearch()
    this._tv.changeSearchStatus(true)
  }

  stopSearchDevices(): void {
    DlnaUtils.stopSearch()
    this._tv.changeSearchStatus(false)
  }

  async showTvDevices(): Promise<void> {
    if (this._sheet) return
    const closed = showSheet(<TvDevicesSheet casting={this} />, { barrierDismissible: false })
    this._sheet = rootNavigator.top
    await closed
    // Clearing this lets a later tap open the sheet again, however it was closed.
    this._sheet = undefined
    this.stopSearchDevices()
  }

  closeTvDevices(): void {
    this.player.options.onTvClosed?.()
    rootNavigator.close(this._sheet)
  }

  async onConnectDevice(device: CastDeviceInfoModel): Promise<void> {
    const tv = this._tv
    this.stopSearchDevices()
    if (!this.mayCast) {
      rootNavigator.close(this._sheet)
      return
    }
    // Another TV in use is told to stop first. For the same TV nothing more happens, unless its
    // cast failed, and then it is tried again.
    const { deviceInfo } = tv
    if (deviceInfo && _identity(deviceInfo) !== _identity(device)) {
      // Nothing could stop it later.
      void DlnaUtils.stopCast(deviceInfo)
    } else if (deviceInfo && deviceInfo !== DlnaUtils.failedDevice) return
    // The device is set before the wait for the address, as the check after that wait compares
    // against it.
    tv.changeConnectStatus(true, { connectCode: CONNECTING, deviceInfo: device })
    this.view.playback.giveWay()
    rootNavigator.close(this._sheet)
    await this.player.renewUrl()
    // The user may have ended it, or gone on to another.
    if (tv.deviceInfo !== device) return
    // Read after the renewal, so that the TV gets the renewed address.
    tv.playUrl = device.videoUrl = this.ui.url
    void DlnaUtils.dlnaCast(device)
  }

  onDisconnectDevice(): void {
    this._tv.changeConnectStatus(false, { connectCode: CONNECTING })
  }
}

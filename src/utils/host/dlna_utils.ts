import { CastDeviceInfoModel } from '@/models/live/cast_models'
import { Provider } from '@/platform/notifier'
import { errorText } from '@/platform/readable_error'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { G } from '@/utils/g'
import { type DlnaRenderer, dlnaSearcher } from './dlna_client'

const REFRESH_MS = 5000

enum CastResult {
  found,
  started,
}

/** A TV that the host reported by its own casting events has none. */
export const rendererOf = ({ device }: CastDeviceInfoModel) => device as DlnaRenderer | undefined

/** Finds TVs and casts to them, and tells `TvDevicesModelNoti` of both. */
export class DlnaUtils {
  /** The renderers that this search has announced, by key. */
  static readonly cacheDeviceList = new Map<string, DlnaRenderer>()
  /** Set while a search runs. */
  static dlnaTimer?: ReturnType<typeof setInterval>
  /** The TV that the latest cast has failed on. */
  static failedDevice?: CastDeviceInfoModel
  /** The latest cast. One that was ended or replaced while the TV was slow goes no further. */
  private static _cast?: { model: CastDeviceInfoModel }

  static async startDlnaSearch(): Promise<void> {
    DlnaUtils.cacheDeviceList.clear()
    clearInterval(DlnaUtils.dlnaTimer)
    DlnaUtils.dlnaTimer = setInterval(DlnaUtils._announce, REFRESH_MS)
    await dlnaSearcher.start()
    await DlnaUtils._announce()
  }

  static stopSearch(): void {
    if (DlnaUtils.dlnaTimer === undefined) return
    clearInterval(DlnaUtils.dlnaTimer)
    DlnaUtils.dlnaTimer = undefined
    void dlnaSearcher.stop()
  }

  static async dlnaCast(model: CastDeviceInfoModel): Promise<void> {
    DlnaUtils.stopSearch()
    const cast = { model }
    DlnaUtils._cast = cast
    DlnaUtils.failedDevice = undefined
    const isWanted = () => DlnaUtils._cast === cast
    try {
      const renderer = rendererOf(model)
      if (!renderer) throw new Error('The device has no renderer')
      await renderer.setUrl(model.videoUrl)
      if (isWanted()) await renderer.play()
      if (isWanted()) DlnaUtils.castCallback(CastResult.started, model)
    } catch {
      if (!isWanted()) return
      DlnaUtils.failedDevice = model
      G.toast('投屏失败，请确保该设备支持投屏')
    }
  }

  static async stopCast(model: CastDeviceInfoModel): Promise<void> {
    if (DlnaUtils._cast?.model === model) DlnaUtils._cast = undefined
    // First, so that a slow TV doesn't end a search that began meanwhile.
    DlnaUtils.stopSearch()
    try {
      await rendererOf(model)?.stop()
    } catch (error) {
      G.toast(errorText(error, '结束投屏失败'))
    }
  }

  static castCallback(code: CastResult, deviceInfo: CastDeviceInfoModel): void {
    const tv = Provider.of(TvDevicesModelNoti)
    if (code === CastResult.found) tv.addTvDeviceInfo(deviceInfo)
    else if (code === CastResult.started) tv.changeConnectStatus(true, { connectCode: 0, deviceInfo })
  }

  private static async _announce(): Promise<void> {
    const renderers = await dlnaSearcher.renderers()
    if (DlnaUtils.dlnaTimer === undefined) return
    for (const device of renderers) {
      if (DlnaUtils.cacheDeviceList.has(device.key)) continue
      DlnaUtils.cacheDeviceList.set(device.key, device)
      DlnaUtils.castCallback(CastResult.found, CastDeviceInfoModel.of({ name: device.friendlyName, device }))
    }
  }
}

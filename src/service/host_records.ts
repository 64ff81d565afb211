// Host calls that carry a record for a notifier. They are rare, so this loads with the first of them.
import { DisDataModel } from '@/models/content/dis_data_model'
import { ChooseMediaModel } from '@/models/content/media_models'
import { CastDeviceInfoModel, CastEventModel } from '@/models/live/cast_models'
import { PayResultModel } from '@/models/wallet/pay_models'
import type { Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { ChooseMediaModelNoti } from '@/provider/choose_media_model_noti'
import { Relations } from '@/provider/relations'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { reportPayment } from './open_orders'

const CastEvent = { deviceFound: 0, connection: 1, playback: 2 }
/**
 * Both must match: `what` 1 with another `extra` is still taken for a connection.
 */
const DISCONNECTED = { what: 1, extra: 1 }

/**
 * Like the other exports here, it is looked up by its name through `recordCall`, so renaming it
 * means changing that call too.
 */
export function cast(json: Json): void {
  const { eventName, eventType, deviceInfo, playCallback, what, extra } = CastEventModel.fromJson(json)
  if (eventName !== 'CastEvent') return
  const tv = Provider.of(TvDevicesModelNoti)
  // A function, so that the text is parsed only where a device is needed. Broken text throws
  // before the notifier is touched.
  const device = () => (deviceInfo ? CastDeviceInfoModel.fromJson(JSON.parse(deviceInfo)) : undefined)

  if (eventType === CastEvent.deviceFound) {
    const found = device()
    if (found) tv.addTvDeviceInfo(found)
  } else if (eventType === CastEvent.connection) {
    // The device is read for code 0 only: `what` 0 reports a connection with connectCode 0 and the
    // parsed device, `what` 3 one with connectCode 3 and no device.
    if (what === DISCONNECTED.what && extra === DISCONNECTED.extra) tv.changeConnectStatus(false)
    else tv.changeConnectStatus(true, { connectCode: what, deviceInfo: what === 0 ? device() : undefined })
  } else if (eventType === CastEvent.playback && (playCallback === 'onStop' || playCallback === 'onError')) {
    // Other callbacks, such as onPause, leave the connection as it is.
    tv.changeConnectStatus(false)
  }
}

export function displayDataSync(json: Json): void {
  Provider.of(Relations).learn(DisDataModel.fromJson(json).relations)
}

export function mediaChoosed(json: Json): void {
  Provider.of(ChooseMediaModelNoti).choosed(ChooseMediaModel.fromJson(json))
}

export function payResult(json: Json): void {
  reportPayment(PayResultModel.fromJson(json))
}

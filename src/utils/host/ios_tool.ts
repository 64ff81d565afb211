import { settings } from '@/common/settings'
import type { UserDataModel } from '@/models/account/user_data_model'
import type { PubParamModel } from '@/models/content/publish_models'
import { WsEvent } from '@/models/socket/socket_messages'
import { IOS_CHANNEL } from '@/platform/channel_names'
import { MethodChannel, Platform } from '@/platform/host'
import type { Json } from '@/platform/model'
import { RequestURLCached } from '@/request/request_url_cached'
import { oneKeyLoginArguments, openPublishing } from './host_shared'

/** One of the host's own web views. */
export interface NativeWebViewRouter {
  url?: string
  viewID?: number
  /** Sent as that header; the payment provider checks it. */
  referer?: string
}

const VERSION_WAIT_MS = 3000
const _channel = new MethodChannel(IOS_CHANNEL)

/** The services of the iOS host. Its errors reach the caller where a user waits for the outcome. */
export class IOSTool {
  /** `onReady` runs once: when the host has reported its version, or has kept silent for too long. */
  static initChanel(onReady?: () => void): void {
    void IOSTool.setAPIRootUrl()
    let waiting = true
    const goOn = () => {
      clearTimeout(timer)
      if (!waiting) return
      waiting = false
      onReady?.()
    }
    const timer = setTimeout(goOn, VERSION_WAIT_MS)
    import('@/service/ios_host_calls').then(
      ({ iosCallHandler }) => _channel.setHandler(iosCallHandler(goOn)),
      console.error,
    )
  }

  static setAPIRootUrl(): Promise<void> {
    return _channel.tryInvoke('setAPIRootUrl', RequestURLCached.apiConfig)
  }

  static wsInit(url: string): Promise<void> {
    return _channel.invoke('ws', WsEvent.of({ type: 0, msg: url }))
  }

  static wsSend(frame: string): Promise<void> {
    return _channel.invoke('ws', WsEvent.of({ type: 2, msg: frame }))
  }

  static wsRelease(): Promise<void> {
    return _channel.invoke('ws', WsEvent.of({ type: 1, msg: '' }))
  }

  static loginStatusChange(user: UserDataModel | undefined): Promise<void> {
    return _channel.tryInvoke('loginStatusChange', user)
  }

  /** Type 0 is the consent to the terms, 1 the login screen's box. Does nothing on Android. */
  static async upadteAgreementStatus(type: number, isAgree: boolean): Promise<void> {
    if (Platform.isIOS) await _channel.tryInvoke('upadteAgreementStatus', { type, isAgree })
  }

  /** Answers the JSON text of a `OneKeyLoginResultModel`. */
  static onKeyLogin({ accelerate = false } = {}): Promise<string | undefined> {
    return _channel.invoke('oneKeyLogin', oneKeyLoginArguments(settings.iosOneKeySecret, accelerate))
  }

  static orientation(isLandscape: boolean): Promise<void> {
    return _channel.tryInvoke('orientation', { isLandscape })
  }

  static popVC(): Promise<void> {
    return _channel.tryInvoke('popVC')
  }

  static systemShare(imgPath: string | undefined, { title, url }: { title?: string; url?: string } = {}) {
    return _channel.invoke('systemShare', { title, url, imgPath })
  }

  static wxServiceChat({ url = settings.wecomServiceUrl } = {}): Promise<void> {
    return _channel.invoke('wechatCustomerService', { corpId: settings.wecomCorpID, url })
  }

  static openWXMiniprogram(path: string | undefined, userName: string): Promise<void> {
    return _channel.invoke('wx_miniprogram', { userName, path })
  }

  static realNameAuthentication(step: Json): Promise<void> {
    return _channel.invoke('realNameAuthentication', step)
  }

  /** The host reports the outcome with `appleIdLogin`. */
  static startAppleIDLogin(): Promise<void> {
    return _channel.invoke('startAppleIdLogin')
  }

  static webViewGoBack({ url, viewID }: NativeWebViewRouter): Promise<unknown> {
    return _channel.tryInvoke('webViewGoBack', { url, viewId: viewID })
  }

  static webViewCanGoBack({ url, viewID }: NativeWebViewRouter): Promise<boolean | undefined> {
    return _channel.tryInvoke('webViewCanGoBack', { url, viewId: viewID })
  }

  static updateApp(): Promise<void> {
    return _channel.invoke('updateApp', { updateApp: '1' })
  }

  static publish(params: PubParamModel): Promise<void> {
    return openPublishing(params)
  }
}

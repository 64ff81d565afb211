/*
 * Wraps the calls that the app makes to its Android host. Apart from publishing, which is handed
 * to a shared helper, the methods send a named call with its arguments over one channel. Those
 * names and argument keys are a contract with the native side, so a change here needs the same
 * change there. A few methods do more than forward: payment can stop before the host is called,
 * and the service chat shows a toast when it didn't open.
 */
import { settings } from '@/common/settings'
import type { UserDataModel } from '@/models/account/user_data_model'
import type { PubParamModel } from '@/models/content/publish_models'
import type { PayParamModel } from '@/models/wallet/pay_models'
import { ANDROID_CHANNEL } from '@/platform/channel_names'
import { MethodChannel } from '@/platform/host'
import type { Json } from '@/platform/model'
import { RequestURLCached } from '@/request/request_url_cached'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { oneKeyLoginArguments, openPublishing } from './host_shared'

export interface AndroidAppInfo {
  verName?: string
  verCode?: number
  channel?: string
  packageName?: string
}

/**
 * What the host answers after saving an image or a file. Each part may be absent, so check before
 * use.
 */
export interface GalleryResult {
  isSuccess?: boolean
  /** A path, or a "file://" or "content://" address. */
  filePath?: string
}

/**
 * Keyed by payType. The name is shown in the question that the user answers before leaving the
 * app.
 */
const PAY_APPS: Record<number, string> = { 3: '支付宝', 4: '微信' }
const _channel = new MethodChannel(ANDROID_CHANNEL)

/** The services of the Android host. Its errors reach the caller, unless said otherwise. */
export class AndroidTool {
  /** Completes at once; the app's version and channel are stored when the host has answered. */
  static async initNativeUrl(): Promise<void> {
    // Not awaited, so a caller that continues after this method can't count on the app info being
    // there yet.
    void _channel
      .tryInvoke<AndroidAppInfo>('initNative', RequestURLCached.apiConfig)
      .then(G.setAndroidAppInfo)
  }

  static initSDK(): Promise<void> {
    return _channel.invoke('initSDK')
  }

  static wsInit(url: string): Promise<void> {
    return _channel.invoke('ws_init', url)
  }

  static wsSend(frame: string): Promise<void> {
    return _channel.invoke('ws_send', frame)
  }

  static wsRelease(): Promise<void> {
    return _channel.invoke('ws_release')
  }

  static loginStatus(user: UserDataModel | undefined): Promise<void> {
    return _channel.invoke('loginStatus', user)
  }

  /** Answers the JSON text of a `OneKeyLoginResultModel`. */
  static onKeyLogin({ accelerate = false } = {}): Promise<string | undefined> {
    return _channel.invoke('oneKeyLogin', oneKeyLoginArguments(settings.androidOneKeySecret, accelerate))
  }

  /**
   * Navigation calls this when there is no screen left to pop.
   */
  static finishBack(): Promise<void> {
    return _channel.invoke('finish')
  }

  static saveImage(imageBytes: Uint8Array, name?: string): Promise<GalleryResult | undefined> {
    return _channel.invoke('saveImageToGallery', {
      imageBytes,
      quality: 60,
      name,
      isReturnImagePathOfIOS: false,
    })
  }

  static saveFile(
    file: string,
    { name, isReturnPathOfIOS = false }: { name?: string; isReturnPathOfIOS?: boolean } = {},
  ): Promise<GalleryResult | undefined> {
    return _channel.invoke('saveFileToGallery', { file, name, isReturnPathOfIOS })
  }

  static uriToPath(uri: string): Promise<string | undefined> {
    return _channel.invoke('uri_to_path', { uri })
  }

  /** Lets the user choose a folder. Nothing after a host error. */
  static getDirectoryPath(): Promise<string | undefined> {
    return _channel.tryInvoke('dir', {})
  }

  /**
   * The caller in the photo helpers catches a failure here, checks that the answered file exists,
   * and otherwise keeps the HEIC path.
   */
  static heicToJpg(heicPath: string, jpgPath?: string): Promise<string | undefined> {
    return _channel.invoke('heic_to_jpg', { heicPath, jpgPath })
  }

  static systemShare(img: string | undefined, { title, url }: { title?: string; url?: string } = {}) {
    // The title is sent twice: on its own and in front of the address. With title "Final" and
    // address U, the url field holds "Final U"; without a title it holds just U, and without an
    // address it stays undefined.
    const text = title !== undefined && url !== undefined ? `${title} ${url}` : url
    return _channel.invoke('system_share', { title, url: text, img })
  }

  static async wxServiceChat({ url = settings.wecomServiceUrl } = {}): Promise<boolean | undefined> {
    const opened = await _channel.invoke<boolean>('wx_servicechat', { id: settings.wecomCorpID, url })
    // An answer of false and no answer at all both bring up the toast, and the caller still
    // receives the answer unchanged.
    if (opened !== true) G.toast('请安装或更新微信版本')
    return opened
  }

  static wxMinPprogram(id: string, path: string | undefined): Promise<boolean | undefined> {
    return _channel.invoke('wx_miniprogram', { id, path })
  }

  static rzOcrFace(step: Json): Promise<void> {
    return _channel.invoke('rz_ocrface', step)
  }

  /** Asks the user before leaving for the payment app. Answers whether they left; the outcome arrives as a host call. */
  static async pay(order: PayParamModel): Promise<boolean> {
    // Comes before the question, so in teenager mode no dialog appears. The answer is the same
    // false as when the user declines.
    if (TeenagerModeTool.isTeenagerMode()) return false
    // A missing payType becomes 0, which isn't in the table, so the question uses the general
    // wording.
    const app = PAY_APPS[order.payType ?? 0] ?? '其他应用'
    if (!(await G.checkUserAgreeToOpenOtherApp(app))) return false
    await _channel.invoke('pay', order)
    // Says only that the host took the call, not that anything was paid. A host error throws
    // instead of answering false.
    return true
  }

  static installUpdate(url: string): Promise<void> {
    return _channel.invoke('installUpdate', url)
  }

  static publish(params: PubParamModel): Promise<void> {
    return openPublishing(params)
  }
}

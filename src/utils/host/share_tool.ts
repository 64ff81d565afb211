import { Platform } from '@/platform/host'
import { ShareSdk, type ShareState, type ShareTarget } from '@/platform/system'
import { G } from '@/utils/g'

export const ShareContentType = { image: 2, webPage: 3 } as const

export interface ShareItem {
  url?: string
  title?: string
  text?: string
  /** The thumbnail, or the picture itself. */
  imageUrl?: string
  /** A picture on the device. */
  imagePath?: string
  /** A `ShareContentType`; a web page by default. */
  shareType?: number
}

const QQ: ShareTarget[] = ['qq', 'qqZone']

/** QQ takes no thumbnail with unescaped characters, and on iOS no large one. */
function _thumbnail(imageUrl: string | undefined): string | undefined {
  if (!imageUrl) return undefined
  const query = `${imageUrl.includes('?') ? '&' : '?'}x-oss-process=style/t_1000_1000`
  return G.encodeLink(Platform.isIOS ? imageUrl + query : imageUrl)
}

/** Shares one item through the SDK and tells the user how it went. */
export class ShareTool {
  constructor(private readonly _item: ShareItem & { callBack?: (state?: ShareState) => void }) {}

  toWX(): Promise<void> {
    return this.to('wechat')
  }

  toWXTimeline(): Promise<void> {
    return this.to('wechatTimeline')
  }

  toQQ(): Promise<void> {
    return this.to('qq')
  }

  async to(target: ShareTarget): Promise<void> {
    const { url, title, text, imageUrl, imagePath, shareType: type = ShareContentType.webPage } = this._item
    const isImageOnIOS = Platform.isIOS && type === ShareContentType.image
    const thumbnail = QQ.includes(target) ? _thumbnail(imageUrl) : imageUrl
    const { state, error: reason } = await ShareSdk.share(target, {
      type,
      title: isImageOnIOS ? '' : title,
      text: isImageOnIOS ? '' : text,
      url: url ? G.encodeLink(url) : undefined,
      images: Platform.isIOS ? [imagePath ?? thumbnail ?? ''] : undefined,
      imageUrl: thumbnail,
      imagePath,
    })
    this.showAlert(state, reason)
  }

  showAlert(state: ShareState, reason = ''): void {
    this._item.callBack?.(state)
    G.toast(state === 'success' ? '分享成功' : state === 'fail' ? `分享失败${reason}` : '分享取消')
  }
}

import { CacheUserTool } from '@/cache/cache_user_tool'
import { Platform } from '@/platform/host'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { ShareContentType, type ShareItem } from '@/utils/host/share_tool'
import { WebviewUtil } from '@/utils/web/webview_util'

/** What is shared when there is no link of its own. */
export function downloadPageUrl(): string {
  return `${RequestURLCached.servers.webUrl}tovaweb/index.html#/pages/DownloadAPP/downloadAPP`
}

/** The link as it may leave the app: without the access token, stamped with the sharer and the app's version. */
export function handlingShareUrl({ url, shareType }: ShareItem): string {
  if (!url) return shareType === ShareContentType.image ? '' : downloadPageUrl()
  let link = url.replace(/([?&])token=[^&#]*/g, '$1kvlReplace=1')
  const { user } = CacheUserTool
  if (user) link = WebviewUtil.addParam(link.replace(/([?&])shareid=[^&#]*/g, '$1'), `shareid=${user.id}`)
  link = WebviewUtil.addParam(link, `v=${Platform.isAndroid ? 'android' : 'ios'}${G.getVersion() ?? ''}`)
  return WebviewUtil.addVerInPath(link)
}

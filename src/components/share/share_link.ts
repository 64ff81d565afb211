import { CacheUserTool } from '@/cache/cache_user_tool'
import { Platform } from '@/platform/host'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { ShareContentType, type ShareItem } from '@/utils/share_tool'
import { WebviewUtil } from '@/utils/webview_util'

/** The link as it may leave the app: without the access token, stamped with the sharer and the app's version. */
export function handlingShareUrl({ url, shareType }: ShareItem): string {
  if (!url) {
    const downloadPage = `${RequestURLCached.servers.webUrl}tovaweb/index.html#/pages/DownloadAPP/downloadAPP`
    return shareType === ShareContentType.image ? '' : downloadPage
  }
  let link = url.replace(/([?&])token=[^&#]*/g, '$1kvlReplace=1')
  const { user } = CacheUserTool
  if (user) link = WebviewUtil.addParam(link.replace(/([?&])shareid=[^&#]*/g, '$1'), `shareid=${user.id}`)
  link = WebviewUtil.addParam(link, `v=${Platform.isAndroid ? 'android' : 'ios'}${G.getVersion() ?? ''}`)
  return WebviewUtil.addVerInPath(link)
}

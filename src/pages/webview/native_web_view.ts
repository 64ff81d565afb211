import { settings } from '@/common/settings'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import type { NativeWebViewRouter } from '@/utils/host/ios_tool'
import { parseUrl } from '@/utils/web/parse_url'

export const NativeWebView = {
  async push(args: NativeWebViewRouter) {
    // What the web app's pages sell for money is paid there.
    const isPayment = parseUrl(args.url)?.hostname === settings.paymentWebHost
    if (!isPayment || !TeenagerModeTool.isTeenagerMode()) return G.pushNamedCallBack('/nativeWebView', args)
  },
}

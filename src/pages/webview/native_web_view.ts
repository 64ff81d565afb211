import { G } from '@/utils/g'
import type { NativeWebViewRouter } from '@/utils/host/ios_tool'

export const NativeWebView = {
  push: (args: NativeWebViewRouter) => G.pushNamedCallBack('/nativeWebView', args),
}

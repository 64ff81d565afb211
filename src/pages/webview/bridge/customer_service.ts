import { Platform } from '@/platform/host'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'

/** In WeChat; without an address, the app's own. */
export function openCustomerService(url?: string): void {
  const host = Platform.isIOS ? IOSTool : AndroidTool
  host.wxServiceChat({ url }).catch(() => G.toast('请安装或更新微信版本'))
}

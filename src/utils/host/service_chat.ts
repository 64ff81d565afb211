import { Platform } from '@/platform/host'
import { G } from '@/utils/g'
import { AndroidTool } from './android_tool'
import { IOSTool } from './ios_tool'

/** The customer service, in WeChat; without an address, the app's own. `AndroidTool` tells of a refusal itself. */
export async function openServiceChat(url?: string): Promise<void> {
  const host = Platform.isIOS ? IOSTool : AndroidTool
  await host.wxServiceChat({ url }).catch(() => G.toast('暂时无法打开微信客服'))
}

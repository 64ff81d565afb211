import { Platform } from '@/platform/host'
import { G } from '@/utils/g'
import { AndroidTool } from './android_tool'
import { IOSTool } from './ios_tool'

/** The customer service, in WeChat. */
export async function openServiceChat(): Promise<void> {
  const opened = await (Platform.isIOS ? IOSTool : AndroidTool).wxServiceChat().catch(() => false)
  if (opened === false) G.toast('暂时无法打开微信客服')
}

import { isEngineMissing } from '@/platform/database/worker_database'
import { toastOverlay } from '@/platform/overlay'
import { NetStateTool } from '@/utils/host/net_state_tool'

let _told = false

/**
 * For writes that their callers don't wait for. Answers whether it worked; the user is told once a run.
 * A browser that went offline before it had the engine says nothing, and writes when it is back.
 */
export async function reportingFailure(write: () => Promise<unknown>): Promise<boolean> {
  try {
    await write()
    return true
  } catch (error) {
    if (isEngineMissing(error) && NetStateTool.isOffline) {
      NetStateTool.whenOnline(() => void reportingFailure(write))
      return false
    }
    console.error('A local record was not saved', error)
    if (!_told) toastOverlay.show('本地记录保存失败，请检查存储空间')
    _told = true
    return false
  }
}

import { toastOverlay } from '@/platform/overlay'

let _told = false

/** For writes that their callers don't wait for. Answers whether it worked; the user is told once a run. */
export async function reportingFailure(write: Promise<unknown>): Promise<boolean> {
  try {
    await write
    return true
  } catch (error) {
    console.error('A local record was not saved', error)
    if (!_told) toastOverlay.show('本地记录保存失败，请检查存储空间')
    _told = true
    return false
  }
}

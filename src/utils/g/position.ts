/*
 * Finds the device's position after passing a row of gates, each of which throws a ReadableError
 * with its own message when it stays shut. On Android the consent check and the explanation come
 * first; then, on every platform, the location service must be on and the permission granted. Only
 * after that is the position read, and it is also kept in lastPosition.
 */
import { Platform } from '@/platform/host'
import { ReadableError } from '@/platform/readable_error'
import { type Position, System } from '@/platform/system'
import { AndroidTool } from '@/utils/host/android_tool'
import { hasConsent } from './consent'
import { isAndroidChannelKVL } from './device'
import { showConfirmDialog } from './dialogs'

const DENIED = '位置权限被拒绝'
const WHY = '获取位置信息，可为您展现同城相关数据，以及发布文章、图集、视频、说说，可以携带位置信息。'

export let lastPosition: Position | undefined

/** On Android the user is told what the position is for before the system asks, and is asked only once. */
async function _askOnAndroid(): Promise<void> {
  await AndroidTool.initNativeUrl()
  if (!hasConsent() && !isAndroidChannelKVL()) throw new ReadableError('未同意隐私政策')
  const status = await System.permissionStatus('location')
  if (status === 'granted') return
  // Only "prompt" opens the dialog. A status already refused leaves this false and fails below
  // without a question.
  const agreed =
    status === 'prompt' && (await showConfirmDialog(WHY, undefined, { title: '定位权限使用说明' }))
  // An answer of "permanentlyDenied" passes here, since determinePosition has a message of its own
  // for it.
  if (!agreed || (await System.requestPermission('location')) === 'denied') throw new ReadableError(DENIED)
}

/** Fails with the reason, in words for the user. */
export async function determinePosition(): Promise<Position | undefined> {
  if (Platform.isAndroid) await _askOnAndroid()
  if (!(await System.isLocationEnabled())) throw new ReadableError('位置服务被禁用')
  let status = await System.permissionStatus('location')
  if (status === 'prompt' || status === 'denied') status = await System.requestPermission('location')
  if (status === 'permanentlyDenied') throw new ReadableError('位置权限被永久拒绝，我们无法请求权限')
  if (status !== 'granted') throw new ReadableError(DENIED)
  const position = await System.currentPosition()
  // A lookup that finds nothing keeps the earlier position here, though the caller still gets
  // undefined.
  lastPosition = position ?? lastPosition
  return position
}

// What the host wants opened is never lost. It waits for the tab shell, for its code, and for a user who has gone to
// another page meanwhile. Only the latest of each kind is kept.
import type { Json } from '@/platform/model'
import { rootNavigator, whenInView, whileHere } from '@/platform/navigator'
import { toast } from './toasts'

export let isMainShellReady = false
export let pendingPushData: Json | undefined
export let pendingUriOpen: string | undefined

export function markMainShellReady(): void {
  isMainShellReady = true
}

/** `take` answers whether it is still the latest, and no longer keeps it. Never fails. */
export async function hostOpens(found: Promise<() => unknown>, take = () => true): Promise<void> {
  const { topPage } = rootNavigator
  try {
    // Meanwhile no dialog opens that nobody asked for.
    await whileHere(found)
    await whenInView(topPage)
    if (take()) (await found)()
  } catch (error) {
    console.warn(error)
    if (take()) toast('打开失败，请稍后重试')
  }
}

/** Opens the screen that a notification names. Never fails. */
export function parsePush(payload: Json): Promise<void> {
  pendingPushData = payload
  const found = import('@/service/push_payload').then(({ findPushed }) => findPushed(payload))
  return hostOpens(found, () => {
    const isLatest = pendingPushData === payload
    if (isLatest) pendingPushData = undefined
    return isLatest
  })
}

export async function openHostPush(data: Json): Promise<void> {
  if (isMainShellReady) await parsePush(data)
  else pendingPushData = data
}

export async function openHostLink(link: string): Promise<void> {
  pendingUriOpen = link
  if (!isMainShellReady) return
  const find = async () => {
    const { WebViewOpenApp } = await import('@/pages/webview/open_app')
    return () => WebViewOpenApp.openAppViewByUrl(link)
  }
  await hostOpens(find(), () => {
    const isLatest = pendingUriOpen === link
    if (isLatest) pendingUriOpen = undefined
    return isLatest
  })
}

/** The tab shell calls this a second after it has started. */
export async function openPending(): Promise<void> {
  if (pendingPushData) await openHostPush(pendingPushData)
  if (pendingUriOpen) await openHostLink(pendingUriOpen)
}

// What the host wants opened has to wait for the tab shell. Only the latest of each kind is kept.
import type { Json } from '@/platform/model'
import { whileHere } from '@/platform/navigator'

export let isMainShellReady = false
export let pendingPushData: Json | undefined
export let pendingUriOpen: string | undefined

export function markMainShellReady(): void {
  isMainShellReady = true
}

/** Opens the screen that a notification names. Never fails. */
export async function parsePush(payload: Json): Promise<void> {
  await whileHere(import('@/service/push_payload'))
    .then((service) => service?.openPushPayload(payload))
    .catch(console.warn)
}

export async function openHostPush(data: Json): Promise<void> {
  pendingPushData = isMainShellReady ? undefined : data
  if (isMainShellReady) await parsePush(data)
}

export async function openHostLink(link: string): Promise<void> {
  pendingUriOpen = isMainShellReady ? undefined : link
  if (!isMainShellReady) return
  await whileHere(import('@/pages/webview/open_app'))
    .then((pages) => pages?.WebViewOpenApp.openAppViewByUrl(link))
    .catch(console.warn)
}

/** The tab shell calls this a second after it has started. */
export async function openPending(): Promise<void> {
  if (pendingPushData) await openHostPush(pendingPushData)
  if (pendingUriOpen) await openHostLink(pendingUriOpen)
}

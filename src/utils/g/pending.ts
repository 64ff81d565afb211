// What the host wants opened has to wait for the tab shell. Only the latest of each kind is kept.
import type { Json } from '@/platform/model'

export let isMainShellReady = false
export let pendingPushData: Json | undefined
export let pendingUriOpen: string | undefined

export function markMainShellReady(): void {
  isMainShellReady = true
}

/** The tab shell calls this a second after it has started. */
export async function openPending(): Promise<void> {
  // The host helper wires G.parsePush and WebViewOpenApp in here as soon as they exist.
}

export async function openHostPush(data: Json): Promise<void> {
  pendingPushData = data
}

export async function openHostLink(link: string): Promise<void> {
  pendingUriOpen = link
}

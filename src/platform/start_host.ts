import { connectHost, type HostBridge } from './host'
import { answerSystemCalls } from './system'

declare global {
  interface Window {
    KorvelHost?: HostBridge
    korvelReceive?: (message: string) => void
  }
}

/** Connects the native host, or else the stand-in. Never fails: most of the app works without a host. */
export async function startHost(goBack: () => Promise<void>): Promise<void> {
  answerSystemCalls(goBack)
  try {
    const bridge = window.KorvelHost ?? (await import('./stand_in/stand_in_host')).installStandInHost()
    window.korvelReceive = connectHost(bridge)
    bridge.postMessage('{"type":"ready"}')
  } catch (error) {
    console.error('Running without a host', error)
  }
}

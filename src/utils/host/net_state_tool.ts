import { comeback } from '@/platform/comeback'
import { ValueNotifier } from '@/platform/notifier'

export const OFFLINE_TIP = '当前无法连接到网络!'

export type Connectivity = 'none' | 'mobile' | 'wifi' | 'other'

/** Android's web view has it; on iOS the host reports the kind of network. */
function _connection(): (EventTarget & { type?: string; saveData?: boolean }) | undefined {
  return (globalThis.navigator as { connection?: EventTarget } | undefined)?.connection
}

function _read(): Connectivity {
  const type = _connection()?.type
  if (globalThis.navigator?.onLine === false || type === 'none') return 'none'
  if (type === 'cellular') return 'mobile'
  if (type === 'wifi') return 'wifi'
  // Not knowing the kind must not wipe out what the host said about it.
  return type || NetStateTool.isOffline ? 'other' : (NetStateTool.currentState ?? 'other')
}

export class NetStateTool {
  /** For listening: `useListen(NetStateTool.state)`. */
  static readonly state = new ValueNotifier<Connectivity | undefined>(undefined)
  private static _subscription?: AbortController

  /** Empty until it is first read. */
  static get currentState(): Connectivity | undefined {
    return NetStateTool.state.value
  }

  static set currentState(state: Connectivity | undefined) {
    if (state === NetStateTool.currentState) return
    NetStateTool.state.value = state
    if (!NetStateTool.isOffline) comeback.notifyListeners()
  }

  static get isOffline(): boolean {
    return NetStateTool.currentState === 'none'
  }

  /** The user wants nothing loaded that they haven't asked for. */
  static get savesData(): boolean {
    return _connection()?.saveData === true
  }

  /** Runs it at once, or when the network is back. */
  static whenOnline(task: () => void): void {
    if (!NetStateTool.isOffline) {
      task()
      return
    }
    const stop = NetStateTool.state.addListener(() => {
      if (NetStateTool.isOffline) return
      stop()
      task()
    })
  }

  static async initCurrentNetworkState(): Promise<void> {
    NetStateTool.currentState = _read()
  }

  static init(): void {
    NetStateTool.dispose()
    NetStateTool._subscription = new AbortController()
    const { signal } = NetStateTool._subscription
    const update = NetStateTool.initCurrentNetworkState
    globalThis.addEventListener?.('online', update, { signal })
    globalThis.addEventListener?.('offline', update, { signal })
    _connection()?.addEventListener('change', update, { signal })
    // The network may have changed while the user was reading the terms.
    void update()
  }

  static dispose(): void {
    NetStateTool._subscription?.abort()
    NetStateTool._subscription = undefined
  }
}

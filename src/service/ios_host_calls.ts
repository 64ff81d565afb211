import type { CallHandler } from '@/platform/host'
import { G } from '@/utils/g'
import { type Connectivity, NetStateTool } from '@/utils/net_state_tool'
import { decodeObject, hostCallHandler } from './host_calls'

const NET_STATES = new Map<unknown, Connectivity>([
  ['1', 'mobile'],
  ['2', 'wifi'],
])

function _setAppVersion(args: unknown): void {
  const { version, versionInt, startPlaying, bundleId } = decodeObject(args)
  if (typeof version !== 'string' || !/^\d+$/.test(String(versionInt))) {
    throw new TypeError('malformed version report')
  }
  G.setIOSAppInfo({
    version,
    versionInt: Number(versionInt),
    bundleId: typeof bundleId === 'string' ? bundleId : undefined,
    isPub: startPlaying === 1,
  })
}

export function iosCallHandler(onVersionReport: () => void): CallHandler {
  return hostCallHandler({
    setAppVersion(args) {
      _setAppVersion(args)
      onVersionReport()
    },
    onNetStateChange(state) {
      NetStateTool.currentState = NET_STATES.get(state) ?? 'none'
    },
  })
}

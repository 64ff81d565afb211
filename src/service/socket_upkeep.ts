import { watchBackground } from '@/platform/app_lifecycle'
import { stopwatch } from '@/platform/moment'
import { RequestURLCached } from '@/request/request_url_cached'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { NativeSocketTool } from './native_socket_tool'
import { ScorePushReqService } from './score_push_req_service'

/** The socket is taken to have lived through a shorter absence, or silence. */
const ABSENCE_MS = 30_000
const CHECK_MS = 60_000

/** A quiet match and a dead socket look the same from here, so the server is asked for the scores. */
async function _checkSilence(): Promise<void> {
  const isSilent = () => NativeSocketTool.silence() >= CHECK_MS
  if (NetStateTool.isOffline || !isSilent()) return
  const hasMissedPushes = await new ScorePushReqService().askWithoutPushes()
  const { isRegistered, reloadTimer } = NativeSocketTool
  // The host may neither open it nor say that it can't.
  const isStuck = !isRegistered && !reloadTimer
  if ((hasMissedPushes || isStuck) && isSilent()) NativeSocketTool.reopenSocket()
}

/** Makes up for a socket whose loss the host hasn't noticed, or not yet. Answers the function that ends it. */
export function keepSocketAlive(): () => void {
  let timer: ReturnType<typeof setInterval> | undefined
  let network = NetStateTool.currentState
  let hasMoved = false
  let absence = () => 0

  const reopen = () => {
    hasMoved = false
    NativeSocketTool.reopenSocket()
  }
  const watch = () => {
    clearInterval(timer)
    if (!document.hidden) timer = setInterval(_checkSilence, CHECK_MS)
  }
  const onReturn = () => {
    const mayHaveDied = Math.min(NativeSocketTool.silence(), absence()) >= ABSENCE_MS
    if (hasMoved || !NativeSocketTool.isRegistered || mayHaveDied) reopen()
    else void _checkSilence()
  }
  const onTurn = (isHidden: boolean) => {
    watch()
    if (isHidden) absence = stopwatch()
    else onReturn()
  }
  const onNetwork = () => {
    const before = network
    network = NetStateTool.currentState
    // To learn the kind of network is no change.
    if (before === undefined || before === 'other' || NetStateTool.isOffline) return
    hasMoved = true
    if (!document.hidden) reopen()
  }
  const onHostLoss = () => {
    if (NativeSocketTool.socketUrl !== RequestURLCached.apiConfig.socketUrl) reopen()
  }

  watch()
  const stops = [
    watchBackground(onTurn),
    NetStateTool.state.addListener(onNetwork),
    RequestURLCached.hostLoss.addListener(onHostLoss),
  ]
  return () => {
    clearInterval(timer)
    for (const stop of stops) stop()
  }
}

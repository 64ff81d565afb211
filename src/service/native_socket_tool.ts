import { SocketReconnectedEBModel } from '@/common/events'
import { serverIsBack } from '@/platform/comeback'
import { Platform } from '@/platform/host'
import { isJson } from '@/platform/model'
import { nextMoment, stopwatch } from '@/platform/moment'
import { ValueNotifier } from '@/platform/notifier'
import { RequestTool } from '@/request/request_tool'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import type { ScorePushReqService } from './score_push_req_service'

const RECONNECT_MS = 10_000
/** After so many refusals in a row the pauses no longer double. */
const MAX_DOUBLINGS = 5
/** A timer, because animation frames stop while the app is hidden. */
const FRAME_MS = 16

const _host = () => (Platform.isAndroid ? AndroidTool : IOSTool)

/** The host reports a lost socket as an event. Its errors may quote the address, and so the key. */
function _ignore(): void {}

function _decode(frame: string): unknown {
  try {
    return JSON.parse(frame)
  } catch {
    return undefined
  }
}

/** The front of the one push socket, which the host owns. Frames hold chat texts, so none is ever logged. */
export class NativeSocketTool {
  static socketUrl?: string
  /** `isRegistered`, for listening. */
  static readonly registration = new ValueNotifier(false)
  static sessionID?: string
  static reloadTimer?: ReturnType<typeof setTimeout>
  /** What waits for the pump, oldest first. */
  static readonly sendMsgs: string[] = []
  static readonly resMsgs: unknown[][] = []
  private static readonly _onSent: (() => void)[] = []
  private static _scorePushService?: ScorePushReqService
  private static _pumpDue = false
  private static _rejoinDue = false
  private static _wasInterrupted = false
  /** How often the host has refused to open the socket since it last worked. */
  private static _refusals = 0
  /** The moment of the latest attempt to open it. */
  private static _opening = 0
  /** How long nothing has come from the server, in milliseconds. */
  static silence = () => Number.POSITIVE_INFINITY

  /** From the server's answer to a new connection until that connection is lost. */
  static get isRegistered(): boolean {
    return NativeSocketTool.registration.value
  }

  static set isRegistered(value: boolean) {
    NativeSocketTool.registration.value = value
  }

  static async initSocket(): Promise<void> {
    NativeSocketTool.socketUrl = RequestURLCached.apiConfig.socketUrl
    NativeSocketTool._stopWaiting()
    const opening = nextMoment()
    NativeSocketTool._opening = opening
    const url = await NativeSocketTool._getSocketUrl().catch(_ignore)
    if (opening !== NativeSocketTool._opening) return
    if (!url) return NativeSocketTool.reloadSocket()
    const onRefused = () => opening === NativeSocketTool._opening && NativeSocketTool._onRefused()
    _host().wsInit(url).catch(onRefused)
  }

  /** At once, for one that is lost or may have died unnoticed. Does nothing before the first `initSocket`. */
  static reopenSocket(): void {
    if (!NativeSocketTool.socketUrl) return
    NativeSocketTool._unregister()
    NativeSocketTool._refusals = 0
    void NativeSocketTool.initSocket()
  }

  static receiveSocketMsg(frame: string | undefined): void {
    if (!frame) return
    NativeSocketTool.silence = stopwatch()
    const message = _decode(frame)
    if (Array.isArray(message)) {
      if (message.length > 0) NativeSocketTool.resMsgs.push(message)
    } else if (!isJson(message)) {
      console.warn('Dropped an unreadable push frame')
    } else if (typeof message.sessionid === 'string' && message.RegStatus === 'true') {
      NativeSocketTool.isRegistered = true
      NativeSocketTool.sessionID = message.sessionid
      NativeSocketTool._rejoinDue = true
      NativeSocketTool._refusals = 0
      // The loss of the socket before may have been reported late.
      NativeSocketTool._stopWaiting()
    }
    NativeSocketTool._wakePump()
  }

  /** The frame waits for as long as the socket is not registered. */
  static sendSocketMsg(frame: string): void {
    NativeSocketTool.sendMsgs.push(frame)
    NativeSocketTool._wakePump()
  }

  /** Ends when the host has sent all that waits. What is asked after a join must not overtake it. */
  static allSent(): Promise<void> {
    return new Promise((resolve) => {
      NativeSocketTool._onSent.push(resolve)
      NativeSocketTool._wakePump()
    })
  }

  static reloadSocket(pauseMs = RECONNECT_MS): void {
    NativeSocketTool._unregister()
    NativeSocketTool.reloadTimer ??= setTimeout(NativeSocketTool.initSocket, pauseMs)
  }

  static releaseSocket(): void {
    NativeSocketTool._unregister()
    _host().wsRelease().catch(_ignore)
  }

  private static _stopWaiting(): void {
    clearTimeout(NativeSocketTool.reloadTimer)
    NativeSocketTool.reloadTimer = undefined
  }

  private static _onRefused(): void {
    const doublings = Math.min(NativeSocketTool._refusals++, MAX_DOUBLINGS)
    NativeSocketTool.reloadSocket(RECONNECT_MS * 2 ** doublings)
  }

  private static _unregister(): void {
    NativeSocketTool.isRegistered = false
    NativeSocketTool._wasInterrupted = true
  }

  private static async _getSocketUrl(): Promise<string | undefined> {
    const key = await new RequestTool().chat.getWebSocketKey()
    const path = encodeURI(`/{"Action":"${Platform.isIOS ? 'IOS' : 'Android'}"}/`)
    return key && NativeSocketTool.socketUrl && `${NativeSocketTool.socketUrl}${path}${key}`
  }

  private static _wakePump(): void {
    if (NativeSocketTool._pumpDue || !NativeSocketTool.isRegistered) return
    NativeSocketTool._pumpDue = true
    setTimeout(NativeSocketTool._updateScore, FRAME_MS)
  }

  /** One turn of the pump: all that has gathered is handled in one go, so views are drawn once for it. */
  private static async _updateScore(): Promise<void> {
    const service = NativeSocketTool._scorePushService ?? (await NativeSocketTool._loadService())
    NativeSocketTool._pumpDue = false
    if (!service || !NativeSocketTool.isRegistered) return
    for (const batch of NativeSocketTool.resMsgs.splice(0)) service.updateScore(batch)
    if (NativeSocketTool._rejoinDue) NativeSocketTool._rejoin(service)
    const onSent = NativeSocketTool._onSent.splice(0)
    await Promise.all(
      NativeSocketTool.sendMsgs.splice(0).map((frame) => _host().wsSend(frame).catch(_ignore)),
    )
    for (const tell of onSent) tell()
  }

  /** The joins leave in this turn, ahead of the refetches, so that nothing falls between the two. */
  private static _rejoin(service: ScorePushReqService): void {
    NativeSocketTool._rejoinDue = false
    void service.joinSocket()
    if (NativeSocketTool._wasInterrupted) {
      G.eventBus.fire(SocketReconnectedEBModel.of({ openedAt: NativeSocketTool._opening }))
      serverIsBack()
    }
    NativeSocketTool._wasInterrupted = false
  }

  /** The handlers and their records stay out of the first screen's script. */
  private static async _loadService(): Promise<ScorePushReqService | undefined> {
    try {
      const { ScorePushReqService } = await import('./score_push_req_service')
      NativeSocketTool._scorePushService = new ScorePushReqService()
    } catch (error) {
      console.warn('Could not load the push handlers', error)
      NativeSocketTool.reloadSocket()
    }
    return NativeSocketTool._scorePushService
  }
}

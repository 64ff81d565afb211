import { CacheUserTool } from '@/cache/cache_user_tool'
import { settings } from '@/common/settings'
import { learnServerTime } from '@/platform/clock'
import { noteLoss, noteRefusal } from '@/platform/comeback'
import { Platform } from '@/platform/host'
import { whenIdle } from '@/platform/idle'
import { isJson } from '@/platform/model'
import { nextMoment } from '@/platform/moment'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ReadableError, UnsureError } from '@/platform/readable_error'
import { UserModelNoti } from '@/provider/user_model_noti'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { NetStateTool, OFFLINE_TIP } from '@/utils/host/net_state_tool'
import { watchCall } from './lost_host'
import { Reply } from './reply'
import { RequestURLCached } from './request_url_cached'
import { type SignedParts, signRequest } from './signature'

const TIMEOUT_MS = 15_000
/** So long the server may be at work after the connection has broken. */
const WORK_MS = 15_000

export interface RequestOptions {
  timeout?: number
  headers?: Record<string, string>
  /** Another base address than the client's. */
  baseUrl?: string
  /** For calls that the user didn't ask for: no toast when the device is offline. */
  quiet?: boolean
  /**
   * For what changes something: where the user sees whether it has, or empty. Without an answer it then fails with
   * an `UnsureError` that says so.
   */
  place?: string
  /** It asks whether the session goes on: the caller tells of its end. */
  asksSession?: boolean
}

interface RawReply {
  status: number
  body: unknown
  /** Empty when the body is no JSON object. */
  reply: Reply
}

/** No usable reply: no connection, a time-out, an HTTP error or a body that is no JSON object. */
export class TransportError extends ReadableError {
  /** The user has just read that there is no network. */
  isTold = false

  constructor(
    cause: unknown,
    /** It went out, and the server may have done what it asks for. */
    readonly mayBeDone = false,
  ) {
    super(NetStateTool.isOffline ? OFFLINE_TIP : '网络异常', { cause })
  }
}

/** An action then covers the request's error with no failure of its own. */
export function tellIfOffline(error: unknown): void {
  if (!NetStateTool.isOffline) return
  G.toast(OFFLINE_TIP)
  if (error instanceof TransportError) error.isTold = true
}

function _lookAt(place: string): string {
  return `未能确认是否成功${place && `，请先查看${place}`}`
}

/** The server expects every key, so an empty value goes as null. */
function _encode(body: unknown): string {
  return JSON.stringify(body, (_, value) => value ?? null)
}

function _token(): string {
  return CacheUserTool.user?.accessToken ?? ''
}

function _commonHeaders(signed: Omit<SignedParts, 'timestamp'>): Record<string, string> {
  const { deviceID, token } = signed
  const timestamp = String(Date.now())
  return {
    'content-type': 'application/json',
    deviceid: deviceID,
    product: `${G.getBundleIDOrPackageName()}.${G.getVersionInt()}`,
    timestamp,
    young: TeenagerModeTool.isTeenagerMode({ showTip: false }) ? '1' : '0',
    sign: signRequest(settings.signKey, { ...signed, timestamp }),
    ...(token && { token }),
  }
}

/** The JSON value; the text itself when it is none. */
function _decode(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text || undefined
  }
}

async function _fetch(url: string, init: RequestInit, needsEnvelope: boolean): Promise<RawReply> {
  const askedAt = nextMoment()
  const started = Date.now()
  let mayBeDone = !NetStateTool.isOffline
  try {
    const response = await fetch(url, init)
    learnServerTime(response.headers.get('date'), started)
    if (response.status >= 400 && response.status < 500) mayBeDone = false
    if (!response.ok) throw new Error(`HTTP ${response.status}`)
    const body = _decode(await response.text())
    if (needsEnvelope && !isJson(body)) throw new Error('the reply is no object')
    return { status: response.status, body, reply: new Reply(isJson(body) ? body : {}, askedAt) }
  } catch (error) {
    throw new TransportError(error, mayBeDone)
  }
}

export const SESSION_ENDED = 400
const SESSION_ENDED_TIP = '登录已失效，请重新登录！'
let _login: Promise<unknown> | undefined

/** Calls that are refused while the login is open open no second one. */
function _endSession(): void {
  G.toast(SESSION_ENDED_TIP)
  // The caller may have covered it by then, with a failure of its own.
  setTimeout(() => toastOverlay.value?.message === SESSION_ENDED_TIP || G.toast(SESSION_ENDED_TIP))
  if (CacheUserTool.user) Provider.of(UserModelNoti).logout({ accelerate: false })
  _login ??= G.launchLogin().finally(() => {
    _login = undefined
    if (!CacheUserTool.user) Provider.of(UserModelNoti).stayAway()
  })
}

/** `app` calls the API, `web` calls it for the service's web pages, `stat` sends statistics and shows nothing. */
export class HttpClient {
  constructor(private readonly _kind: 'app' | 'web' | 'stat') {}

  async post(endpoint: string, body?: unknown, options?: RequestOptions): Promise<Reply> {
    return (await this._send('POST', endpoint, body, { ...options, needsEnvelope: true })).reply
  }

  /** For web pages: any method, a path that may have a query, and any reply with a status from 200 to 299. */
  raw(method: string, path: string, body?: unknown, options?: RequestOptions): Promise<RawReply> {
    return this._send(method, path, body, { ...options, needsEnvelope: false })
  }

  private _logSource(endpoint: string): string {
    if (this._kind === 'web' && endpoint !== 'ReceiveMatchVodCoupon') return '3'
    return Platform.isIOS ? '2' : '1'
  }

  private async _send(
    method: string,
    path: string,
    data: unknown,
    options: RequestOptions & { needsEnvelope: boolean },
  ): Promise<RawReply> {
    const isStat = this._kind === 'stat'
    const relative = path.replace(/^\/+/, '')
    const [endpoint] = relative.split('?')
    const body = data === undefined ? undefined : _encode(data)
    const base = options.baseUrl ?? (isStat ? settings.statUrl : RequestURLCached.apiConfig.baseUrl)
    const token = _token()
    const page = rootNavigator.topPage
    const { hasJustLeft } = Provider.of(UserModelNoti)
    // A view's first request goes out before the browser is busy with laying that view out.
    const deviceID = G.hasConsent() ? G.deviceID || (await G.getUniqueID()) : G.anonymousID
    const headers = { ...options.headers, ..._commonHeaders({ endpoint, deviceID, token, body: body ?? '' }) }
    // Statistics keep no view waiting, and go out even while the app is being closed.
    if (isStat) await whenIdle()
    const started = Date.now()
    const { signal, stop } = watchCall(options.timeout ?? TIMEOUT_MS)
    const init = { method, headers, body, signal, keepalive: isStat }
    try {
      const raw = await _fetch(base + relative, init, options.needsEnvelope)
      const { reply } = raw
      if (!isStat) G.saveRequestLog(reply, this._logSource(endpoint))
      // A late answer to an older session must not end the one that followed it.
      const isOver = reply.code === SESSION_ENDED && token === _token() && !hasJustLeft
      if (!isStat && !options.asksSession && isOver) _endSession()
      if (reply.code === SESSION_ENDED) (CacheUserTool.user ? noteLoss : noteRefusal)(page)
      return raw
    } catch (error) {
      const { place, quiet } = options
      if (!isStat && place === undefined) noteLoss(page)
      const isUnsure = place !== undefined && error instanceof TransportError && error.mayBeDone
      if (!isStat && !quiet && !isUnsure) tellIfOffline(error)
      if (!NetStateTool.isOffline) G.upLoadUmDioErrorEvent(error)
      const isOnHost = base === RequestURLCached.apiConfig.baseUrl
      if (isOnHost && !NetStateTool.isOffline) await RequestURLCached.leaveLostHost()
      if (!isUnsure) throw error
      // A broken connection fails with a `TypeError`. Whatever else gives no answer is slow.
      const arrivesWithin = error.cause instanceof TypeError ? Date.now() - started + WORK_MS : undefined
      throw Object.assign(new UnsureError(_lookAt(place), { cause: error }), { arrivesWithin })
    } finally {
      stop()
      const took = Date.now() - started
      if (this._kind === 'app' && took > RequestURLCached.slowResponseThreshold) {
        RequestURLCached.logForTesters(`服务器响应时间：${took}`)
        void RequestURLCached.filterTheBestApiHost()
      }
    }
  }
}

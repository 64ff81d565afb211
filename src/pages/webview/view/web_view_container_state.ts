import { settings } from '@/common/settings'
import { Provider } from '@/platform/notifier'
import { DOUBLE_TAP_MS } from '@/platform/one_at_a_time'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestURLCached } from '@/request/request_url_cached'
import { OrientationTool } from '@/utils/host/orientation_tool'
import { parseUrl } from '@/utils/web/parse_url'
import { WebviewUtil } from '@/utils/web/webview_util'
import { runChannel } from '../bridge/channels'
import { isWebAddress, openOutside } from '../bridge/links'
import { type AppMessage, readPageMessage } from '../bridge/protocol'
import { VenueVideos } from '../bridge/venue_videos'
import { NativeWebView } from '../native_web_view'

/** A page that has the script answers within this time. */
const ANSWER_MS = 500
const LOAD_MS = 10_000

export interface WebViewContainerProps {
  url: string
  onTitleChanged?: (title: string) => void
  /** "1" asks for light status-bar text, anything else for dark. */
  onStatusStyleChanged?: (code: string) => void
  /** With the address that is shown, as far as it can be known. */
  onPageFinished?: (url: string) => void
  /** The page has loaded, or has taken too long. */
  onLoadEnd?: () => void
}

/** What the state needs of the frame's window. */
interface FrameWindow {
  postMessage(message: AppMessage, origin: string): void
}

/** One framed page and the app's end of its bridge. */
export class WebViewContainerState extends ViewState<WebViewContainerProps> {
  /** Set by the view. */
  frame?: FrameWindow
  /** What the frame was told to load. Each load has a new frame, which adds nothing to the history. */
  src = this.props.url
  frameKey = 0
  isLoading = true
  /** The page didn't answer: it is foreign, broken, or has no script. */
  isSilent = false
  /** The page could not be had. A frame doesn't tell. */
  hasFailed = false
  /** The page's function that gets the result of the running upload. */
  uploadCallback?: string
  readonly venueVideos = this.part(new VenueVideos({}))

  private _loads = 0
  /** Of the own page that spoke last. */
  private _origin?: string
  private _address = this.props.url
  private _waiting: (() => void)[] = []
  private _lastID = 0
  private _lastPost?: { channel: string; text: string; at: number }
  private readonly _asked = new Map<number, (text?: string) => void>()
  private _endWatch?: () => void
  private _isTurned = false
  private _lastTurn: Promise<unknown> = Promise.resolve()

  override initState(): void {
    this._load(this.props.url)
    const users = Provider.of(UserModelNoti)
    const reloadAfterSignIn = () => {
      if (users.user && WebviewUtil.isOwnH5(this._address)) this.reloadWebView()
    }
    this.own(users.identity.addListener(reloadAfterSignIn))
  }

  override didUpdateProps(old: WebViewContainerProps): void {
    if (old.url !== this.props.url) this._load(this.props.url)
  }

  override didReturn(): void {
    if (this.hasFailed) void this._checkConnection()
  }

  override dispose(): void {
    for (const settle of this._asked.values()) settle()
    if (!this._isTurned) return
    void OrientationTool.setPreferredOrientations(false)
    void OrientationTool.switchFullScreen(false)
  }

  /** Whose page this is, when it isn't the service's own. */
  get foreignHost(): string | undefined {
    if (this.isSilent && this._loads > 1) return '外部网页'
    return WebviewUtil.isOwnH5(this._address) ? undefined : parseUrl(this._address)?.hostname
  }

  reloadWebView(): void {
    if (this.mounted) this._load(WebviewUtil.renew(this._address))
  }

  /** For what a page asks of the user. Two at once would get in each other's way, and one be answered as refused. */
  inTurn<T>(ask: () => Promise<T>): Promise<T> {
    const answer = this._lastTurn.then(() => (this.mounted ? ask() : Promise.reject(new Error('closed'))))
    this._lastTurn = answer.catch(() => {})
    return answer
  }

  turn(direction: number | undefined): Promise<void> {
    this._isTurned ||= direction !== undefined
    return OrientationTool.setPreferredOrientationsDirection(direction)
  }

  jsOnClickButton(): Promise<string | undefined> {
    return this._ask('clickAppBarButton')
  }

  jsBack(): Promise<string | undefined> {
    return this._ask('backOffConfirm')
  }

  /** The frame has loaded a document, which may be another than it was given. */
  onFrameLoad(): void {
    this._loads++
    this._watch(ANSWER_MS)
    const origin = this._origin ?? parseUrl(this.src)?.origin
    if (origin && this._hasBridge) this.frame?.postMessage({ korvel: 'hello' }, origin)
    if (!this.isLoading) return
    this.props.onPageFinished?.(this.src)
    this._endLoading()
  }

  /** Takes every message that the app's window gets. */
  onMessage({ source, origin, data }: { source: unknown; origin: string; data: unknown }): void {
    if (!this.frame || source !== this.frame || !this._hasBridge || !WebviewUtil.isOwnOrigin(origin)) return
    const message = readPageMessage(data)
    if (!message) return
    this._origin = origin
    if (message.korvel === 'message') {
      if (this._isSecondTap(message.channel, message.text)) return
      const answer = (name: string, ...args: unknown[]) => this._callBackDataToH5(origin, name, args)
      void runChannel(message.channel, message.text, { view: this, answer })
    } else if (message.korvel === 'result') this._asked.get(message.id)?.(message.text)
    else if (message.korvel === 'address') this._onAddress(message.url, origin)
    else if (WebviewUtil.isForeign(message.url)) void NativeWebView.push({ url: message.url })
    else if (isWebAddress(message.url)) this._load(message.url)
    else void openOutside(message.url, { isEncode: false })
  }

  /** A frame still gets the second of two quick taps when the first has opened something over it. */
  private _isSecondTap(channel: string, text: string): boolean {
    // Every request has its answer.
    if (channel === 'getData') return false
    const last = this._lastPost
    this._lastPost = { channel, text, at: performance.now() }
    return last?.channel === channel && last.text === text && this._lastPost.at - last.at < DOUBLE_TAP_MS
  }

  /** A foreign page could lead the frame to an upload on an own origin; an authorisation leads back to us. */
  private get _hasBridge(): boolean {
    return WebviewUtil.isOwnH5(this.src) || parseUrl(this.src)?.hostname === settings.openPlatformHost
  }

  private _load(url: string): void {
    this.setState(() => {
      if (this.frame) this.frameKey++
      this.src = this._address = url
      this.isLoading = true
      this.isSilent = false
      this.hasFailed = false
      this._loads = 0
      this._origin = undefined
      this._lastPost = undefined
    })
    this._watch(isWebAddress(url) ? LOAD_MS : 0)
  }

  /** Unless the page speaks up in time, the app stops waiting for it. */
  private _watch(ms: number): void {
    this._endWatch?.()
    this._endWatch = this.after(ms, () => {
      this.isSilent = true
      this._endLoading()
      void this._checkConnection()
    })
  }

  private async _checkConnection(): Promise<void> {
    const { src, frameKey } = this
    if (!isWebAddress(src)) return
    const signal = AbortSignal.timeout(LOAD_MS)
    const hasFailed = await fetch(src, { method: 'HEAD', mode: 'no-cors', signal }).then(
      () => false,
      () => true,
    )
    if (hasFailed) await RequestURLCached.leaveLostHost()
    if (!this.mounted || frameKey !== this.frameKey) return
    const address = WebviewUtil.renew(this._address)
    if (hasFailed ? address !== this._address : this.hasFailed) this._load(address)
    else this.setState(() => (this.hasFailed = hasFailed))
  }

  private _endLoading(): void {
    this.setState(() => {
      this.isLoading = false
    })
    this.props.onLoadEnd?.()
    for (const deliver of this._waiting.splice(0)) deliver()
  }

  private _onAddress(url: string, origin: string): void {
    if (parseUrl(url)?.origin !== origin || !WebviewUtil.isOwnH5(url)) return
    if (!this.isLoading) this._endWatch?.()
    this.setState(() => {
      this._address = url
      this.isSilent = false
    })
    this.props.onPageFinished?.(url)
  }

  private _callBackDataToH5(origin: string, name: string, args: unknown[]): void {
    if (!this.mounted) return
    const deliver = () => this.frame?.postMessage({ korvel: 'call', name, args }, origin)
    if (this.isLoading) this._waiting.push(deliver)
    else deliver()
  }

  /** What the page's function answers, as text; nothing from a page that stays silent. */
  private async _ask(name: string): Promise<string | undefined> {
    const origin = this._origin
    if (!origin || this.isSilent) return undefined
    const id = ++this._lastID
    return new Promise((resolve) => {
      const settle = (text?: string) => {
        cancel()
        this._asked.delete(id)
        resolve(text)
      }
      const cancel = this.after(ANSWER_MS, settle)
      this._asked.set(id, settle)
      this.frame?.postMessage({ korvel: 'call', name, args: [], id }, origin)
    })
  }
}

/*
 * Plays the native side of the app for a page under test, on Android or iOS. The page's texts
 * arrive through an exposed binding, and calls among them are answered from `channels`, while the
 * host's own calls wait in `_open` for the answer with their id. What the host sends before the
 * page reports that it is ready is held back. The base URL that the app hands over at its start is
 * also what `ask` needs to reach the local service.
 */
import type { Page } from 'playwright-core'
import { WebSocket } from 'ws'

export type HostPlatform = 'android' | 'ios'
/**
 * With `never` as the parameter, handlers that each expect a different shape of arguments all fit.
 */
export type Methods = Record<string, (args: never) => unknown>

/**
 * One shape for both directions. A call carries channel, method and args, a result its value, and
 * an error its code; the type has to be checked before the rest is read.
 */
interface Message {
  type: 'call' | 'result' | 'error' | 'ready'
  id?: number
  channel: string
  method: string
  args: never
  value: unknown
  code: string
}

const SYSTEM = 'co.korvel/system'
const VERSION = '2.0.0'

/**
 * The app around the web view, as its developer would write it from docs/host.md: it takes nothing from the
 * source, and only texts cross to the page.
 */
export class NativeHost {
  /** The channel that the host calls the app on, besides the system's. */
  readonly events: string
  /** Answers by channel and method. A test may add its own or replace one. */
  readonly channels: Record<string, Methods>
  /** The names of the methods that the app has called. */
  readonly called: string[] = []
  private _apiUrl = ''
  private _socket?: WebSocket
  private _lastId = 0
  private _isReady = false
  private _held: string[] = []
  private readonly _open = new Map<number | undefined, (answer: Message) => void>()

  private constructor(
    private readonly _page: Page,
    readonly platform: HostPlatform,
  ) {
    const isIos = platform === 'ios'
    // On iOS one channel serves both directions. On Android the app calls on this one and is
    // called on another.
    const own = isIos ? 'korVel.hostui.dev/goToNativePage' : 'co.korvel/android_method'
    this.events = isIos ? own : 'co.korvel/hostui_method'
    // `_oneKeyLogin` is already set when these tables read it, since field initialisers run before
    // the constructor's body.
    this.channels = { [SYSTEM]: this._system(), [own]: isIos ? this._ios() : this._android() }
  }

  static async start(page: Page, platform: HostPlatform, initialRoute = '/'): Promise<NativeHost> {
    const host = new NativeHost(page, platform)
    // Texts from embedded frames are ignored, as only the main frame holds the app.
    await page.exposeBinding('korvelPort', ({ frame }, text: string) => {
      if (frame === page.mainFrame()) void host._receive(JSON.parse(text))
    })
    const description = JSON.stringify({ platform, initialRoute })
    // The script runs anew on each load, before the page's own scripts, so `start` has to come
    // before the app is opened. The description is encoded twice: once as the text that `describe`
    // returns, once as a literal in this script.
    await page.addInitScript(`window.KorvelHost = {
      describe: () => ${JSON.stringify(description)},
      postMessage: (text) => korvelPort(text),
    }`)
    return host
  }

  /** Calls the app. Fails with the code of its error. */
  call(channel: string, method: string, args: unknown = null): Promise<unknown> {
    const id = ++this._lastId
    return new Promise((resolve, reject) => {
      this._open.set(id, ({ type, value, code }) =>
        type === 'result' ? resolve(value) : reject(new Error(code)),
      )
      this._send({ type: 'call', id, channel, method, args })
    })
  }

  /** Plays the carrier, the payment app or the identity service through a control of the local service. */
  async ask<Answer>(control: string, body: object): Promise<Answer> {
    // A base path of `/api/` with the control `carrierToken` gives `/sandbox/carrierToken`. Before
    // the app has handed over its base URL, this throws.
    const url = new URL(`../sandbox/${control}`, this._apiUrl)
    const { code, msg, data } = await (
      await fetch(url, { method: 'POST', body: JSON.stringify(body) })
    ).json()
    if (code !== 200) throw new Error(msg)
    return data
  }

  /** The socket dies, and nobody notices. */
  muteSocket(): void {
    this._socket?.removeAllListeners('message').removeAllListeners('close')
  }

  private _send(message: object): void {
    const text = JSON.stringify(message)
    if (!this._isReady) this._held.push(text)
    else this._page.evaluate(`korvelReceive(${JSON.stringify(text)})`).catch(() => {}) // The page has gone.
  }

  private async _receive(message: Message): Promise<void> {
    const { type, id, channel, method, args } = message
    if (type === 'ready') {
      // A page that reports ready has started afresh, so the socket of the one before is closed.
      // With its listeners gone first, no loss is reported to the new page.
      this._socket?.removeAllListeners().close()
      this._open.clear()
      this._isReady = true
      for (const text of this._held.splice(0)) this._page.evaluate(`korvelReceive(${JSON.stringify(text)})`)
    } else if (type === 'call') {
      this.called.push(method)
      // Looked up at each call, so a method that a test replaces later takes effect at once.
      const answer = this.channels[channel]?.[method]
      try {
        if (!answer) return this._send({ type: 'error', id, code: 'not_implemented', message: method })
        // JSON drops a key whose value is undefined, so a handler that returns nothing answers
        // null. A handler that throws or rejects ends as `unavailable` below.
        this._send({ type: 'result', id, value: (await answer(args)) ?? null })
      } catch (error) {
        this._send({ type: 'error', id, code: 'unavailable', message: String(error) })
      }
    } else {
      this._open.get(id)?.(message)
      this._open.delete(id)
    }
  }

  private _system(): Methods {
    // Asking for a permission changes nothing: status and request give the same answer, and
    // location stays refused.
    const permission = ({ name }: { name: string }) => {
      if (name === 'location') return 'permanentlyDenied'
      return name === 'library' && this.platform === 'ios' ? 'limited' : 'granted'
    }
    return {
      deviceInfo: () => ({ model: 'test', brand: 'test', systemVersion: '17' }),
      initNotifications: () => null,
      permissionStatus: permission,
      requestPermission: permission,
    }
  }

  private _android(): Methods {
    return {
      initNative: ({ baseUrl }: { baseUrl: string }) => {
        this._apiUrl = baseUrl
        return { verName: VERSION, verCode: 200, channel: 'test', packageName: 'co.korvel' }
      },
      ws_init: (address: string) =>
        this._openSocket(address, (message) =>
          this._report('websocket', message ? { type: 1, message } : { type: 2 }),
        ),
      ws_send: (frame: string) => this._socket?.send(frame),
      ws_release: () => this._socket?.removeAllListeners().close(),
      oneKeyLogin: this._oneKeyLogin,
    }
  }

  private _ios(): Methods {
    return {
      // These calls go out while the handler runs, so they are sent ahead of the result of
      // `setAPIRootUrl` itself.
      setAPIRootUrl: ({ baseUrl, checkProtocol }: { baseUrl: string; checkProtocol?: number }) => {
        this._apiUrl = baseUrl
        this._report('setAppVersion', {
          version: VERSION,
          versionInt: '200',
          startPlaying: 1,
          bundleId: 'co.korvel',
        })
        void this.call(this.events, 'onNetStateChange', '2')
        if (checkProtocol !== 1) void this.call(this.events, 'checkUserClause')
      },
      ws: ({ type, msg }: { type: number; msg: string }) => {
        // Type 0 takes `msg` as the address to open, 1 closes the socket, and any other type sends
        // `msg` as a frame.
        if (type === 0)
          this._openSocket(msg, (frame) =>
            this._report('wsCallback', frame ? { type: 4, msg: frame } : { type: 2 }),
          )
        else if (type === 1) this._socket?.removeAllListeners().close()
        else this._socket?.send(msg)
      },
      oneKeyLogin: this._oneKeyLogin,
    }
  }

  /**
   * The record crosses as JSON text inside the message, so the app has to parse it a second time.
   */
  private _report(method: string, record: object): void {
    void this.call(this.events, method, JSON.stringify(record))
  }

  /** `onEvent` gets each frame, and nothing when the socket is lost. */
  private _openSocket(address: string, onEvent: (frame?: string) => void): void {
    // Replacing a socket isn't a loss, so the old one goes without an event.
    this._socket?.removeAllListeners().close()
    // An `error` event without a listener would throw in the test's process. The `close` that
    // follows it reports the loss.
    this._socket = new WebSocket(address)
      .on('message', (frame) => onEvent(String(frame)))
      .on('error', () => {})
      .on('close', () => onEvent())
  }

  /** The user taps at once. */
  private readonly _oneKeyLogin = async ({ accelerate }: { accelerate: boolean }) => {
    // With `accelerate` set, no token is requested.
    if (accelerate) return null
    const grant = await this.ask<object>('carrierToken', { phoneNo: '13800000001' })
    return JSON.stringify({ retCode: 0, ...grant })
  }
}

// The app's side of the protocol in docs/host.md.
import { isJson, type Json } from './model'

/** What a host puts into the page as `window.KorvelHost`. Only texts cross it. */
export interface HostBridge {
  /** JSON of `{ platform: 'android' | 'ios', initialRoute }`. */
  describe(): string
  postMessage(message: string): void
}

/** A failure that the host reported, or the lack of a host or of its answer. */
export class HostError extends Error {
  override name = 'HostError'

  constructor(
    readonly code: string,
    message?: string,
  ) {
    super(message ?? code)
  }
}

export type CallHandler = (method: string, args: unknown) => unknown

function _toBase64(bytes: Uint8Array): string {
  let binary = ''
  for (let at = 0; at < bytes.length; at += 0x8000) {
    binary += String.fromCharCode(...bytes.subarray(at, at + 0x8000))
  }
  return btoa(binary)
}

function _fromBase64(text: string): Uint8Array {
  const binary = atob(text)
  const bytes = new Uint8Array(binary.length)
  for (let at = 0; at < binary.length; at++) bytes[at] = binary.charCodeAt(at)
  return bytes
}

function _encode(message: Json): string {
  return JSON.stringify(message, (_, value) =>
    value instanceof Uint8Array ? { $bytes: _toBase64(value) } : (value ?? null),
  )
}

function _decode(message: string): unknown {
  const revive = (_: string, value: { $bytes?: unknown } | null) =>
    typeof value?.$bytes === 'string' ? _fromBase64(value.$bytes) : value
  // Looking at every value takes longer than the parsing, and most messages have no bytes.
  return JSON.parse(message, message.includes('"$bytes"') ? revive : undefined)
}

/** One end of the line. Both ends speak alike, so the stand-in host uses it too. */
export class Messenger {
  /** Empty while nobody is at the other end. */
  post?: (message: string) => void
  private _lastID = 0
  private readonly _waiting = new Map<unknown, (answer: Json) => void>()
  private readonly _handlers = new Map<unknown, CallHandler>()
  private _parked: Json[] = []

  call(channel: string, method: string, args?: unknown, timeoutMs?: number): Promise<unknown> {
    const id = ++this._lastID
    let timer: ReturnType<typeof setTimeout> | undefined
    return new Promise((resolve, reject) => {
      if (!this.post) throw new HostError('no_host', `no host to answer ${method}`)
      this._waiting.set(id, ({ type, value, code, message }) => {
        if (type === 'result') resolve(value ?? undefined)
        else reject(new HostError(String(code ?? 'error'), typeof message === 'string' ? message : undefined))
      })
      if (timeoutMs) {
        timer = setTimeout(() => reject(new HostError('timeout', `no answer to ${method}`)), timeoutMs)
      }
      this.post(_encode({ type: 'call', id, channel, method, args }))
    }).finally(() => {
      clearTimeout(timer)
      this._waiting.delete(id)
    })
  }

  /** Calls that came while the channel had no handler are handed over now, in their order. */
  setHandler(channel: string, handler: CallHandler | undefined): void {
    if (handler) this._handlers.set(channel, handler)
    else this._handlers.delete(channel)
    const parked = this._parked
    this._parked = []
    for (const call of parked) void this._answer(call)
  }

  readonly receive = (text: string): void => {
    let message: unknown
    try {
      message = _decode(text)
    } catch {
      console.warn('Dropped an unreadable host message')
    }
    if (!isJson(message)) return
    if (message.type === 'call') void this._answer(message)
    else if (message.type === 'result' || message.type === 'error') this._waiting.get(message.id)?.(message)
  }

  private async _answer(call: Json): Promise<void> {
    const { id, channel, method, args } = call
    const handler = this._handlers.get(channel)
    if (!handler) {
      this._parked.push(call)
      return
    }
    let answer: Json
    try {
      answer = { type: 'result', id, value: await handler(String(method), args ?? undefined) }
    } catch (error) {
      const code = error instanceof HostError ? error.code : 'error'
      answer = { type: 'error', id, code, message: error instanceof Error ? error.message : String(error) }
    }
    if (id != null) this.post?.(_encode(answer))
  }
}

const _messenger = new Messenger()

/** Set by `connectHost`; Android until then. */
export const Platform = { isAndroid: true, isIOS: false, initialRoute: '/' }

/** Answers the function that takes the host's messages. */
export function connectHost(bridge: HostBridge): (message: string) => void {
  const { platform, initialRoute } = JSON.parse(bridge.describe())
  Platform.isIOS = platform === 'ios'
  Platform.isAndroid = !Platform.isIOS
  Platform.initialRoute = (typeof initialRoute === 'string' && initialRoute) || '/'
  _messenger.post = (message) => bridge.postMessage(message)
  return _messenger.receive
}

export class MethodChannel {
  constructor(readonly name: string) {}

  /** Fails with a `HostError`. Waits as long as the host takes, unless `timeoutMs` is given. */
  invoke<R = void>(method: string, args?: unknown, options: { timeoutMs?: number } = {}) {
    return _messenger.call(this.name, method, args, options.timeoutMs) as Promise<R | undefined>
  }

  /** Like `invoke`, but a host error counts as no answer. */
  async tryInvoke<R = void>(method: string, args?: unknown, options?: { timeoutMs?: number }) {
    try {
      return await this.invoke<R>(method, args, options)
    } catch (error) {
      if (error instanceof HostError) return undefined
      throw error
    }
  }

  /** The host gets what the handler answers or throws. */
  setHandler(handler: CallHandler | undefined): void {
    _messenger.setHandler(this.name, handler)
  }
}

/** A stream from the host, for one listener at a time. */
export class EventChannel<E> {
  constructor(readonly name: string) {}

  /** Answers the function that ends the subscription. */
  listen(listener: (event: E) => void): () => void {
    const channel = new MethodChannel(this.name)
    channel.setHandler((_, event) => void listener(event as E))
    channel.invoke('listen').catch((error) => console.warn(`Could not listen to ${this.name}`, error))
    return () => {
      channel.setHandler(() => {})
      void channel.tryInvoke('cancel')
    }
  }
}

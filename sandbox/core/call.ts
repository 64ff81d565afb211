import type { User } from '../world/users.ts'
import type { World } from '../world/world.ts'

export type Json = Record<string, unknown>

/** Answers with the envelope's `data`, or throws a `Refusal`. */
export type Handler = (call: Call) => unknown
export type Handlers = Record<string, Handler>

export const Code = {
  ok: 200,
  signedOut: 400,
  wrongPassword: 401,
  needsPassword: 403,
  notFound: 404,
  badSignature: 412,
  refused: 422,
  failed: 500,
} as const

export class Refusal extends Error {
  readonly code: number

  constructor(msg: string, code: number = Code.refused) {
    super(msg)
    this.code = code
  }
}

/** A success whose message the app shows. */
export class Done {
  readonly msg: string

  constructor(msg: string) {
    this.msg = msg
  }
}

/** The answer of a service that has an envelope of its own. */
export class OwnEnvelope {
  readonly body: Json

  constructor(body: Json) {
    this.body = body
  }
}

export const signedOut = () => new Refusal('登录已失效，请重新登录', Code.signedOut)

export function isJson(value: unknown): value is Json {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

/** Typed reading of a JSON object. Keys are exact, so a client that misspells one fails here first. */
export class Params {
  readonly body: Json

  constructor(body: Json) {
    this.body = body
  }

  text(key: string): string | undefined {
    const value = this.body[key]
    return typeof value === 'string' || typeof value === 'number' ? String(value) : undefined
  }

  int(key: string): number | undefined {
    const text = this.text(key)
    return text && /^-?\d+$/.test(text) ? Number(text) : undefined
  }

  flag(key: string): boolean | undefined {
    const value = this.body[key]
    return typeof value === 'boolean' ? value : undefined
  }

  list(key: string): unknown[] {
    const value = this.body[key]
    return Array.isArray(value) ? value : []
  }

  requireText(key: string): string {
    return required(key, this.text(key) || undefined)
  }

  requireInt(key: string): number {
    return required(key, this.int(key))
  }
}

function required<T>(key: string, value: T | undefined): T {
  if (value === undefined) throw new Refusal(`缺少参数 ${key}`)
  return value
}

interface Caller {
  world: World
  /** Scheme and host that the client used: the start of every address in a reply. */
  origin: string
  deviceID: string
  user?: User
  /** The device is in teenager mode. */
  isYoung?: boolean
}

/** One request, as a handler sees it. A GET's query takes the place of the body. */
export class Call extends Params implements Caller {
  readonly world: World
  readonly origin: string
  readonly deviceID: string
  readonly user?: User
  readonly isYoung?: boolean

  constructor(body: Json, caller: Caller) {
    super(body)
    this.world = caller.world
    this.origin = caller.origin
    this.deviceID = caller.deviceID
    this.user = caller.user
    this.isYoung = caller.isYoung
  }

  requireUser(): User {
    if (!this.user) throw signedOut()
    return this.user
  }

  /** For whatever costs something, since the web app's pages sell things too. */
  requirePayer(): User {
    if (this.isYoung) throw new Refusal('青少年模式下无法购买')
    return this.requireUser()
  }

  /** Lets the call through when the data has no password or the call carries the right one. */
  requirePassword(password: string | undefined): void {
    if (!password) return
    const given = this.text('AccessPassword')
    if (!given) throw new Refusal('请输入观看密码', Code.needsPassword)
    if (given !== password) throw new Refusal('密码错误', Code.wrongPassword)
  }
}

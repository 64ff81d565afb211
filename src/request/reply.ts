import { isJson, type Json, type Model, type ModelClass } from '@/platform/model'
import { ReadableError } from '@/platform/readable_error'
import { G } from '@/utils/g'
import { handOn } from './reply_news'

/** The server said no. */
export class Refusal extends ReadableError {
  /** What whoever asked for the list or record reads of it, if anything. */
  words = ''

  tell(): void {
    if (this.words) G.toast(this.words)
  }
}

/**
 * The envelope of every reply. What doesn't parse counts as missing.
 * The records that are read here are handed on (`reply_news.ts`).
 */
export class Reply {
  /** In place of a lost answer, once what was asked for is found done. */
  static readonly done = new Reply({ code: 200, status: 1 })

  constructor(
    readonly body: Json = {},
    /** The moment of the request; a stored copy has none. */
    readonly askedAt?: number,
  ) {}

  get code(): number | undefined {
    return typeof this.body.code === 'number' ? this.body.code : undefined
  }

  get status(): number | undefined {
    return typeof this.body.status === 'number' ? this.body.status : undefined
  }

  get msg(): string | undefined {
    return typeof this.body.msg === 'string' && this.body.msg !== '' ? this.body.msg : undefined
  }

  get data(): unknown {
    return this.body.data ?? undefined
  }

  /** `data` when it is an object. */
  get map(): Json | undefined {
    return isJson(this.body.data) ? this.body.data : undefined
  }

  /** `data` is an object or a list with something in it. */
  get hasData(): boolean {
    return this.data instanceof Object && Object.keys(this.data).length > 0
  }

  /** The competition service sends `success` in place of a code. */
  get ok(): boolean {
    return this.code === 200 || (this.code === undefined && this.body.success === true)
  }

  /** Like `ok`, but a failure shows the server's message. An expired session has been announced already. */
  okOrToast(fallback?: string): boolean {
    const message = this.msg ?? fallback
    if (!this.ok && this.code !== 400 && message) G.toast(message)
    return this.ok
  }

  /** The same for a list or record: a refusal fails, and is told only when somebody has asked for the load. */
  orTell(fallback = ''): this {
    const words = this.code === 400 ? '' : (this.msg ?? fallback)
    if (!this.ok) throw Object.assign(new Refusal(words), { words })
    return this
  }

  /** Like `okOrToast`, and shows what the server says of a success. */
  tell(fallback = '操作失败'): boolean {
    if (this.ok && this.msg) G.toast(this.msg)
    return this.okOrToast(fallback)
  }

  /** The same with the code after the message, since alone that would tell the user nothing. */
  get coded(): Reply {
    const msg = this.msg && this.code !== undefined ? `${this.msg}(${this.code})` : undefined
    return new Reply({ ...this.body, msg }, this.askedAt)
  }

  /** `value` when the call worked and gave it; otherwise nothing, and the user is told. */
  orToast<T>(value: T | undefined, fallback?: string): T | undefined {
    if (!this.okOrToast(fallback)) return undefined
    // The message of an accepted reply tells of success.
    if (value === undefined) G.toast(fallback)
    return value
  }

  /** A reply that says nothing becomes a refusal with this message. */
  orRefusal(msg: string): Reply {
    return this.code === undefined && !this.msg ? new Reply({ ...this.body, code: 0, msg }) : this
  }

  /** `data` as a record. */
  one<M extends Model>(type: ModelClass<M>): M | undefined {
    return this._handOn(readOne(type, this.data))
  }

  /** `data`, or what it has under `key`, as a list of records; nothing when it is no list. */
  list<M extends Model>(type: ModelClass<M>, key?: string): M[] | undefined {
    return this._handOn(readList(type, key === undefined ? this.data : this.map?.[key]))
  }

  /**
   * `data` as the rows of a list; an accepted reply without data has none. A refusal without a list fails, with
   * the server's words: it must not pass for an empty list.
   */
  rows<M extends Model>(type: ModelClass<M>): M[] {
    return this.ok && this.data === undefined ? [] : this.require(this.list(type))
  }

  /** The same for a page of a list with more than its rows. */
  page<M extends Model>(type: ModelClass<M>): M {
    return this.ok && this.data === undefined ? new type() : this.require(this.one(type))
  }

  /** A refusal fails, with the server's words. */
  accepted(): Reply {
    return this.require(this.ok ? this : undefined)
  }

  /** Without the value the call fails, with the server's words. */
  require<T>(value: T | undefined): T {
    if (value === undefined) throw new Refusal(this.msg ?? '数据获取失败')
    return value
  }

  private _handOn<T>(records: T): T {
    return this.askedAt === undefined ? records : handOn(records, this.askedAt)
  }
}

export function readOne<M extends Model>(type: ModelClass<M>, json: unknown): M | undefined {
  if (json == null) return undefined
  try {
    return type.fromJson(json)
  } catch (error) {
    console.warn('Dropped a record that does not parse', error)
    return undefined
  }
}

/** One bad row costs that row, not the list. */
export function readList<M extends Model>(type: ModelClass<M>, json: unknown): M[] | undefined {
  return Array.isArray(json) ? json.flatMap((row) => readOne(type, row) ?? []) : undefined
}

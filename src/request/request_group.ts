import { type OwnThing, OwnThingEBModel } from '@/common/events'
import type { Json } from '@/platform/model'
import { type Route, rootNavigator, whenInView } from '@/platform/navigator'
import { UnsureError } from '@/platform/readable_error'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { changing } from './changes_settled'
import { type HttpClient, type RequestOptions, SESSION_ENDED } from './http_client'
import { Reply } from './reply'
import { settle } from './settle'

/** An id or a code of the server. They come from records, where any may be missing; null is sent then. */
export type Id = number | undefined
/** By name, since two ids are easily swapped. */
export type Ids<Name extends string> = Record<Name, Id>
/** The same for ids, dates and paging cursors that are texts. */
export type Text = string | undefined

/** The server spells a name now so, now so: these are sent in that spelling, the others as they are. */
export function spelled<Body extends object, Name extends string>(
  body: Body,
  ...names: (Lowercase<Name> extends Lowercase<keyof Body & string> ? Name : never)[]
): Json {
  const spelling = new Map(names.map((name) => [name.toLowerCase(), name]))
  return Object.fromEntries(
    Object.entries(body).map(([key, value]) => [spelling.get(key.toLowerCase()) ?? key, value]),
  )
}

export interface PasswordOptions {
  /** The remembered password, tried first. */
  password?: string
  /** The body key that carries it. */
  key?: string
  ask?: (page?: Route) => Promise<string | undefined>
  /** Whether the message of a code 401, such as that of a wrong password, is shown. */
  showToast?: boolean
  /** Nobody has asked for the call, so the user is neither told anything nor asked for a password. */
  inBackground?: boolean
  /** What sends it, in place of `post`. */
  send?: (endpoint: string, body: Json) => Promise<Reply>
}

export interface ProtectedReply {
  reply: Reply
  /** The password that was sent last. */
  password?: string
  /** The user left the password dialog, or the page before it could open. */
  cancelled: boolean
}

interface ChangeOptions extends RequestOptions {
  isDeleted?: boolean
  isRenamed?: boolean
}

/** Where users see whether a change has been stored. */
const PLACES: Record<OwnThing, string> = {
  team: '球队',
  match: '赛程',
  competition: '赛事',
  organization: '机构',
  stadium: '球场',
  player: '生涯',
  coach: '生涯',
  referee: '生涯',
  album: '相册',
  content: '我的发布',
  comment: '评论',
  gift: '我的钱包',
  wallet: '我的钱包',
}

/** What the server has refused to show. */
const _missing = new Set<string>()

/** What the user saw isn't so any longer: somebody else has decided. A session's end says nothing of that. */
const _isRefusal = ({ ok, code }: Reply) => !ok && code !== SESSION_ENDED

/** The base of the request classes. */
export abstract class RequestGroup {
  constructor(
    protected readonly client: HttpClient,
    /** The page that was in view when the call was made. */
    private readonly _page?: Route,
  ) {}

  protected get isPageGone(): boolean {
    return this._page !== undefined && !rootNavigator.routes.includes(this._page)
  }

  /** Fails with a `TransportError` when there is no usable reply. */
  protected post(endpoint: string, body?: unknown, options?: RequestOptions): Promise<Reply> {
    return this.client.post(endpoint, body, options)
  }

  /**
   * For what the user does to a thing of their own. Whatever has loaded it before loads again, also when no answer
   * comes, as it may have been done, and after a refusal.
   */
  protected change(
    kind: OwnThing,
    id: Id | Text,
    endpoint: string,
    body: unknown,
    { isDeleted = false, isRenamed = false, ...options }: ChangeOptions = {},
  ): Promise<Reply> {
    const sending = changing(kind, this.post(endpoint, body, { place: PLACES[kind], ...options }))
    return this.announce(sending, (isDone) =>
      OwnThingEBModel.of({ kind, id: id?.toString(), isDeleted: isDeleted && isDone, isRenamed }),
    )
  }

  /** The same for a reply with the record of a thing's page. It tells once, since the page itself may ask again then. */
  protected noteShown(kind: OwnThing, id: Id, reply: Reply): void {
    const key = `${kind} ${id}`
    const wasMissing = _missing.delete(key)
    if (!_isRefusal(reply)) return
    _missing.add(key)
    if (!wasMissing) G.eventBus.fire(OwnThingEBModel.of({ kind, id: id?.toString() }))
  }

  /** Fires the event once the server has answered, and when no answer comes; then whoever hears it needs a network. */
  protected async announce(sending: Promise<Reply>, event: (isDone: boolean) => object): Promise<Reply> {
    try {
      const reply = await sending
      if (reply.ok || _isRefusal(reply)) G.eventBus.fire(event(reply.ok))
      return reply
    } catch (error) {
      if (error instanceof UnsureError) NetStateTool.whenOnline(() => G.eventBus.fire(event(false)))
      throw error
    }
  }

  /** When no answer comes, `isDone` asks the server. What isn't done yet may still be. */
  protected settle(
    sending: Promise<Reply>,
    isDone: () => Promise<unknown>,
    accepted = Reply.done,
  ): Promise<Reply> {
    return settle(sending, async () => ((await isDone()) ? accepted : undefined))
  }

  /** Asks the user on that page for the access password and posts again for as long as the server demands one. */
  protected async postProtected(
    endpoint: string,
    body: Json,
    {
      password,
      key = 'AccessPassword',
      ask = G.showPwdDialog,
      inBackground = false,
      showToast = !inBackground,
      send = (...call) => this.post(...call),
    }: PasswordOptions = {},
  ): Promise<ProtectedReply> {
    for (;;) {
      const reply = await send(endpoint, { ...body, [key]: password ?? null })
      if (showToast && !this.isPageGone && reply.code === 401) G.toast(reply.msg)
      if (!G.isCodeNeedPwd(reply.code, reply.msg)) return { reply, password, cancelled: false }
      const typed = !inBackground && (await whenInView(this._page)) ? await ask(this._page) : undefined
      if (typed === undefined) return { reply, password, cancelled: true }
      password = typed
    }
  }
}

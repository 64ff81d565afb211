import { FavoriteEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { keyOfThing, type RelationNews, type Thing } from '@/common/thing'
import { nextMoment } from '@/platform/moment'
import { ChangeNotifier, Provider } from '@/platform/notifier'
import { G } from '@/utils/g'
import { UserModelNoti } from './user_model_noti'

/** Replaced by another object when it changes. */
export interface Relation {
  /** Whether the viewer follows, has collected or likes the thing. */
  readonly is?: boolean
  readonly count?: number
  /** The server may have it otherwise. */
  readonly inDoubt?: boolean
}

function _recount(count: number | undefined, was: boolean, is: boolean): number | undefined {
  return count === undefined ? undefined : Math.max(0, count + Number(is) - Number(was))
}

/** What the viewer has to do with things, for every screen. Replies fill it, see `RelationNews`. */
export class Relations extends ChangeNotifier {
  private readonly _known = new Map<string, { relation: Relation; at: number }>()
  private readonly _users = Provider.of(UserModelNoti)
  private _unknown: Relation = {}

  constructor() {
    super()
    this._users.identity.addListener(() => this.clear())
  }

  get(thing: Thing): Relation {
    return this._known.get(keyOfThing(thing) ?? '')?.relation ?? this._unknown
  }

  /** Whether `get` tells what the server would, and has been told so by an answer to a question since that moment. */
  knows(thing: Thing, since = 0): boolean {
    const { is, inDoubt } = this.get(thing)
    const { at = 0 } = this._known.get(keyOfThing(thing) ?? '') ?? {}
    return is !== undefined && !inDoubt && at >= since
  }

  /** A reply that was asked for before a tap, or by another user, says nothing new. */
  learn(news: RelationNews[], askedAt = nextMoment()): void {
    if (askedAt < this._users.since) return
    let hasChanged = false
    for (const { is: told, count, ...thing } of news) {
      const key = keyOfThing(thing)
      if (!key || (told ?? count) == null || askedAt < (this._known.get(key)?.at ?? 0)) continue
      const old = this.get(thing)
      const is = told == null ? old.is : Boolean(told)
      // A row of a list may know less than the page.
      const counted = count ?? _recount(old.count, Boolean(old.is ?? is), Boolean(is))
      const inDoubt = told == null ? old.inDoubt : undefined
      hasChanged = this._put(key, { is, count: counted, inDoubt }, askedAt) || hasChanged
      // Nobody has heard of the tap that left it in doubt.
      if (old.inDoubt && is !== old.is) this._announce(thing, old.is, is)
    }
    if (hasChanged) this.notifyListeners()
  }

  /** The server has agreed to what it was asked at that moment. */
  change(thing: Thing, is: boolean, askedAt = nextMoment()): void {
    const key = keyOfThing(thing)
    const { is: was = false, count } = this.get(thing)
    if (!key || askedAt < this._users.since) return
    if (this._put(key, { is, count: _recount(count, was, is) }, nextMoment())) this.notifyListeners()
    this._announce(thing, was, is)
  }

  /** The server has taken one more comment on the post. `commentCount` is for when no reply has told. */
  countComment({ contentID: id, commentCount }: { contentID?: string; commentCount?: number }): void {
    const thing = { type: 'comments', id } as const
    const { count = commentCount } = this.get(thing)
    if (count !== undefined) this.learn([{ ...thing, count: count + 1 }])
  }

  /** The server has been told to change it, and nobody knows what came of that. Whoever shows it asks. */
  doubt(thing: Thing): void {
    const key = keyOfThing(thing)
    const { is, count } = this.get(thing)
    if (key && is !== undefined && this._put(key, { is, count, inDoubt: true }, nextMoment()))
      this.notifyListeners()
  }

  /** For another user, who takes over nothing but the counts. */
  clear(): void {
    this._unknown = {}
    for (const [key, { relation }] of this._known) {
      if (relation.count === undefined) this._known.delete(key)
      else this._known.set(key, { relation: { count: relation.count }, at: this._users.since })
    }
    this.notifyListeners()
  }

  /** For the lists of what the user follows, and the user's own count. */
  private _announce({ type, id, sportType }: Thing, was = false, is = false): void {
    if (typeof type === 'string') return
    const { user } = this._users
    if (user && type === FavType.user && is !== was)
      this._users.user = Object.assign(user, { followManSum: _recount(user.followManSum ?? 0, was, is) })
    G.eventBus.fire(FavoriteEBModel.of({ type, id: id?.toString(), sportType, isFavorite: is }))
  }

  private _put(key: string, relation: Relation, at: number): boolean {
    const old = this._known.get(key)?.relation
    const isSame =
      old?.is === relation.is && old?.count === relation.count && old?.inDoubt === relation.inDoubt
    this._known.set(key, { relation: isSame && old ? old : relation, at })
    return !isSame
  }
}

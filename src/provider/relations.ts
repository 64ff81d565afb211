import { keyOfThing, type RelationNews, type Thing } from '@/common/thing'
import { nextMoment } from '@/platform/moment'
import { ChangeNotifier, Provider } from '@/platform/notifier'
import { UserModelNoti } from './user_model_noti'

/** Replaced by another object when it changes. */
export interface Relation {
  /** Whether the viewer follows, has collected or likes the thing. */
  readonly is?: boolean
  readonly count?: number
}

/** What the viewer has to do with things, for every screen. Replies fill it, see `RelationNews`. */
export class Relations extends ChangeNotifier {
  private readonly _known = new Map<string, { relation: Relation; at: number }>()
  private _userSince = 0
  private _unknown: Relation = {}

  constructor() {
    super()
    Provider.of(UserModelNoti).identity.addListener(() => this.clear())
  }

  get(thing: Thing): Relation {
    return this._known.get(keyOfThing(thing) ?? '')?.relation ?? this._unknown
  }

  /** A reply that was asked for before a tap, or by another user, says nothing new. */
  learn(news: RelationNews[], askedAt = nextMoment()): void {
    if (askedAt < this._userSince) return
    let hasChanged = false
    for (const { is, count, ...thing } of news) {
      const key = keyOfThing(thing)
      const old = this._known.get(key ?? '')
      if (!key || (is ?? count) == null || askedAt < (old?.at ?? 0)) continue
      const relation = {
        is: is == null ? old?.relation.is : Boolean(is),
        count: count ?? old?.relation.count,
      }
      hasChanged = this._put(key, relation, askedAt) || hasChanged
    }
    if (hasChanged) this.notifyListeners()
  }

  /** The server has agreed to what it was asked at that moment. Answers whether that was a change. */
  change(thing: Thing, is: boolean, askedAt = nextMoment()): boolean {
    const key = keyOfThing(thing)
    const { is: was = false, count } = this.get(thing)
    if (!key || askedAt < this._userSince) return false
    const newCount = count === undefined ? undefined : Math.max(0, count + Number(is) - Number(was))
    if (this._put(key, { is, count: newCount }, nextMoment())) this.notifyListeners()
    return is !== was
  }

  /** For another user, who takes over nothing but the counts. */
  clear(): void {
    this._userSince = nextMoment()
    this._unknown = {}
    for (const [key, { relation }] of this._known) {
      if (relation.count === undefined) this._known.delete(key)
      else this._known.set(key, { relation: { count: relation.count }, at: this._userSince })
    }
    this.notifyListeners()
  }

  private _put(key: string, relation: Relation, at: number): boolean {
    const old = this._known.get(key)
    const isSame = old && old.relation.is === relation.is && old.relation.count === relation.count
    this._known.set(key, { relation: isSame ? old.relation : relation, at })
    return !isSame
  }
}

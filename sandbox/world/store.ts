import { Refusal } from '../core/call.ts'
import { type IdKind, idCounter } from './ids.ts'

/** The things of one kind, by id and in the order in which they were added. */
abstract class Store<T extends { id: number }> {
  private readonly _byId = new Map<number, T>()
  private readonly _past = new Set<T>()
  private readonly _missing: string
  protected readonly _nextId: () => number

  /** `missing` is what a caller is told who names a thing that isn't there. */
  constructor(kind: IdKind, missing: string) {
    this._nextId = idCounter(kind)
    this._missing = missing
  }

  get all(): T[] {
    return this.withPast.filter((thing) => !this._past.has(thing))
  }

  get withPast(): T[] {
    return [...this._byId.values()]
  }

  /** From now on only its id and people's careers lead to it, and no other list. */
  retire(thing: T): T {
    this._past.add(thing)
    return thing
  }

  remove(thing: T): void {
    this._byId.delete(thing.id)
  }

  byId(id: number | undefined): T | undefined {
    return id === undefined ? undefined : this._byId.get(id)
  }

  protected _keep(thing: T): T {
    this._byId.set(thing.id, thing)
    return thing
  }

  protected _orRefuse(thing: T | undefined): T {
    if (!thing) throw new Refusal(this._missing)
    return thing
  }
}

/** For kinds that clients name by id alone. */
export class IdStore<T extends { id: number }> extends Store<T> {
  require(id: number | undefined): T {
    return this._orRefuse(this.byId(id))
  }
}

/** For kinds that clients name by id and sport together. */
export class SportStore<T extends { id: number; sportType: number }> extends Store<T> {
  find(id: number | undefined, sportType: number | undefined): T | undefined {
    const thing = this.byId(id)
    return thing?.sportType === sportType ? thing : undefined
  }

  require(id: number | undefined, sportType: number | undefined): T {
    return this._orRefuse(this.find(id, sportType))
  }
}

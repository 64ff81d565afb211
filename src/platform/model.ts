import { getInt, parseBool, parseInteger, parseStr, parseToDouble, tryParseInteger } from './loose'

export type Json = Record<string, unknown>

export function isJson(value: unknown): value is Json {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

interface FieldOptions {
  key?: string
  writeKey?: string
  write?: 'never' | 'whenSet'
  encode?: (value: never) => unknown
  local?: boolean
}

/** How one field of a record is read from JSON and written back. */
export class Field<T> {
  constructor(
    readonly read: (value: unknown, json: Json) => T,
    readonly options: FieldOptions = {},
  ) {}

  /** The JSON key, where it is not the field's name. */
  key(key: string, writeKey = key): Field<T> {
    return new Field(this.read, { ...this.options, key, writeKey })
  }

  /** The value when nothing was read. Lists and records need a function, so that they aren't shared. */
  or<D extends string | number | boolean>(fallback: D): Field<NonNullable<T> | D>
  or(fallback: () => NonNullable<T>): Field<NonNullable<T>>
  or(fallback: unknown): Field<unknown> {
    const make = typeof fallback === 'function' ? fallback : () => fallback
    return new Field((value, json) => this.read(value, json) ?? make(), this.options)
  }

  /** Without it the record fails. */
  required(): Field<NonNullable<T>> {
    return this.or(() => {
      throw new TypeError('missing')
    })
  }

  /** Read, but left out of `toJson`. */
  readOnly(): Field<T> {
    return new Field(this.read, { ...this.options, write: 'never' })
  }

  /** Left out of `toJson` while empty, instead of being written as null. */
  omitEmpty(): Field<T> {
    return new Field(this.read, { ...this.options, write: 'whenSet' })
  }

  writtenAs(encode: (value: T) => unknown): Field<T> {
    return new Field(this.read, { ...this.options, encode })
  }
}

function _strict<T>(kind: string, fits: (value: unknown) => boolean): Field<T | undefined> {
  return new Field((value) => {
    if (value == null) return undefined
    if (!fits(value)) throw new TypeError(`expected ${kind}`)
    return value as T
  })
}

// Strict readers: absent and null give an empty field, another type fails the record.
export const int = _strict<number>('an integer', Number.isInteger)
export const real = _strict<number>('a number', (value) => typeof value === 'number')
export const text = _strict<string>('a text', (value) => typeof value === 'string')
export const blankText = text.or('')
export const bool = _strict<boolean>('a boolean', (value) => typeof value === 'boolean')
/** Any number, its fraction cut off. */
export const cutInt = new Field((value, json) => parseInteger(real.read(value, json)))
export const map = _strict<Json>('an object', isJson)
/** A list whose items stay as they came, nulls and their places included. */
export const rawList = _strict<unknown[]>('a list', Array.isArray)

// Loose readers: numbers, texts and booleans are converted.
export const flag = new Field(parseBool)
export const trueOrOne = new Field((value) => value === true || value === 1)
export const count = new Field(getInt)
export const looseInt = new Field(parseInteger)
/** Like `looseInt` for numbers and their texts, but nothing makes it fail. */
export const tryInt = new Field(tryParseInteger)
export const looseReal = new Field(parseToDouble)
export const looseText = new Field(parseStr)
export const raw = new Field<unknown>((value) => value ?? undefined)

/** A field that JSON neither fills nor receives. */
export const local = new Field(() => undefined as never, { local: true, write: 'never' })

/** A field with a rule of its own, which may look at the whole object. */
export function custom<T>(read: (value: unknown, json: Json) => T): Field<T> {
  return new Field(read)
}

/** The class comes through a function because records contain each other. */
export function record<M extends Model>(type: () => ModelClass<M>): Field<M | undefined> {
  return new Field((value) => (value == null ? undefined : type().fromJson(value)))
}

/** Nulls, and items that read as empty, are dropped. */
export function list<T>(item: Field<T>): Field<NonNullable<T>[] | undefined> {
  return new Field((value, json) => {
    if (value == null) return undefined
    if (!Array.isArray(value)) throw new TypeError('expected a list')
    return value
      .map((each) => (each == null ? undefined : item.read(each, json)))
      .filter((each) => each != null)
  })
}

export function records<M extends Model>(type: () => ModelClass<M>): Field<M[] | undefined> {
  return list(record(type))
}

type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false

/** The data fields of a class: neither its methods nor its getters. */
type DataKey<M> = {
  [K in keyof M]-?: M[K] extends (...args: never[]) => unknown
    ? never
    : Same<Pick<M, K>, { -readonly [P in K]: M[P] }> extends true
      ? K
      : never
}[keyof M]

/** A record's table. It must name every field, with a reader of the field's type. */
export type Fields<M> = { [K in Exclude<DataKey<M>, keyof Model>]: Field<M[K]> }

/** A record's `static checks`: keys that aren't kept, though a wrong value still fails the record. */
export type Checks = Record<string, Field<unknown>>

export type ModelClass<M extends Model = Model> = (new () => M) & Pick<typeof Model, 'fromJson'>

/** A plain class that is built from named values: `TeamModel.of({ teamID: 1 })`. */
export abstract class Struct {
  /** For the type check only: fields are mostly optional, so without it any record would pass for any other. */
  _fieldNames?(): Record<keyof this, true>

  static of<S extends Struct>(this: new () => S, values: Partial<NoInfer<S>> = {}): S {
    return Object.assign(new this(), values)
  }
}

type Column = FieldOptions & { name?: string; key: string; read: Field<unknown>['read'] }
const _columns = new WeakMap<object, Column[]>()

function _columnsOf(type: object): Column[] {
  let columns = _columns.get(type)
  if (!columns) {
    const { fields, checks = {} } = type as { fields: Record<string, Field<unknown>>; checks?: Checks }
    columns = Object.entries(fields).map(([name, { read, options }]) => ({
      name,
      key: name,
      read,
      ...options,
    }))
    for (const [key, { read }] of Object.entries(checks)) columns.push({ key, read })
    _columns.set(type, columns)
    _keepShape(type as new () => object, columns)
  }
  return columns
}

const _shapes: object[] = []

/**
 * V8 turns an object that is given many fields by computed name into a hash table, several times its
 * size, unless it knows a living object that was given the same fields by definition.
 */
function _keepShape(type: new () => object, columns: Column[]): void {
  const shape = new type()
  for (const { name, local } of columns) {
    if (!name || local || name in shape) continue
    Object.defineProperty(shape, name, { writable: true, enumerable: true, configurable: true })
  }
  _shapes.push(shape)
}

function _encode(value: unknown): unknown {
  if (value instanceof Model) return value.toJson()
  return Array.isArray(value) ? value.map(_encode) : (value ?? null)
}

/** A record. A subclass declares its fields and a static `fields: Fields<Itself>`. */
export abstract class Model extends Struct {
  /** The moment (`nextMoment`) that it tells of, where that matters. What was stored has none. */
  asOf?: number

  /** Null reads like an empty object. Throws where a strict field has another type. */
  static fromJson<M extends Model>(this: new () => M, source: unknown): M {
    const json = source ?? {}
    if (!isJson(json)) throw new TypeError('expected an object')
    const model = new this()
    for (const { name, key, read, local } of _columnsOf(this)) {
      if (local) continue
      try {
        const value = read(json[key], json)
        if (name) (model as unknown as Json)[name] = value
      } catch (cause) {
        throw new TypeError(`${key}: ${(cause as Error).message}`, { cause })
      }
    }
    model.afterRead?.(json)
    return model
  }

  /** For what follows from several fields. */
  protected afterRead?(json: Json): void

  toJson(): Json {
    const json: Json = {}
    for (const { name, key, writeKey, write, encode } of _columnsOf(this.constructor)) {
      if (!name) continue
      const value = (this as unknown as Json)[name]
      if (write === 'never' || (write === 'whenSet' && value == null)) continue
      json[writeKey ?? key] = _encode(encode ? encode(value as never) : value)
    }
    return json
  }

  /** Lets `JSON.stringify` write the server's keys. */
  toJSON(): Json {
    return this.toJson()
  }

  /** A shallow copy. */
  clone(): this {
    return Object.assign(new (this.constructor as new () => this)(), this)
  }
}

const _isPlain = (value: unknown): value is Json =>
  isJson(value) && Object.getPrototypeOf(value) === Object.prototype

/** Visits every record of what was read, also those inside others. */
export function eachRecord(value: unknown, visit: (record: Model) => void): void {
  if (Array.isArray(value)) {
    for (const item of value) eachRecord(item, visit)
  } else if (value instanceof Model || _isPlain(value)) {
    if (value instanceof Model) visit(value)
    for (const field of Object.values(value)) if (typeof field === 'object') eachRecord(field, visit)
  }
}

export function someRecord(value: unknown, test: (record: Model) => boolean): boolean {
  let isFound = false
  eachRecord(value, (record) => {
    isFound ||= test(record)
  })
  return isFound
}

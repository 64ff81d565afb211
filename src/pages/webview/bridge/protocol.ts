// What crosses between a framed page and the app. The other end is src/assets/korvel_bridge.js.
import { isJson, type Json } from '@/platform/model'

/**
 * The korvel field tells the kinds apart, and each carries only the fields listed with it.
 */
export type PageMessage =
  | { korvel: 'address' | 'link'; url: string }
  | { korvel: 'message'; channel: string; text: string }
  | { korvel: 'result'; id: number; text: string }

export type AppMessage = { korvel: 'hello' } | { korvel: 'call'; name: string; args: unknown[]; id?: number }

/**
 * Builds a new object from checked fields and ignores the rest. A result whose id is '3' instead
 * of 3 gives undefined, as does a message without a text.
 */
export function readPageMessage(data: unknown): PageMessage | undefined {
  if (!isJson(data)) return undefined
  const { korvel, url, channel, text, id } = data
  if ((korvel === 'address' || korvel === 'link') && typeof url === 'string') return { korvel, url }
  if (typeof text !== 'string') return undefined
  if (korvel === 'message' && typeof channel === 'string') return { korvel, channel, text }
  return korvel === 'result' && typeof id === 'number' ? { korvel, id, text } : undefined
}

export function isFunctionName(name: unknown): name is string {
  // Allows dotted names such as 'app.onData' but not '', 'f()' or 'a[0]', so a name can't carry
  // code.
  return typeof name === 'string' && /^[A-Za-z_$][\w$]*(\.[A-Za-z_$][\w$]*)*$/.test(name)
}

/**
 * A type of its own lets runChannel drop bad input quietly and still warn about other errors.
 */
export class MalformedMessage extends Error {}

interface Kinds {
  text: string
  int: number
  object: Json
}

const IS_KIND: Record<keyof Kinds, (value: unknown) => boolean> = {
  text: (value) => typeof value === 'string',
  int: Number.isInteger,
  object: isJson,
}

export function parseMessage(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    throw new MalformedMessage('not JSON')
  }
}

/** A channel's JSON object. Each named field may be missing, but not of another kind. */
export function readFields<Shape extends Record<string, keyof Kinds>>(text: string, shape?: Shape) {
  const json = parseMessage(text)
  if (!isJson(json)) throw new MalformedMessage('not an object')
  for (const [name, kind] of Object.entries(shape ?? {})) {
    // Makes null count as missing, since defaults in destructuring apply to undefined alone.
    // Fields outside the shape keep their null.
    json[name] ??= undefined
    if (json[name] !== undefined && !IS_KIND[kind](json[name])) throw new MalformedMessage(name)
  }
  // The cast holds for the named fields because the loop has checked them; others remain plain
  // JSON.
  return json as Json & { [Name in keyof Shape]?: Kinds[Shape[Name]] }
}

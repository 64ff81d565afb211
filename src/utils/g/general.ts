/*
 * Holds the event bus that the app's parts share, a timer promise and small tests for missing or
 * empty values.
 */
import { EventBus } from '@/platform/event_bus'

export const eventBus = new EventBus()

export function sleep(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms))
}

/**
 * Narrows the type: after a false answer the compiler knows `text` as a string, which `isNotNull`
 * doesn't offer.
 */
export function isNull(text: string | undefined): text is '' | undefined {
  return !text
}

export function isNotNull(text: string | undefined): boolean {
  return !isNull(text)
}

export function listEmpty(list: readonly unknown[] | undefined): boolean {
  return !list?.length
}

export function listNotEmpty(list: readonly unknown[] | undefined): boolean {
  return !listEmpty(list)
}

/** Nothing, an empty text, list or set. A map is never empty. */
export function isEmpty(value: unknown): boolean {
  if (value instanceof Set) return value.size === 0
  return value == null || value === '' || (Array.isArray(value) && value.length === 0)
}

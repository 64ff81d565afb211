import { afterAll, beforeEach } from 'vitest'
import { toastOverlay } from '@/platform/overlay'

const stored = new Map<string, string>()

globalThis.localStorage ??= {
  getItem: (key: string) => stored.get(key) ?? null,
  setItem: (key: string, value: string) => void stored.set(key, value),
  removeItem: (key: string) => void stored.delete(key),
  clear: () => stored.clear(),
} as Storage

beforeEach(() => {
  localStorage.clear()
  toastOverlay.cancel()
})

/** Work that outlives its test may still log. A line on its way while the worker ends fails the whole run. */
afterAll(() => {
  for (const level of ['debug', 'info', 'log', 'warn', 'error'] as const) console[level] = () => {}
})

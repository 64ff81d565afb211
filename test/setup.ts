import { beforeEach } from 'vitest'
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

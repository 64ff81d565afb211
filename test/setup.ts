/*
 * Gives the tests an in-memory localStorage where the runtime has none, lets Vitest's waiting
 * helpers take 20 seconds, and clears storage and toasts before each test.
 */
import { beforeEach, vi } from 'vitest'
import { toastOverlay } from '@/platform/overlay'

const stored = new Map<string, string>()

globalThis.localStorage ??= {
  getItem: (key: string) => stored.get(key) ?? null,
  setItem: (key: string, value: string) => void stored.set(key, value),
  removeItem: (key: string) => void stored.delete(key),
  clear: () => stored.clear(),
} as Storage

// As patient as `expect.poll` (`vitest.config.ts`). By themselves they give up after a second.
const { waitFor, waitUntil } = vi
/**
 * A caller's own options replace this whole object, so passing only an interval loses the 20
 * seconds.
 */
const PATIENCE = { timeout: 20_000 }
vi.waitFor = (check, options = PATIENCE) => waitFor(check, options)
vi.waitUntil = (check, options = PATIENCE) => waitUntil(check, options)

beforeEach(() => {
  localStorage.clear()
  toastOverlay.cancel()
})

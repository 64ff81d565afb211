import { watchBackground } from './app_lifecycle'
import { toastOverlay } from './overlay'

/** What storage refused stays here, so the run goes on with it. Null marks a removed key. */
const _unsaved = new Map<string, string | null>()
let _warned = false
/** What `setJsonSoon` has still to write. */
const _due = new Map<string, unknown>()
const SOON_MS = 5000

function _writeDue(key: string): void {
  if (_due.has(key)) _write(key, JSON.stringify(_due.get(key) ?? null))
}

/** The app may not come back from the background. */
function _writeSoon(): void {
  const write = () => {
    stopWatching()
    clearTimeout(timer)
    for (const key of [..._due.keys()]) _writeDue(key)
  }
  const stopWatching = watchBackground(write)
  const timer = setTimeout(write, SOON_MS)
}

function _read(key: string): string | undefined {
  _writeDue(key)
  if (_unsaved.has(key)) return _unsaved.get(key) ?? undefined
  try {
    return localStorage.getItem(key) ?? undefined
  } catch {
    return undefined
  }
}

function _write(key: string, value: string | null): boolean {
  _due.delete(key)
  try {
    if (value === null) localStorage.removeItem(key)
    else localStorage.setItem(key, value)
    _unsaved.delete(key)
    return true
  } catch {
    _unsaved.set(key, value)
    if (!_warned) toastOverlay.show('存储空间不足或不可用，本次的更改不会被保存')
    _warned = true
    return false
  }
}

function _readJson(key: string): unknown {
  try {
    return JSON.parse(_read(key) ?? 'null') ?? undefined
  } catch {
    return undefined
  }
}

/**
 * Tells what another tab of the browser has saved. This tab may have written meanwhile, and would read that.
 * Answers the function that ends it.
 */
function _watch(key: string, listener: (saved: string | null) => void): () => void {
  const onStorage = (event: StorageEvent) => {
    // Without a key the whole storage was cleared.
    if (event.key === key || event.key === null) listener(event.newValue)
  }
  globalThis.addEventListener?.('storage', onStorage)
  return () => globalThis.removeEventListener?.('storage', onStorage)
}

/** Small values that outlive the run. Nothing here throws; a write answers whether it was stored. */
export const preferences = {
  getString: _read,
  setString: (key: string, value: string): boolean => _write(key, value),
  remove: (key: string): boolean => _write(key, null),
  watch: _watch,

  /** Empty for a text that doesn't parse. */
  getJson: _readJson,
  /** For records, lists, numbers and booleans. */
  setJson: (key: string, value: unknown): boolean => _write(key, JSON.stringify(value ?? null)),

  /** For large copies of what can be fetched again. Writing them at once would hold up the screen they came for. */
  setJsonSoon(key: string, value: unknown): void {
    if (_due.size === 0) _writeSoon()
    _due.set(key, value)
  },

  getBool(key: string): boolean | undefined {
    const value = _readJson(key)
    return typeof value === 'boolean' ? value : undefined
  },

  getInt(key: string): number | undefined {
    const value = _readJson(key)
    return typeof value === 'number' ? value : undefined
  },

  /** Reads saved JSON through `read`. A value that doesn't parse is removed. */
  getParsed<T>(key: string, read: (json: unknown) => T): T | undefined {
    const saved = _read(key)
    if (!saved) return undefined
    try {
      return read(JSON.parse(saved))
    } catch (error) {
      console.warn(`Dropped the unreadable preference ${key}`, error)
      _write(key, null)
      return undefined
    }
  },
}

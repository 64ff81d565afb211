/*
 * Stores the searched texts as one JSON list in the preferences, rewritten on each change.
 */
import { preferences } from '@/platform/preferences'

const KEY = 'search_history'
const MOST = 10

/** What the user has searched for, newest first. */
export const searchHistory = {
  read(): string[] {
    const saved = preferences.getJson(KEY)
    // A single entry that is not a string discards the whole list, so callers can rely on strings.
    return Array.isArray(saved) && saved.every((text) => typeof text === 'string') ? saved : []
  },

  add(text: string): void {
    const others = searchHistory.read().filter((old) => old !== text)
    preferences.setJson(KEY, [text, ...others].slice(0, MOST))
  },

  clear(): void {
    preferences.setJson(KEY, [])
  },
}

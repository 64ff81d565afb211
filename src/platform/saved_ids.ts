import type { Json } from './model'

/** What the app saved without a record. Releases of 2026 wrote `matchId` there. */
export function respellIDs<Saved>(saved: Json): Saved {
  const entries = Object.entries(saved).map(([name, value]) => [name.replace(/Id$/, 'ID'), value])
  return Object.fromEntries(entries)
}

import { useState } from 'react'

/** The rows that the user has unfolded, by id, since a list also loads again by itself. A pull folds them. */
export function useUnfolded() {
  const [ids, setIDs] = useState<readonly unknown[]>([])
  return {
    has: (id: unknown) => ids.includes(id),
    toggle: (id: unknown) =>
      setIDs((old) => (old.includes(id) ? old.filter((one) => one !== id) : [...old, id])),
    onPull: () => ids.length > 0 && setIDs([]),
  }
}

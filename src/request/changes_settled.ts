const _changes = new Set<Promise<unknown>>()

/** Remembers, while it is on its way, what changes something. */
export function changing<T>(sending: Promise<T>): Promise<T> {
  _changes.add(sending)
  const forget = () => _changes.delete(sending)
  sending.then(forget, forget)
  return sending
}

/** For what a form begins with: loaded earlier, it would undo the change as it is saved. */
export async function changesSettled(): Promise<void> {
  await Promise.allSettled(_changes)
}

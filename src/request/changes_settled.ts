import type { OwnThing } from '@/common/events'

type Kind = OwnThing | 'profile'

const _changes = new Map<Promise<unknown>, Kind>()

/** Remembers, while it is on its way, what changes such a thing. */
export function changing<T>(kind: Kind, sending: Promise<T>): Promise<T> {
  _changes.set(sending, kind)
  const forget = () => _changes.delete(sending)
  sending.then(forget, forget)
  return sending
}

/** For what a form of that kind begins with: loaded earlier, it would undo the change as it is saved. */
export async function changesSettled(kind: Kind): Promise<void> {
  await Promise.allSettled([..._changes].flatMap(([sending, changed]) => (changed === kind ? sending : [])))
}

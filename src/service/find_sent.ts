// What came of a request whose answer was lost.
import { TimeTool } from '@/utils/text/time_tool'

const ARRIVAL_MS = 60_000

/** Whether a request without an answer, which went out so long ago, may still be carried out. */
export function mayArrive(age: number, arrivesWithin = ARRIVAL_MS): boolean {
  return age < arrivesWithin
}

interface Page<T> {
  items?: readonly T[]
  hasMore?: boolean
}

type Request<T> = (page: number) => Promise<T[] | Page<T> | undefined>

/** Reading on would take longer than asking the user. */
const MOST_PAGES = 10

/** The pages of a list. Fails when it can't be read to its end. */
export async function* pagesOf<T>(request: Request<T>): AsyncGenerator<readonly T[]> {
  for (let page = 1; page <= MOST_PAGES; page++) {
    const reply = await request(page)
    const { items, hasMore = true }: Page<T> = Array.isArray(reply) ? { items: reply } : (reply ?? {})
    if (!items) break
    yield items
    if (!hasMore || items.length === 0) return
  }
  throw new Error('no end of the list')
}

/** The record in the list that has all these values. Fails when one has only some: it may be it too. */
export async function findAlike<T>(request: Request<T>, values: Partial<T>): Promise<T | undefined> {
  const keys = Object.keys(values) as (keyof T)[]
  const isAlike = (record: T) => (key: keyof T) => record[key] === values[key] && values[key] !== undefined
  let mayBeThere = false
  for await (const records of pagesOf(request)) {
    const found = records.find((record) => keys.every(isAlike(record)))
    if (found) return found
    mayBeThere ||= records.some((record) => keys.some(isAlike(record)))
  }
  if (mayBeThere) throw new Error('there is a similar one')
  return undefined
}

/** The record that is it, among those made since then. Fails when the list, newest first, doesn't reach back so far. */
export function findSince<T>(
  list: readonly T[] | undefined,
  since: number,
  timeOf: (record: T) => string | undefined,
  isIt: (record: T) => unknown,
): T | undefined {
  const recent = list?.filter((record) => TimeTool.isSince(timeOf(record), since))
  const found = recent?.find(isIt)
  if (!found && (!list || (list.length > 0 && recent?.length === list.length)))
    throw new Error('the list is too short')
  return found
}

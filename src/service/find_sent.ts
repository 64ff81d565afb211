// For the `find` of `sendOnce`.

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

/** The record in the list that has all these values. One with only some may be it too, so that isn't nothing. */
export async function findAlike<T>(request: Request<T>, values: Partial<T>): Promise<T | false | null> {
  const keys = Object.keys(values) as (keyof T)[]
  const isAlike = (record: T) => (key: keyof T) => record[key] === values[key] && values[key] !== undefined
  let mayBeThere = false
  for await (const records of pagesOf(request)) {
    const found = records.find((record) => keys.every(isAlike(record)))
    if (found) return found
    mayBeThere ||= records.some((record) => keys.some(isAlike(record)))
  }
  return mayBeThere ? null : false
}

const PAGE_SIZE = 20

/** The rows of a page, counted from 1: `pageByNumber(fans, call.int('Page'))`. */
export function pageByNumber<T>(rows: readonly T[], page = 1, size = PAGE_SIZE): T[] {
  const start = (Math.max(page, 1) - 1) * size
  return rows.slice(start, start + size)
}

/**
 * The rows below a cursor, which is that of the last row a client has; without one, the first page.
 * `rows` go from the highest cursor down. Rows that share a cursor stay on one page, or some would be skipped.
 */
export function pageByCursor<T, Cursor extends string | number>(
  rows: readonly T[],
  cursor: Cursor | undefined,
  cursorOf: (row: T) => Cursor,
  size = PAGE_SIZE,
): T[] {
  const rest = cursor === undefined || cursor === '' ? rows : rows.filter((row) => cursorOf(row) < cursor)
  const last = rest.at(size - 1)
  return rest.filter((row) => last === undefined || cursorOf(row) >= cursorOf(last))
}

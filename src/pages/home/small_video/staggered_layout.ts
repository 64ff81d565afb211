export interface Cell<T> {
  item: T
  index: number
  column: number
  top: number
  bottom: number
}

/** Puts each item at the end of the shorter of two columns. */
export class StaggeredLayout<T extends object> {
  /** An item that has been drawn keeps its column, whatever grows above it later. */
  private readonly _drawn = new WeakMap<T, { height: number; column: number }>()

  /** Answers whether that is news. */
  measured({ item, column }: Cell<T>, height: number): boolean {
    if (Math.abs(height - (this._drawn.get(item)?.height ?? 0)) < 0.5) return false
    this._drawn.set(item, { height, column })
    return true
  }

  place(items: readonly T[], estimate: (item: T) => number): { cells: Cell<T>[]; height: number } {
    const ends = [0, 0]
    const cells = items.map((item, index) => {
      const drawn = this._drawn.get(item)
      const column = drawn?.column ?? (ends[1] < ends[0] ? 1 : 0)
      const top = ends[column]
      ends[column] += drawn?.height ?? estimate(item)
      return { item, index, column, top, bottom: ends[column] }
    })
    return { cells, height: Math.max(...ends) }
  }
}

/** Counts who needs each thing, so that only the last to leave lets it go. */
export class Sharers {
  private readonly _counts = new Map<string, number>()

  keys(): Iterable<string> {
    return this._counts.keys()
  }

  join(key: string): void {
    this._counts.set(key, (this._counts.get(key) ?? 0) + 1)
  }

  /** Answers whether nobody else needs it. */
  leave(key: string): boolean {
    const others = (this._counts.get(key) ?? 1) - 1
    if (others > 0) this._counts.set(key, others)
    else this._counts.delete(key)
    return others === 0
  }
}

/** A small seeded generator: the same seed gives the same world. */
export class Random {
  private _state = 2166136261

  /**
   * The seed is read as text, so 1 and "1" start the same sequence.
   */
  constructor(seed: string | number) {
    for (const char of String(seed)) this._state = Math.imul(this._state ^ char.charCodeAt(0), 16777619)
  }

  next(): number {
    this._state = (this._state + 0x6d2b79f5) | 0
    let mixed = Math.imul(this._state ^ (this._state >>> 15), this._state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    // The unsigned shift keeps the result at 0 or above, and the division keeps it below 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }

  /** Both ends included. */
  int(least: number, most: number): number {
    return least + Math.floor(this.next() * (most - least + 1))
  }

  chance(probability: number): boolean {
    return this.next() < probability
  }

  /**
   * An empty list gives undefined, because int(0, -1) is 0.
   */
  pick<T>(items: ArrayLike<T>): T {
    return items[this.int(0, items.length - 1)]
  }
}

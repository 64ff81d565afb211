const _locks = () => globalThis.navigator?.locks as LockManager | undefined

/** Work that only one tab of the browser may do. Insecure pages have no such locks, and work as if they were alone. */
export const tabLocks = {
  /** Waits for its turn, or fails at once when another tab is at it. */
  run<T>(name: string, work: () => Promise<T>, { waits = true } = {}): Promise<T> {
    const locks = _locks()
    if (!locks) return work()
    return locks.request(name, { ifAvailable: !waits }, (lock) => {
      if (!lock) throw new Error(`Another tab is at ${name}`)
      return work()
    })
  },

  async isTaken(name: string): Promise<boolean> {
    const { held = [] } = (await _locks()?.query()) ?? {}
    return held.some((lock) => lock.name === name)
  },
}

/*
 * Plays several tabs in one process: each is a `SharedDatabase` with an engine of its own, but all
 * engines write to the one `file`. Messages go over real channels, while locks and visibility are
 * faked so that a test can take them away. `opened` counts the engines open at the moment, and
 * `stored` reads the file without going through a tab. The globals must be stubbed before
 * `openTab`, because the constructor already uses them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Database, openDatabase } from './database'
import { SharedDatabase } from './shared_database'

let file: Database
let opened: number
let channels: BroadcastChannel[]
/** Takes the lock from its holder, as closing its tab does. */
let dropLock: () => void

function fakeLocks() {
  let queue = Promise.resolve()
  return {
    request(_name: string, { signal }: { signal: AbortSignal }, hold: () => Promise<void>) {
      // Each request waits for the one before it to release. One aborted by then is passed over
      // without running `hold`.
      queue = queue.then(() =>
        signal.aborted
          ? undefined
          : new Promise((release) => {
              // Resolving from outside lets the next request in although the holder's own promise
              // is still pending.
              dropLock = release
              hold().then(release)
            }),
      )
      return queue
    },
  }
}

function openTab() {
  const engine = { frozen: false, canClose: true }
  let onVisibilityChange = () => {}
  vi.stubGlobal('document', {
    hidden: false,
    addEventListener: (_: string, listener: () => void) => {
      onVisibilityChange = listener
    },
  })
  const database = new SharedDatabase('shared.db', () => {
    opened++
    return {
      // Read at each call, so a tab can freeze after it has become the owner. Its calls then never
      // settle.
      run: (statements) => (engine.frozen ? new Promise(() => {}) : file.run(statements)),
      get canClose() {
        return engine.canClose
      },
      // Only the count falls; the file stays open for the next owner and for `stored`.
      close: () => opened--,
    }
  })
  return {
    engine,
    /** The tabs share one document here, so it stays hidden only when that is asked for. */
    hide({ stay = false } = {}) {
      // The listener reads `hidden` at once, so setting it back afterwards doesn't undo that tab's
      // wish to leave.
      Object.assign(document, { hidden: true })
      onVisibilityChange()
      Object.assign(document, { hidden: stay })
    },
    add: (n: number) => database.run([{ sql: 'INSERT INTO t VALUES (?)', bind: [n] }]),
  }
}

async function stored(): Promise<unknown[]> {
  return (await file.run([{ sql: 'SELECT n FROM t ORDER BY rowid' }]))[0].rows.map(({ n }) => n)
}

beforeEach(async () => {
  file = await openDatabase('shared.db')
  await file.run([{ sql: 'CREATE TABLE t (n integer CHECK (n > 0))' }])
  opened = 0
  channels = []
  vi.stubGlobal('navigator', { locks: fakeLocks() })
  vi.stubGlobal(
    'BroadcastChannel',
    class extends BroadcastChannel {
      constructor(name: string) {
        super(name)
        channels.push(this)
      }
    },
  )
})

afterEach(() => {
  // The next test uses the same channel name and would be heard by channels left open.
  for (const channel of channels) channel.close()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test('one tab opens the file and serves the others, each call once and in order, errors too', async () => {
  const [first, second, third] = [openTab(), openTab(), openTab()]
  await Promise.all([first.add(1), second.add(2), second.add(3)])
  await expect(third.add(-1)).rejects.toThrow(/CHECK/)
  await third.add(4)
  expect([opened, await stored()]).toEqual([1, [1, 2, 3, 4]])
})

test('calls that the owner never answered are served by the next one', async () => {
  const [first, second, third] = [openTab(), openTab(), openTab()]
  await first.add(1)
  first.engine.frozen = true
  const waiting = Promise.all([second.add(2), third.add(3)])
  // The first channel belongs to the first tab, which must be silent before its lock goes to the
  // next in the queue.
  channels.shift()?.close()
  dropLock()
  await waiting
  expect(await stored()).toEqual([1, 2, 3])
})

test('a hidden owner hands over, but not while that would lose something', async () => {
  const [first, second] = [openTab(), openTab()]
  await first.add(1)
  first.engine.canClose = false
  first.hide()
  expect(opened).toBe(1)

  first.engine.canClose = true
  // Answering this call makes the first tab try again to step down, in a later task, hence the
  // wait below.
  await second.add(2)
  await vi.waitFor(() => expect(opened).toBe(0))
  await second.add(3)
  await first.add(4)
  expect([opened, await stored()]).toEqual([1, [1, 2, 3, 4]])
})

test('a tab that takes the file while it is hidden gives it back', async () => {
  const tab = openTab()
  // The tab owns nothing yet, so hiding it has no effect by itself. It must still be hidden when
  // it takes the lock.
  tab.hide({ stay: true })
  await tab.add(1)
  await vi.waitFor(() => expect(opened).toBe(0))
  expect(await stored()).toEqual([1])
})

test('a call to an owner that has stopped answering fails instead of hanging', async () => {
  const [first, second] = [openTab(), openTab()]
  await first.add(1)
  first.engine.frozen = true
  vi.useFakeTimers()
  // The expectation is attached before time moves, or the rejection would have no handler when it
  // comes.
  const failed = expect(second.add(2)).rejects.toThrow(/does not answer/)
  await vi.advanceTimersByTimeAsync(20_000)
  await failed
})

/*
 * Checks how the file store gets over lost connections, refused Blobs and a full disk, on an
 * IndexedDB that lives in memory. Before each test the database factory is replaced and the store
 * imported anew. `connections` gathers what the store opens, so that a test can close a connection
 * or count them.
 */
import 'fake-indexeddb/auto'
import { IDBFactory } from 'fake-indexeddb'
import { beforeEach, expect, test, vi } from 'vitest'

let files: typeof import('./files').files
let connections: IDBDatabase[]

async function restart() {
  // The store keeps its backing in a module variable. A new import forgets that but finds the same
  // database, as a restarted app would.
  vi.resetModules()
  files = (await import('./files')).files
}

const text = async (path: string) => (await files.read(path)).text()

/** Every Blob that is put from now on meets this; `times` limits it to the first. */
function failPuts(name: string, times = Infinity) {
  const put = IDBObjectStore.prototype.put
  return vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, value) {
    const request = put.call(this, value)
    if (times-- > 0) {
      this.transaction.abort()
      // A transaction aborted by a call has no error of its own. The store decides by the error's
      // name whether to try again, and the abort event comes late enough to find this one.
      Object.defineProperty(this.transaction, 'error', { value: new DOMException('refused', name) })
    }
    return request
  })
}

beforeEach(async () => {
  vi.stubGlobal('indexedDB', new IDBFactory())
  connections = []
  const open = indexedDB.open.bind(indexedDB)
  vi.spyOn(indexedDB, 'open').mockImplementation((name) => {
    const request = open(name)
    request.addEventListener('success', () => connections.push(request.result))
    return request
  })
  await restart()
})

test('a closed connection is replaced by one new one, whatever was called', async () => {
  await files.write('/a', 'one')
  connections[0].close()
  // All three fail on the closed connection, but only the first to fail replaces it. The others
  // see that it has changed and share the new one, hence two in all.
  await Promise.all([files.append('/a', new Blob([' two'])), files.write('/b', 'b'), files.exists('/a')])
  expect([await text('/a'), await text('/b'), connections.length]).toEqual(['one two', 'b', 2])

  connections[1].close()
  expect(await files.list('/')).toHaveLength(2)
  await files.delete('/a')
  expect(await files.exists('/a')).toBe(false)
})

test('what breaks off midway is done once, on a new connection', async () => {
  await files.write('/a', 'one')
  // The first write has already got the store past its probe, so the one refusal hits the append.
  failPuts('UnknownError', 1)
  await files.append('/a', new Blob([' two']))
  expect([await text('/a'), connections.length]).toEqual(['one two', 2])
})

test('a connection that cannot be opened again fails the call, and the next one tries anew', async () => {
  await files.write('/a', 'one')
  connections[0].close()
  vi.mocked(indexedDB.open).mockImplementationOnce(() => {
    throw new DOMException('lost', 'UnknownError')
  })
  await expect(files.read('/a')).rejects.toThrow('lost')
  expect(await text('/a')).toBe('one')
})

test('another tab may delete the files under this one', async () => {
  await files.write('/a', 'one')
  await new Promise((resolve, reject) => {
    const request = indexedDB.deleteDatabase('korvel-files')
    request.onsuccess = resolve
    // Comes if the store still holds its connection open instead of closing it on `versionchange`.
    request.onblocked = reject
  })
  expect(await files.exists('/a')).toBe(false)
  await files.write('/a', 'two')
  expect(await text('/a')).toBe('two')
})

test('where Blobs are refused the files last for the run', async () => {
  // Set before the store is first used, so its probe is refused and it turns to memory.
  failPuts('UnknownError')
  await files.write('/a', 'one')
  await files.append('/a', new Blob([' two']))
  expect(await text('/a')).toBe('one two')
  await restart()
  expect(await files.exists('/a')).toBe(false)
})

test('a full disk keeps what is there, also when the app starts with it', async () => {
  await files.write('/a', 'one')
  await restart()
  const puts = failPuts('QuotaExceededError')
  expect(await text('/a')).toBe('one')
  // Forgets the probe's put. The single put counted below then shows that a full disk is not tried
  // twice.
  puts.mockClear()
  await expect(files.write('/a', 'two')).rejects.toThrow('refused')
  expect([await text('/a'), puts.mock.calls.length]).toEqual(['one', 1])
})

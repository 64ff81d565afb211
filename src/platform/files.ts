export interface FileInfo {
  path: string
  size: number
  /** Milliseconds since the epoch. */
  modified: number
}

interface StoredFile {
  path: string
  data: Blob
  modified: number
}

/** What is appended to a file is stored behind it, in pieces named by the path, this mark and a number. */
const PIECE = '\0'
const _endOf = (path: string) => `${path}${PIECE}\uffff`

interface Backing {
  /** In the order of their paths. */
  between(first: string, last: string): Promise<StoredFile[]>
  /** Takes the place of the file and its pieces. */
  put(file: StoredFile): Promise<unknown>
  append(piece: StoredFile): Promise<unknown>
  remove(path: string): Promise<unknown>
}

function _numbered(piece: StoredFile, number: number): StoredFile {
  return number === 0 ? piece : { ...piece, path: piece.path + PIECE + String(number).padStart(9, '0') }
}

function _inMemory(): Backing {
  const all = new Map<string, StoredFile>()
  return {
    between: async (first, last) => [...all.values()].filter(({ path }) => path >= first && path <= last),
    put: async (file) => all.set(file.path, file),
    append: async (piece) =>
      all.set(piece.path, { ...piece, data: new Blob([all.get(piece.path)?.data ?? '', piece.data]) }),
    remove: async (path) => all.delete(path),
  }
}

function _connect(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('korvel-files')
    request.onupgradeneeded = () => request.result.createObjectStore('files', { keyPath: 'path' })
    request.onsuccess = () => {
      const db = request.result
      db.onversionchange = () => db.close()
      resolve(db)
    }
    request.onerror = () => reject(request.error)
  })
}

type Ask<T> = (store: IDBObjectStore) => IDBRequest<T>

/** A full disk only shows when the transaction ends, after the request itself has succeeded. */
function _transact<T>(db: IDBDatabase, mode: IDBTransactionMode, ask: Ask<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const transaction = db.transaction('files', mode)
    const request = ask(transaction.objectStore('files'))
    transaction.oncomplete = () => resolve(request.result)
    transaction.onabort = () => reject(transaction.error)
  })
}

const _isFull = (error: unknown) => (error as Error | null)?.name === 'QuotaExceededError'

async function _inIndexedDb(): Promise<Backing> {
  let connection = _connect()
  /** The system may end the connection of an app in the background, so what fails is tried on a new one. */
  const run = async <T>(mode: IDBTransactionMode, ask: Ask<T>) => {
    const used = connection
    try {
      return await _transact(await used, mode, ask)
    } catch (error) {
      if (_isFull(error)) throw error
      if (connection === used) {
        connection = _connect()
        used.then((db) => db.close()).catch(() => {})
      }
      return _transact(await connection, mode, ask)
    }
  }
  const whole = (path: string) => IDBKeyRange.bound(path, _endOf(path))

  // A private window of Safari opens the database, but takes no Blobs.
  const probe: StoredFile = { path: '', data: new Blob(['?']), modified: 0 }
  await _transact(await connection, 'readwrite', (store) => {
    const storing = store.put(probe)
    storing.onsuccess = () => store.delete(probe.path)
    return storing
  }).catch((error) => {
    if (!_isFull(error)) throw error
  })

  return {
    between: (first, last) => run('readonly', (store) => store.getAll(IDBKeyRange.bound(first, last))),
    put: (file) =>
      run('readwrite', (store) => {
        const clearing = store.delete(whole(file.path))
        // Not before: if Safari can't store the Blob while another request runs, the transaction never ends.
        clearing.onsuccess = () => store.put(file)
        return clearing
      }),
    append: (piece) =>
      run('readwrite', (store) => {
        const counting = store.count(whole(piece.path))
        counting.onsuccess = () => store.put(_numbered(piece, counting.result))
        return counting
      }),
    remove: (path) => run('readwrite', (store) => store.delete(whole(path))),
  }
}

let _opened: Promise<Backing> | undefined

function _backing(): Promise<Backing> {
  _opened ??= _inIndexedDb().catch(_inMemory)
  return _opened
}

const _piecesOf = async (path: string) => (await _backing()).between(path, _endOf(path))

/**
 * The app's files, by path. A folder is only the beginning of paths and needs no creating.
 * Where the browser refuses storage they last for the run.
 */
export const files = {
  temporaryDir: '/tmp',
  documentsDir: '/documents',

  /** Fails when there is no such file. */
  async read(path: string): Promise<Blob> {
    const pieces = await _piecesOf(path)
    if (pieces.length === 0) throw new Error(`No such file: ${path}`)
    return pieces.length === 1 ? pieces[0].data : new Blob(pieces.map(({ data }) => data))
  },

  /** Fails when storage is full; the old content then stays. */
  async write(path: string, content: Blob | string | Uint8Array<ArrayBuffer>): Promise<void> {
    const data = content instanceof Blob ? content : new Blob([content])
    await (await _backing()).put({ path, data, modified: Date.now() })
  },

  /** Makes the file when it is missing. What is there is not written again. */
  async append(path: string, data: Blob): Promise<void> {
    await (await _backing()).append({ path, data, modified: Date.now() })
  },

  async copy(from: string, to: string): Promise<void> {
    await files.write(to, await files.read(from))
  },

  async exists(path: string): Promise<boolean> {
    return (await _piecesOf(path)).length > 0
  },

  async size(path: string): Promise<number> {
    return (await files.read(path)).size
  },

  /** Every file in the folder and below it; for a file, that file. */
  async list(path: string): Promise<FileInfo[]> {
    const folder = path.endsWith('/') ? path : `${path}/`
    const found = new Map<string, FileInfo>()
    for (const { path: key, data, modified } of await (await _backing()).between(path, `${path}\uffff`)) {
      const [own] = key.split(PIECE)
      if (own !== path && !own.startsWith(folder)) continue
      found.set(own, { path: own, size: (found.get(own)?.size ?? 0) + data.size, modified })
    }
    return [...found.values()]
  },

  /** A file, or a folder with all that is in it. What isn't there is no error. */
  async delete(path: string): Promise<void> {
    const backing = await _backing()
    await Promise.all((await files.list(path)).map((file) => backing.remove(file.path)))
  },

  /** An address for `<img>` and `<video>`; the caller ends it with `URL.revokeObjectURL`. */
  async objectUrl(path: string): Promise<string> {
    return URL.createObjectURL(await files.read(path))
  },
}

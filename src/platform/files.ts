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

interface Backing {
  get(path: string): Promise<StoredFile | undefined>
  /** The files whose path starts with the prefix. */
  under(prefix: string): Promise<StoredFile[]>
  put(file: StoredFile): Promise<unknown>
  remove(path: string): Promise<unknown>
}

function _inMemory(): Backing {
  const all = new Map<string, StoredFile>()
  return {
    get: async (path) => all.get(path),
    under: async (prefix) => [...all.values()].filter((file) => file.path.startsWith(prefix)),
    put: async (file) => all.set(file.path, file),
    remove: async (path) => all.delete(path),
  }
}

async function _inIndexedDb(): Promise<Backing> {
  const db = await new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('korvel-files')
    request.onupgradeneeded = () => request.result.createObjectStore('files', { keyPath: 'path' })
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
  // A full disk only shows when the transaction ends, after the request itself has succeeded.
  const run = <T>(mode: IDBTransactionMode, ask: (store: IDBObjectStore) => IDBRequest<T>) =>
    new Promise<T>((resolve, reject) => {
      const transaction = db.transaction('files', mode)
      const request = ask(transaction.objectStore('files'))
      transaction.oncomplete = () => resolve(request.result)
      transaction.onabort = () => reject(transaction.error)
    })
  return {
    get: (path) => run('readonly', (store) => store.get(path)),
    under: (prefix) => run('readonly', (store) => store.getAll(IDBKeyRange.bound(prefix, `${prefix}\uffff`))),
    put: (file) => run('readwrite', (store) => store.put(file)),
    remove: (path) => run('readwrite', (store) => store.delete(path)),
  }
}

let _opened: Promise<Backing> | undefined

function _backing(): Promise<Backing> {
  _opened ??= _inIndexedDb().catch(_inMemory)
  return _opened
}

/**
 * The app's files, by path. A folder is only the beginning of paths and needs no creating.
 * Where the browser refuses storage they last for the run.
 */
export const files = {
  temporaryDir: '/tmp',
  documentsDir: '/documents',

  /** Fails when there is no such file. */
  async read(path: string): Promise<Blob> {
    const file = await (await _backing()).get(path)
    if (!file) throw new Error(`No such file: ${path}`)
    return file.data
  },

  /** Fails when storage is full; the old content then stays. */
  async write(path: string, content: Blob | string | Uint8Array<ArrayBuffer>): Promise<void> {
    const data = content instanceof Blob ? content : new Blob([content])
    await (await _backing()).put({ path, data, modified: Date.now() })
  },

  async exists(path: string): Promise<boolean> {
    return (await (await _backing()).get(path)) !== undefined
  },

  async size(path: string): Promise<number> {
    return (await files.read(path)).size
  },

  /** Every file in the folder and below it; for a file, that file. */
  async list(path: string): Promise<FileInfo[]> {
    const folder = path.endsWith('/') ? path : `${path}/`
    return (await (await _backing()).under(path))
      .filter((file) => file.path === path || file.path.startsWith(folder))
      .map((file) => ({ path: file.path, size: file.data.size, modified: file.modified }))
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

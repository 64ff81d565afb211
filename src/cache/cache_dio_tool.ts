/*
 * Serves pictures from a folder of files named by the MD5 of their address, and downloads those
 * that are missing or older than 15 days. Calls for the same address share one load while it runs.
 * Each stored download also trims the folder to its newest files.
 */
import md5 from 'blueimp-md5'
import { files } from '@/platform/files'

const FOLDER = `${files.temporaryDir}/kvlImageCache`
const MAX_FILES = 100
const STALE_MS = 15 * 24 * 3600 * 1000

/** The file cache of network pictures. */
export class CacheDioTool {
  private static readonly _loading = new Map<string, Promise<Blob>>()

  /** From the cache while fresh. A stale copy stands in when the download fails. */
  static getFile(url: string): Promise<Blob> {
    // The entry goes once the load settles, also after a failure, so the next call tries again
    // instead of getting the old error.
    const loading = this._loading.get(url) ?? this._load(url).finally(() => this._loading.delete(url))
    this._loading.set(url, loading)
    return loading
  }

  /** Downloads it again, past the browser's cache too. */
  static async renewFile(url: string): Promise<Blob> {
    return this._download(url, 'reload')
  }

  private static async _load(url: string): Promise<Blob> {
    const path = `${FOLDER}/${md5(url)}`
    // Listing the file's own path gives its modification time. A failure counts as no copy.
    const [cached] = await files.list(path).catch(() => [])
    const copy = cached && (await files.read(path).catch(() => undefined))
    // A copy of 14 days is returned without a request. One of 16 days is returned only if the
    // download fails.
    if (copy && Date.now() - cached.modified < STALE_MS) return copy
    try {
      return await this._download(url)
    } catch (error) {
      if (copy) return copy
      throw error
    }
  }

  private static async _download(url: string, cache?: RequestCache): Promise<Blob> {
    const response = await fetch(url, { cache })
    if (!response.ok) throw new Error(`HTTP ${response.status}`)
    const picture = await response.blob()
    // A picture that can't be stored is still shown: the failure is only logged.
    await this._keep(`${FOLDER}/${md5(url)}`, picture).catch(console.warn)
    return picture
  }

  private static async _keep(path: string, picture: Blob): Promise<void> {
    await files.write(path, picture)
    // Age counts from the last write, since reading doesn't renew a file. With 103 files, the
    // three written longest ago are deleted.
    const newestFirst = (await files.list(FOLDER)).sort((a, b) => b.modified - a.modified)
    await Promise.all(newestFirst.slice(MAX_FILES).map((file) => files.delete(file.path)))
  }
}

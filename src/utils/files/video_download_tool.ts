/*
 * Downloads videos into files, with a database record for each, so that a download can be paused
 * and later resumed. A transfer runs under a lock named after its address, which keeps two browser
 * tabs off the same file, and stays in `_transfers` until it has ended. One `Info` object carries
 * its state and progress: it is changed in place, stored when the state changes and handed to the
 * observers. Pausing aborts the request and waits for the last write, so work on a file or its
 * record has to pause the transfer first.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { DownloadState, VideoDownloadMediaInfo } from '@/models/content/download_models'
import { files } from '@/platform/files'
import { toastOverlay } from '@/platform/overlay'
import { tabLocks } from '@/platform/tab_locks'
import { VideoDownloadCachReqService } from '@/service/video_download_cach_req_service'
import { FileTool } from './file_tool'

type Info = VideoDownloadMediaInfo

interface Transfer {
  /**
   * The live object that the transfer keeps changing; `downloadingList` and the observers get this
   * one, not a copy.
   */
  info: Info
  cancelToken: AbortController
  /** Settles once the file is no longer written to. */
  ended: Promise<void>
}

const FOLDER = `${files.documentsDir}/VideoDownLoadCach/`
/**
 * `undefined` is in the type so that `includes` accepts a record that has no state.
 */
const RUNNING: (number | undefined)[] = [DownloadState.waiting, DownloadState.downloading]
/** Chunks are small and a write is dear, so they go to the file by this size, or after this time. */
const PIECE = { bytes: 2 * 1024 * 1024, ms: 1000 }
const STALLED_MS = 60_000

const _lockOf = (url: string) => `download ${url}`
const _dbService = () => new VideoDownloadCachReqService()

const _total = ({ headers }: Response) =>
  Number(/\/(\d+)$/.exec(headers.get('content-range') ?? '')?.[1] ?? 0)

/** Fetches videos with range requests, so that a download goes on from the bytes that its file has. */
export class VideoDownloadTool {
  static readonly instance = new VideoDownloadTool()

  changeObserver?: (info: Info) => void
  failObserver?: (message: string, info: Info) => void
  private readonly _transfers = new Map<string, Transfer>()

  get downloadingList(): Info[] {
    return [...this._transfers.values()].map(({ info }) => info)
  }

  /** One pair for all transfers. */
  setDownloadObserver(onChange: (info: Info) => void, onFail: (message: string, info: Info) => void): void {
    this.changeObserver = onChange
    this.failObserver = onFail
  }

  /** Also resumes. Completes when the transfer has ended, whichever way. */
  async startDownload(info: Info): Promise<void> {
    if (info.url) await this.download(FOLDER + (await this.getFileName(info)), info.url)
  }

  /**
   * A stored path wins over the title, so a resumed download finds its old file even if the title
   * has changed. Only the last part of the path is used, since callers put `FOLDER` before it.
   */
  async getFileName({ url, title }: Info): Promise<string> {
    const stored = await this.getVideoDownloadMediaInfo(url)
    return stored?.playPath?.split('/').at(-1) || FileTool.getNameWithTitle(url, title)
  }

  async download(playPath: string, url: string): Promise<void> {
    const running = this._transfers.get(url)
    // An aborted transfer may still be writing its last bytes. Starting beside it would read a
    // wrong file size, so the new attempt waits for the end.
    if (running?.cancelToken.signal.aborted) return running.ended.then(() => this.download(playPath, url))
    if (running) return
    const userID = CacheUserTool.user?.id
    const info = VideoDownloadMediaInfo.of({ url, playPath, userID, downloadState: DownloadState.waiting })
    const cancelToken = new AbortController()
    const transfer = () => this._transfer(info, url, playPath, cancelToken)
    // The `finally` callback runs in a later microtask at the earliest, so the entry set below is
    // in the map before it can be deleted.
    const ended = tabLocks
      .run(_lockOf(url), transfer, { waits: false })
      .finally(() => this._transfers.delete(url))
    this._transfers.set(url, { info, cancelToken, ended })
    await ended
  }

  /** Pauses. */
  async cancelDownload(url: string): Promise<void> {
    const running = this._transfers.get(url)
    if (!running) {
      await this._refuseElsewhere(url)
      return this.resetDownloadState(url)
    }
    // The reason tells `_transfer` that the user paused; an abort without it counts as a failure.
    running.cancelToken.abort(DownloadState.paused)
    await running.ended
  }

  async resetDownloadState(url: string): Promise<void> {
    const stored = await this.getVideoDownloadMediaInfo(url).catch(() => undefined)
    if (!stored) return
    await this._enter(stored, DownloadState.paused)
    this.changeObserver?.(stored)
  }

  /** Lets a download go on under a newly signed address. */
  async changeAddress(old: string, url: string): Promise<void> {
    // Asked even when the address is unchanged, so the caller learns of another tab before it
    // starts anything.
    await this._refuseElsewhere(old)
    if (old === url) return
    await this.deleteDownloadMediaInfo({ url: old })
    // Read after the transfer has ended, because its last act is to store its state and progress.
    // The record keeps its `playPath`, which is how the new address finds the bytes already there.
    const stored = await this.getVideoDownloadMediaInfo(old)
    if (!stored) return
    stored.url = url
    // Stored under the new address before the old record goes, so a failure between the two steps
    // loses nothing.
    await _dbService().updateOrInsertCach(stored)
    await _dbService().deleteByUrl(old)
  }

  /** The stored record goes only with a file. */
  async delDownloadFile(info: Info | undefined): Promise<void> {
    if (!info?.url) return
    await this.deleteDownloadMediaInfo(info)
    // The name comes from the stored record, so it has to be read before that record is deleted.
    const path = FOLDER + (await this.getFileName(info))
    if (!(await files.exists(path))) return
    await files.delete(path)
    await _dbService().deleteByUrl(info.url)
  }

  /** Ends the running transfer, if there is one. */
  async deleteDownloadMediaInfo({ url }: Pick<Info, 'url'>): Promise<void> {
    if (url && this._transfers.has(url)) await this.cancelDownload(url)
  }

  /** What the last run left running is paused. Never fails. */
  async appStartUpdateStatusMediaInfo(): Promise<void> {
    for (const info of await this.getDbDownloadList().catch(() => [])) {
      // A record left as waiting or downloading is no proof of an interruption: another tab may be
      // at work on it, and then it holds the lock.
      const isCutShort =
        RUNNING.includes(info.downloadState) && !(await tabLocks.isTaken(_lockOf(info.url ?? '')))
      // Checked after the await above, during which a transfer may have started in this tab.
      if (isCutShort && !this._transfers.has(info.url ?? '')) await this._enter(info, DownloadState.paused)
    }
  }

  async checkDownloadExisted(url: string | undefined): Promise<boolean> {
    return (await this.getVideoDownloadMediaInfo(url)) !== undefined
  }

  async getVideoDownloadMediaInfo(url: string | undefined): Promise<Info | undefined> {
    return (await this.getDbDownloadList()).find((info) => info.url === url)
  }

  getDbDownloadList(): Promise<Info[]> {
    return _dbService().getVideoDownloadList()
  }

  /** The tab of the browser that writes the file is the only one that may pause, restart or delete it. */
  private async _refuseElsewhere(url: string): Promise<void> {
    // A transfer of this tab holds the same lock, so the map is asked first.
    if (this._transfers.has(url) || !(await tabLocks.isTaken(_lockOf(url)))) return
    toastOverlay.show('该视频正在另一个窗口中下载')
    throw Object.assign(new Error('Another tab downloads it'), { isTold: true })
  }

  private async _enter(info: Info, state: DownloadState): Promise<void> {
    info.downloadState = state
    // A failed database write is only logged; the transfer goes on with the state in memory.
    await _dbService().updateOrInsertCach(info).catch(console.warn)
  }

  private async _transfer(
    info: Info,
    url: string,
    path: string,
    cancelToken: AbortController,
  ): Promise<void> {
    const { signal } = cancelToken
    let failure = '网络请求错误'
    let heardAt = performance.now()
    // `heardAt` starts before the request, so a server that never answers is caught too. With a
    // check every 5 seconds, silence ends the transfer after about 60 to 65 seconds.
    const watchdog = setInterval(() => performance.now() - heardAt > STALLED_MS && cancelToken.abort(), 5000)
    try {
      const offset = await files.size(path).catch(() => 0)
      // Read before `_enter` writes the fresh `info` over the record, or the known size would be
      // lost.
      const { size = 0 } = (await this.getVideoDownloadMediaInfo(url)) ?? {}
      _setProgress(info, offset, size)
      await this._enter(info, DownloadState.waiting)
      const headers = { range: `bytes=${offset}-` }
      // A redirect isn't followed; its reply is not `ok` and ends as a failure below.
      const response = await fetch(url, { headers, signal, redirect: 'manual', cache: 'no-store' })

      if (response.status === 416) {
        // A complete file also gets 416: with 1000 bytes on disk, `bytes=1000-` asks past the end,
        // and a total of 1000 proves that nothing is missing. The stored size serves when the
        // reply names no total.
        if (offset === 0 || offset !== (_total(response) || size)) {
          // The file is longer than the video, so it is another one: the next attempt starts anew.
          await files.delete(path)
          throw new Error('The file does not belong to this address')
        }
        _setProgress(info, offset, offset)
      } else {
        if (!response.ok || !response.body) throw new Error(`HTTP ${response.status}`)
        failure = '下载过程中失败'
        // Any success other than 206 means the range was ignored and the body starts at byte 0.
        // Appending it to the old bytes would spoil the file.
        const isWhole = response.status !== 206
        if (isWhole) await files.delete(path)
        _setProgress(info, isWhole ? 0 : offset, _total(response))
        await this._receive(info, path, response.body, () => (heardAt = performance.now()))
      }
      await this._enter(info, DownloadState.completed)
      this.changeObserver?.(info)
    } catch (error) {
      const isPaused = signal.reason === DownloadState.paused
      // Drops a connection that may still be open after an error, and marks the entry as aborted,
      // so that a restart from an observer waits instead of being ignored.
      cancelToken.abort()
      await this._enter(info, isPaused ? DownloadState.paused : DownloadState.failed)
      if (isPaused) return this.changeObserver?.(info)
      console.warn('The download failed', error)
      this.failObserver?.(failure, info)
    } finally {
      clearInterval(watchdog)
    }
  }

  private async _receive(info: Info, path: string, body: NonNullable<Response['body']>, onChunk: () => void) {
    const reader = body.getReader()
    const total = info.size ?? 0
    let received = info.downloadSize ?? 0
    let written = { bytes: received, at: performance.now() }
    const chunks: BlobPart[] = []
    const write = async () => {
      // Noted before the append, so the next size and time are measured from the start of this
      // write.
      written = { bytes: received, at: performance.now() }
      if (chunks.length > 0) await files.append(path, new Blob(chunks.splice(0)))
    }
    try {
      for (let next = await reader.read(); !next.done; next = await reader.read()) {
        onChunk()
        chunks.push(next.value)
        received += next.value.length
        _setProgress(info, received, total)
        if (info.downloadState !== DownloadState.downloading)
          await this._enter(info, DownloadState.downloading)
        if (received - written.bytes >= PIECE.bytes || performance.now() - written.at >= PIECE.ms)
          await write()
        this.changeObserver?.(info)
      }
    } finally {
      // Runs after an abort or a broken connection too; the bytes received so far are what the
      // next attempt resumes from.
      await write()
    }
    // With an unknown total of 0, only an empty reply is refused here.
    if (received === 0 || received < total) throw new Error('The reply ended early')
  }
}

function _setProgress(info: Info, received: number, total: number): void {
  info.downloadSize = received
  info.size = total
  info.progress = total ? Math.min(1, received / total) : 0
}

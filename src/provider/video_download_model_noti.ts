/*
 * Keeps one entry per running download under its MD5 and derives status, percentage and text from
 * the media info last put there. `startProgress` has to come first, since `changeProgress` updates
 * entries and creates none. Both tell the listeners, while removals are silent.
 */
import { DownloadState, type KvlPath, type VideoDownloadMediaInfo } from '@/models/content/download_models'
import { ChangeNotifier } from '@/platform/notifier'

const STATUS_TEXTS: Record<number, string> = {
  [DownloadState.waiting]: '等待中...',
  [DownloadState.downloading]: '下载中',
  [DownloadState.paused]: '已暂停',
  [DownloadState.completed]: '已完成',
}

/**
 * A status outside the four in the table reads as a failure.
 */
export const downloadStatusText = (status: number) => STATUS_TEXTS[status] ?? '下载失败,请稍后重试'

export class ProgressModel {
  constructor(readonly path: KvlPath) {}
}

/** The running downloads, by the MD5 of their address. */
export class VideoDownloadModelNoti extends ChangeNotifier {
  private readonly _downloads = new Map<string | undefined, ProgressModel>()

  startProgress(path: KvlPath): void {
    this._downloads.set(path.urlMd5, new ProgressModel(path))
    this.notifyListeners()
  }

  changeProgress(info: VideoDownloadMediaInfo, md5: string): void {
    const download = this._downloads.get(md5)
    // An update that comes after `clearProgress` is dropped, so it can't revive the entry.
    if (!download) return
    // The info lands on the very object that was given to `startProgress`.
    download.path.medialnfo = info
    this.notifyListeners()
  }

  clearProgress(md5: string): void {
    this._downloads.delete(md5)
  }

  delModelByUrl(url: string): void {
    for (const [md5, { path }] of this._downloads)
      if (path.medialnfo?.url === url) this._downloads.delete(md5)
  }

  getProgressModel(url: string): ProgressModel | undefined {
    // A `Map` keeps insertion order, so the download added last wins.
    return [...this._downloads.values()].findLast(({ path }) => path.medialnfo?.url === url)
  }

  has(md5: string | undefined): boolean {
    return this._downloads.has(md5)
  }

  getStatusByMd5(md5: string): number {
    return this._downloads.get(md5)?.path.medialnfo?.downloadState ?? DownloadState.waiting
  }

  /** Whole percent. */
  getProgressByMd5(md5: string): number {
    // Cut, not rounded: 0.999 gives 99, and 100 needs a progress of 1.
    return Math.trunc((this._downloads.get(md5)?.path.medialnfo?.progress ?? 0) * 100)
  }

  getTaskStatusTxt(md5: string): string {
    return downloadStatusText(this.getStatusByMd5(md5))
  }
}

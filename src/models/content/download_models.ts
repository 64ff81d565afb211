import { type Fields, int, local, Model, real, record, text } from '@/platform/model'

/** Every other value counts as a failure too. */
export enum DownloadState {
  waiting = 301,
  downloading = 302,
  paused = 303,
  completed = 304,
  failed = 305,
}

/** The state of a video download; a row of `videodownloadcach`. */
export class VideoDownloadMediaInfo extends Model {
  url?: string
  /** The local file. */
  playPath?: string
  /** From 0 to 1. */
  progress?: number
  downloadState?: number
  userID?: string
  duration?: number
  playableDuration?: number
  size?: number
  downloadSize?: number
  title?: string

  static fields: Fields<VideoDownloadMediaInfo> = {
    url: text,
    playPath: text,
    progress: real.or(0),
    downloadState: int.or(0),
    userID: text.key('userId'),
    duration: int.or(0),
    playableDuration: int.or(0),
    size: int.or(0),
    downloadSize: int.or(0),
    title: text,
  }
}

/** A download task. */
export class KvlPath extends Model {
  name?: string
  /** Tells downloads apart. */
  urlMd5?: string
  /** Spelled with a lower-case L, as in the saved lists. */
  medialnfo?: VideoDownloadMediaInfo

  static fields: Fields<KvlPath> = {
    name: text,
    urlMd5: text,
    medialnfo: record(() => VideoDownloadMediaInfo),
  }
}

const KIB = 1024
const MIB = KIB * KIB
const GIB = KIB * MIB

/** An entry of the download list; a row of `download_history`. */
export class HistoryDownload extends Model {
  id?: string
  /** 1 once the file is in the photo album. */
  done?: number = 0
  name?: string
  savePath?: string
  coverPath?: string
  size?: number
  url?: string
  /** Milliseconds since the epoch. */
  timeCreated?: number
  /** What the list showed last. */
  status?: number
  percent?: number

  static fields: Fields<HistoryDownload> = {
    id: text,
    done: int,
    name: text,
    savePath: text,
    coverPath: text,
    size: int,
    url: text,
    timeCreated: int,
    status: local,
    percent: local,
  }

  static fromKvlPath({ urlMd5, name, medialnfo }: KvlPath): HistoryDownload {
    return HistoryDownload.of({
      id: urlMd5,
      name,
      savePath: medialnfo?.playPath,
      url: medialnfo?.url,
      timeCreated: Date.now(),
    })
  }

  getShowSize(): string {
    const size = this.size ?? 0
    if (size < MIB) return `${(size / KIB).toFixed(2)}KB`
    return size < GIB ? `${(size / MIB).toFixed(2)}MB` : `${(size / GIB).toFixed(2)}GB`
  }

  updateStatusPercent(percent: number, status: number): void {
    this.percent = percent
    this.status = status
  }
}

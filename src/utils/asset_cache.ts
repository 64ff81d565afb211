import type { CusMidea } from '@/models/content/media_models'

const _MAX_VIDEO_INFOS = 100

/** What has been found out about video files, by path. Pictures need no store: the browser caches them. */
export class AssetCache {
  private static readonly _videoInfoCache = new Map<string, CusMidea>()

  static setVideoInfo(path: string, info: CusMidea): CusMidea {
    this._checkMemoryEnough()
    this._videoInfoCache.set(path, info)
    return info
  }

  static getVideoInfo(path: string): CusMidea | undefined {
    this._checkMemoryEnough()
    return this._videoInfoCache.get(path)
  }

  private static _checkMemoryEnough(): void {
    if (this._videoInfoCache.size > _MAX_VIDEO_INFOS) this._videoInfoCache.clear()
  }
}

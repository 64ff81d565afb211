import type { CusMidea } from '@/models/content/media_models'

const MAX_VIDEO_INFOS = 100

/** What has been found out about video files, by path, and the pictures that must not depend on the network. */
export class AssetCache {
  private static readonly _pictures = new Map<string, HTMLImageElement>()
  private static readonly _videoInfoCache = new Map<string, CusMidea>()

  /** A page shows a picture that it still holds without asking the server again. */
  static holdPictures(urls: string[]): void {
    for (const src of urls) {
      if (!this._pictures.has(src)) this._pictures.set(src, Object.assign(new Image(), { src }))
    }
  }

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
    if (this._videoInfoCache.size > MAX_VIDEO_INFOS) this._videoInfoCache.clear()
  }
}

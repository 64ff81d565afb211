import { settings } from '@/common/settings'
import { files } from '@/platform/files'

// biome-ignore format: a word list
const STICKERS = [
  '666', 'youcanyouup', '一口毒奶', '天赋', '必胜鸭', '快没时间了', '燃爆了', '球进了', '真香', '碉堡了', '红牌', '跪滑',
]

/** A chat sticker that is downloaded once and kept as a file. */
export class ResModel {
  readonly url: string
  readonly localPath: string

  constructor(fileName: string) {
    this.url = `${settings.storageUrl}stickers/${fileName}`
    this.localPath = `${files.temporaryDir}/resouceGif/${fileName}`
  }
}

export class ResourceTool {
  private static _gifResouces: ResModel[] = []

  static init(): void {
    this._gifResouces = STICKERS.map((name) => new ResModel(`${name}.png`))
  }

  /** Downloads the missing stickers, one at a time. Never fails. */
  static async loadGifRes(): Promise<void> {
    this.init()
    try {
      for (const { url, localPath } of this._gifResouces) {
        if (await files.exists(localPath)) continue
        const response = await fetch(url)
        if (!response.ok) return
        await files.write(localPath, await response.blob())
      }
    } catch {
      // The rest is tried again at the next launch.
    }
  }
}

import { files } from '@/platform/files'

export class ImgTool {
  /** Only whether a file with some content is there. */
  static async isImage(path: string): Promise<boolean> {
    return (await files.size(path).catch(() => 0)) > 0
  }
}

import { files } from '@/platform/files'
import { System } from '@/platform/system'
import { G } from '@/utils/g'
import { FileTool } from './file_tool'

export class CacheTool {
  /** Empties the folders that can be made again, and answers the size of the rest, such as "1.50K". */
  static async loadCache(): Promise<string> {
    await Promise.all(FileTool.needDeleteCache().map(CacheTool.delDir))
    return FileTool.sizeText(await CacheTool.getTotalSizeOfFilesInDir(files.temporaryDir))
  }

  static async clearCache(): Promise<void> {
    void System.clearWebCookies()
    await CacheTool.delDir(files.temporaryDir)
    G.toast('清除缓存成功')
  }

  /** In bytes, of a file or a folder. The folders that `loadCache` empties don't count. */
  static async getTotalSizeOfFilesInDir(path: string): Promise<number> {
    const skipped = FileTool.needDeleteCache()
    return (await files.list(path))
      .filter((file) => file.path === path || !skipped.some((folder) => file.path.startsWith(folder)))
      .reduce((sum, file) => sum + file.size, 0)
  }

  static delDir(path: string): Promise<void> {
    return files.delete(path)
  }
}

import { files } from '@/platform/files'
import { System } from '@/platform/system'
import { G } from '@/utils/g'
import { FileTool } from './file_tool'

const UNITS = ['B', 'K', 'M', 'G']

export class CacheTool {
  /** Empties the folders that can be made again, and answers the size of the rest, such as "1.50K". */
  static async loadCache(): Promise<string> {
    await Promise.all(FileTool.needDeleteCache().map(CacheTool.delDir))
    let size = await CacheTool.getTotalSizeOfFilesInDir(files.temporaryDir)
    let unit = 0
    for (; size > 1024 && unit < UNITS.length - 1; unit++) size /= 1024
    return `${size.toFixed(2)}${UNITS[unit]}`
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

import { FileTool } from '@/utils/files/file_tool'

/** The path of one photo from the album. */
export async function chooseLogo(): Promise<string | undefined> {
  const path = await FileTool.chooseOneImageOrVideo({ compressSize: true })
  if (!path) console.info('没有选择图片')
  return path
}

// Downloading a file that a web page offers into a folder of the phone. Every outcome is toasted.
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { System } from '@/platform/system'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { PermissionTool } from '@/utils/host/permission_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { FileTool } from './file_tool'
import { NO_STORAGE_PERMISSION, storageExplanation } from './storage_texts'

/**
 * Covers the body as well as the headers, since the signal also ends a blob that is still being
 * read.
 */
const DOWNLOAD_MS = 10 * 60_000

function _getSuffixName(headers: Headers): string {
  // "application/zip;" gives "zip"; an image type gives an empty text.
  return /application\/(.*);/.exec(headers.get('content-type') ?? '')?.[1] ?? ''
}

/** Servers send other letters than ASCII percent-encoded, or as bare UTF-8 bytes. */
function _decoded(text: string): string {
  try {
    // Header bytes arrive as one character each, so a bare byte E8 becomes %e8 and is decoded
    // together with its neighbours.
    return decodeURIComponent(text.replace(/[\x80-\xff]/g, (byte) => `%${byte.charCodeAt(0).toString(16)}`))
  } catch {
    // A lone percent sign, as in "100%", makes decoding throw, and the name is then used as it
    // came.
    return text
  }
}

function _offeredName(disposition: string): string {
  const encoded = /filename\*=utf-8'[^']*'([^;]+)/i.exec(disposition)?.[1]
  // The greedy start finds the last "filename=". A quoted name may contain semicolons, a bare one
  // ends at the first.
  const plain = /.*filename=("[^"]*"|[^;]*)/.exec(disposition)?.[1]
  // Folders are cut off after decoding, so that an encoded slash counts as one too.
  const name = _decoded(encoded ?? plain ?? disposition).replace(/^.*[\\/]/s, '')
  // plainName drops leading dots. The x keeps the dot of the suffix from being one, and slice
  // takes the x off again.
  return (
    FileTool.plainName(FileTool.removeFileSuffix(name)) +
    FileTool.plainName(`x${FileTool.getFileSuffix(name)}`).slice(1)
  )
}

/**
 * A name from the caller wins over the one in the header, and the stamp serves when neither gives
 * anything.
 */
function _fileName(headers: Headers, stamp: string, name = '', suffix = ''): string {
  const extension = FileTool.plainName(suffix || _getSuffixName(headers))
  if (FileTool.plainName(name)) return `${FileTool.plainName(name)}.${extension}`
  const disposition = headers.get('content-disposition')
  if (disposition === null) return stamp
  // An offered ".." leaves nothing once its dots are gone, so the stamp takes its place.
  return _offeredName(disposition).replace(/^\.+/, '') || (extension ? `${stamp}.${extension}` : stamp)
}

export async function downloadFile(url: string, name?: string, suffix?: string): Promise<void> {
  const texts = { explanation: storageExplanation('文件'), refusal: NO_STORAGE_PERMISSION }
  if (!(await PermissionTool.request('storage', texts))) return
  const chosen = await (Platform.isIOS ? System.chooseFolder() : AndroidTool.getDirectoryPath())
  const folder = chosen ? `${chosen}/` : FileTool.downloadPath
  const now = new Date()
  // Fourteen digits down to the second and three for the milliseconds, 17 in all.
  const stamp = TimeTool.formatData(now, 'yyyyMMddHHmmss') + String(now.getMilliseconds()).padStart(3, '0')
  // The working copy gets a name of its own, so nothing the server sends decides where it is
  // written.
  const path = FileTool.resourceFromNetPath + FileTool.getFileName('')
  const endLoading = G.loadingShow()
  try {
    const response = await fetch(url, { signal: AbortSignal.timeout(DOWNLOAD_MS) })
    if (response.status !== 200) return G.toast(response.ok ? '文件下载失败' : '下载失败！')
    // A body that breaks off becomes undefined here, before anything is written or handed to the
    // host.
    const content = await response.blob().catch(console.warn)
    if (!content) return G.toast('下载失败！')
    await files.write(path, content)
    const fileName = _fileName(response.headers, stamp, name, suffix)
    await System.saveToFolder({ path, folder, name: fileName, spareName: `${stamp}_${fileName}` })
    G.toast(`已保存到${Platform.isIOS ? '文件' : '下载目录'}`)
  } catch (error) {
    const { name: kind, message } = error as Error
    G.toast(kind === 'AbortError' ? '下载已取消！' : message || '下载失败！')
  } finally {
    endLoading()
    // Runs after the early returns too, when there may be no working copy yet.
    await FileTool.deleteFileSafe(path)
  }
}

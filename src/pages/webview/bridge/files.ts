/*
 * Lets a web page upload one picture or video that the user chooses, and save a file from a web
 * address. chooseImage keeps the callback's name on the view, runs the upload through inTurn and
 * reads the name again afterwards.
 */
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import type { Caller } from './caller'
import { isWebAddress } from './links'
import { isFunctionName, readFields } from './protocol'

interface WebViewUploadCallback {
  /** 1 uploaded, -1 failed, 0 nothing chosen. */
  status: number
  url: string
}

const FAILED = { status: -1, url: '' }

async function _chooseAndUpload({ view }: Caller): Promise<WebViewUploadCallback> {
  const path = await FileTool.chooseOneImageOrVideo({ showCamera: true })
  // Choosing nothing is told apart from failing: this gives 0, while an upload without an address
  // gives -1.
  if (!path) return { status: 0, url: '' }
  const key = `CreateCompetition/${G.getTime()}_${FileTool.getRandom()}${FileTool.getFileSuffix(path)}`
  const url = await view.run(() => FileTool.uploadToOss(path, key), { key })
  return url ? { status: 1, url } : FAILED
}

/** The result goes to the function that was named last, as a JSON text. */
export async function chooseImage(callback: string, caller: Caller): Promise<void> {
  // An empty name is let through: it clears the stored one, and the upload then ends without an
  // answer.
  if (callback && !isFunctionName(callback)) return
  const { view, answer } = caller
  view.uploadCallback = callback
  const result = await view.inTurn(() => _chooseAndUpload(caller)).catch(() => FAILED)
  // Reads the field, not the parameter: if 'b' was named while the upload for 'a' ran, 'b' gets
  // the result.
  if (view.uploadCallback) answer(view.uploadCallback, JSON.stringify(result))
}

export async function downloadFile(text: string): Promise<void> {
  const { url, filename, filesuffix } = readFields(text, {
    url: 'text',
    filename: 'text',
    filesuffix: 'text',
  })
  if (isWebAddress(url)) await FileTool.pickDirectoryAndDownload(url, filename, filesuffix)
}

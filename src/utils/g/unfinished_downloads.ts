// Downloads that are complete as files and not yet in the photo album.
import { KvlPath } from '@/models/content/download_models'
import { preferences } from '@/platform/preferences'
import { readList } from '@/request/reply'

const LIST_KEY = 'download_video_uncomplete'

/**
 * Answers an empty list when nothing can be read, so the callers below need no check.
 */
export function getDownloadVideoUnComplete(): KvlPath[] {
  return readList(KvlPath, preferences.getJson(LIST_KEY)) ?? []
}

export function saveDownloadVideoUnComplete(download: KvlPath): void {
  const saved = getDownloadVideoUnComplete()
  // Downloads are the same when their urlMd5 is. A second save is ignored, and the entry stored
  // first stays as it was.
  if (!saved.some(({ urlMd5 }) => urlMd5 === download.urlMd5))
    preferences.setJson(LIST_KEY, [...saved, download])
}

export function removeDownloadVideoUnComplete(download: KvlPath): void {
  const saved = getDownloadVideoUnComplete()
  const others = saved.filter(({ urlMd5 }) => urlMd5 !== download.urlMd5)
  // Storage is written only if an entry was really taken out.
  if (others.length < saved.length) preferences.setJson(LIST_KEY, others)
}

import { files } from '@/platform/files'
import { type LibraryAlbum, type LibraryItem, PhotoLibrary } from '@/platform/photo_library'
import { FileTool } from '@/utils/files/file_tool'
import { CusMideaInfo } from './cus_midea_info'

export enum AlbumType {
  image,
  video,
}

const DEFAULT_LIMIT = 8 * 1024 * 1024
const NO_LIMIT = -1

type OnItem = (media: CusMideaInfo | undefined, isLast: boolean, position: number) => void

function _record(item: LibraryItem, type: AlbumType, limit: number): CusMideaInfo {
  const { id, name, size, thumbPath, mimeType, width, height, duration = 0 } = item
  const media = CusMideaInfo.of({ id, name, size, thumbPath, mimeType, width, height })
  if (type === AlbumType.image) {
    media.isCanSelect = limit === NO_LIMIT || size <= limit
  } else {
    media.size = Math.round(size / 1024)
    media.duration = Math.round(duration / 1000) * 1000
    media.mediaType = FileTool.getFileSuffix(name).slice(1).toLowerCase()
  }
  return media
}

/** What is being fetched: a long video takes the host seconds, in which the user may already tap on. */
const _coming = new WeakMap<CusMideaInfo, Promise<string>>()

async function _fetch(media: CusMideaInfo): Promise<string> {
  media.path = await PhotoLibrary.file(media.id ?? '')
  if (media.duration === undefined) await media.transImageType()
  return media.path
}

export class AlbumManager {
  /**
   * One page of the largest album. The records have a thumbnail, and no `path` until `loadFile`. A video's
   * `size` is in kilobytes. `maxSizeLimit` is in bytes, or -1 for none.
   */
  static async getSysImages(
    onItem: OnItem | undefined,
    count: number,
    type: AlbumType,
    start: number,
    { maxSizeLimit = DEFAULT_LIMIT }: { maxSizeLimit?: number } = {},
  ): Promise<CusMideaInfo[]> {
    const kind = type === AlbumType.image ? 'image' : 'video'
    const album = (await PhotoLibrary.albums(kind)).reduce<LibraryAlbum | undefined>(
      (kept, next) => (!kept || next.count > kept.count ? next : kept),
      undefined,
    )
    if (!album || start >= album.count || count <= 0) return []
    const items = await PhotoLibrary.items(album.id, kind, start, Math.min(start + count, album.count))
    return items.flatMap((item, at) => {
      const media = item.thumbPath ? _record(item, type, maxSizeLimit) : undefined
      onItem?.(media, at === items.length - 1, start + at)
      return media ?? []
    })
  }

  /** Fetches the item's own file, sets `path` and answers it. Fails when the item is gone or storage is full. */
  static async loadFile(media: CusMideaInfo): Promise<string> {
    if (media.path && (await files.exists(media.path))) return media.path
    const coming = _coming.get(media) ?? _fetch(media).finally(() => _coming.delete(media))
    _coming.set(media, coming)
    return coming
  }

  /** Answers whether the picture can be read. The record stays as it is otherwise. */
  static async getImageHeightAndWidth(media: CusMideaInfo): Promise<boolean> {
    try {
      const image = await createImageBitmap(await files.read(media.path ?? ''))
      media.width = image.width
      media.height = image.height
      image.close()
      return true
    } catch (error) {
      console.warn('Could not measure the picture', error)
      return false
    }
  }
}

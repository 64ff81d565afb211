import { CacheUserTool } from '@/cache/cache_user_tool'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { encodeImage } from '@/platform/images'
import { System } from '@/platform/system'
import { FileTool } from '@/utils/files/file_tool'
import { AndroidTool } from '@/utils/host/android_tool'
import { toast } from './toasts'

const MAX_BYTES = 20 * 1024 * 1024
/** What a canvas can write besides JPEG. */
const KEPT_TYPES: Record<string, string> = { '.png': 'image/png', '.webp': 'image/webp' }

export function imgSizeTooLargeToast(): void {
  toast('文件超出大小限制，最大允许8M')
}

/** The object-storage key of a photo in a team's or a competition's album. */
export function getAlbumOssPath(ownerID: number | string, path: string, isCompetition: boolean): string {
  const now = new Date()
  const day = [now.getMonth() + 1, now.getDate()].map((part) => String(part).padStart(2, '0')).join('-')
  const album = isCompetition ? 'competitionAlbum' : 'teamAlbum'
  return [album, now.getFullYear(), day, ownerID, CacheUserTool.user?.id, FileTool.getFileName(path)].join(
    '/',
  )
}

/** Answers the path of a picture below 20 MiB: this one, or an upright copy shrunk a tenth at a time. */
export async function compressImg(path: string): Promise<string> {
  const original = await files.read(path)
  if (original.size < MAX_BYTES) return path
  const suffix = FileTool.getFileSuffix(path).toLowerCase()
  const type = KEPT_TYPES[suffix] ?? 'image/jpeg'
  const image = await createImageBitmap(original)
  try {
    for (let tenths = 9; tenths > 0; tenths--) {
      // An iPhone can't draw a photo of 48 megapixels before it is small enough.
      const smaller = await encodeImage(image, type, tenths / 10).catch(() => undefined)
      if (!smaller || smaller.size >= MAX_BYTES) continue
      const name = FileTool.getFileName(suffix in KEPT_TYPES || suffix === '.jpeg' ? suffix : '.jpg')
      await files.write(FileTool.resourceFromNetPath + name, smaller)
      return FileTool.resourceFromNetPath + name
    }
    throw new Error(`Could not shrink ${path}`)
  } finally {
    image.close()
  }
}

/** Answers the path of a JPEG for a HEIC photo that the host can convert, else the given path. */
export async function formatImg(path: string, { jpgPath }: { jpgPath?: string } = {}): Promise<string> {
  if ((await (await files.read(path)).slice(4, 12).text()) !== 'ftypheic') return path
  const converted = await (Platform.isIOS ? System : AndroidTool)
    .heicToJpg(path, jpgPath)
    .catch(() => undefined)
  return converted && (await files.exists(converted)) ? converted : path
}

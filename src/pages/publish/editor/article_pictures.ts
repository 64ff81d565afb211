import { files } from '@/platform/files'
import type { Picture } from './pub_special_builder'

/** The pictures of an article, by path, as a field of that many pixels shows them. The caller revokes their addresses. */
export async function articlePictures(paths: string[], width: number): Promise<Map<string, Picture>> {
  const decode = async (path: string): Promise<[string, Picture]> => {
    const image = await createImageBitmap(await files.read(path))
    const ratio = image.width / image.height
    image.close()
    return [path, { url: await files.objectUrl(path), ratio, width }]
  }
  return new Map(await Promise.all(paths.map(decode)))
}

import { files } from '@/platform/files'
import { PubShareInstance } from '@/service/pub_share_instance'
import type { Picture } from './pub_special_builder'

/** The pictures of an article, by path, as a field of that many pixels shows them. The caller revokes their addresses. */
export async function articlePictures(width: number): Promise<Map<string, Picture>> {
  const decode = async ({ localPath }: { localPath: string }): Promise<[string, Picture]> => {
    const image = await createImageBitmap(await files.read(localPath))
    const ratio = image.width / image.height
    image.close()
    return [localPath, { url: await files.objectUrl(localPath), ratio, width }]
  }
  return new Map(await Promise.all(PubShareInstance.articleImgList.map(decode)))
}

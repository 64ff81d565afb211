import type { DisGroupModel } from '@/models/content/feed_models'
import { ShieldReqService } from '@/service/shield_req_service'

const CONTENT_TARGET = 2

/** Takes the blocks whose first item the user chose not to see out of a page of a feed. */
export async function dropShielded<P extends { list?: DisGroupModel[] } | undefined>(page: P): Promise<P> {
  if (!page?.list) return page
  const shields = new ShieldReqService()
  const shielded = await Promise.all(
    page.list.map((block) => {
      const item = block.displayDatas?.at(0)
      return (
        item && shields.checkShield(CONTENT_TARGET, { contentId: item.contentId, publishDate: item.pubTime })
      )
    }),
  )
  page.list = page.list.filter((_, index) => !shielded[index])
  return page
}

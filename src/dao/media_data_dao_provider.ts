import { DbProvider } from '@/db/db_provider'
import { DisMediaData } from '@/models/content/dis_parts'

/** The pictures and videos of the content items in the watch history. */
export class MediaDataDaoProvider extends DbProvider {
  readonly table = 'dis_play_media_data'

  /** Takes the place of the item's earlier media. */
  async batchInsert(contentID: string, media: DisMediaData[]): Promise<void> {
    const rows = media.map(
      ({ title, type, littleImg, bigImg, videoUrl, videoTime, videoSize, isOurSource }) =>
        this.inserting({
          contentId: contentID,
          title,
          type,
          littleImg,
          bigImg,
          videoUrl,
          videoTime,
          videoSize,
          isOurSource,
        }),
    )
    await this.run(this.deleting({ contentId: contentID }), ...rows)
  }

  /** The media of a content item, despite the name. */
  listByUserID(contentID: string | undefined): Promise<DisMediaData[]> {
    return this.select((row) => DisMediaData.fromJson(row), { contentId: contentID })
  }
}

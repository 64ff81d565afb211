/*
 * Loads a content item and its related news, each found by content id together with publish date.
 */
import { ContentDetailDataModel } from '@/models/content/content_detail_models'
import { FindPlazaModel } from '@/models/content/feed_models'
import { RequestGroup, type Text } from './request_group'

export class RequestContent extends RequestGroup {
  async getContentDetail(contentID: Text, PublishDate: Text) {
    const reply = await this.post('ContentDetail', { contentId: contentID, PublishDate })
    // An accepted reply without data also gives undefined here, while the related news below
    // checks acceptance only.
    return reply.ok && reply.hasData ? reply.one(ContentDetailDataModel) : undefined
  }

  async getRelatedNews(contentID: Text, PublishDate: Text) {
    const reply = await this.post('ContentDetailNews', { contentId: contentID, PublishDate })
    return reply.ok ? reply.one(FindPlazaModel) : undefined
  }
}

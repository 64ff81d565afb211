import { ContentDetailDataModel } from '@/models/content/content_detail_models'
import { FindPlazaModel } from '@/models/content/feed_models'
import { RequestGroup, type Text } from './request_group'

export class RequestContent extends RequestGroup {
  async getContentDetail(contentId: Text, PublishDate: Text) {
    const reply = await this.post('ContentDetail', { contentId, PublishDate })
    return reply.ok && reply.hasData ? reply.one(ContentDetailDataModel) : undefined
  }

  async getRelatedNews(contentId: Text, PublishDate: Text) {
    const reply = await this.post('ContentDetailNews', { contentId, PublishDate })
    return reply.ok ? reply.one(FindPlazaModel) : undefined
  }
}

import { MinePubCircleModel } from '@/models/content/feed_models'
import type { PubArticleModel, PublishMatchVideoModel } from '@/models/content/publish_models'
import { RequestGroup, type Text } from './request_group'

function _content({ content = [] }: PubArticleModel): string {
  return JSON.stringify(content)
}

export class RequestMinePublish extends RequestGroup {
  async getMinePublishCircle(minTime: Text) {
    const reply = await this.post('MyPost', { minTime })
    return reply.accepted().one(MinePubCircleModel) ?? new MinePubCircleModel()
  }

  async deleteMinePublishItem(contentId: Text, publishDate: Text) {
    const body = { contentId, publishDate, reason: null }
    const reply = await this.change('content', contentId, 'ContentDelete', body, { isDeleted: true })
    return reply.orRefusal('返回数据为空')
  }

  publishArticle(article: PubArticleModel) {
    return this.change('content', undefined, 'PublishArticle', {
      Title: article.title,
      Content: _content(article),
      ArticleType: article.ArticleType,
      TitleImg: article.TitleImg,
      SportType: article.SportType,
      RelatedType: article.RelatedType,
      RelatedTypeID: article.RelatedTypeID,
      Tags: article.Tags,
      ContentLite: article.ContentLite,
      SrcURL: article.SrcURL,
      SrcName: article.SrcName,
      videoId: article.videoId,
      provinceID: article.provinceID,
      cityID: article.cityID,
    })
  }

  publishAtlas(album: PubArticleModel) {
    const { title, RelatedType, RelatedTypeID, provinceID, cityID } = album
    const Content = _content(album)
    return this.change('content', undefined, 'PublishAlbum', {
      title,
      Content,
      RelatedType,
      RelatedTypeID,
      provinceID,
      cityID,
    })
  }

  publishCirclePost(post: PubArticleModel) {
    const { RelatedType, RelatedTypeID, isTopic, provinceID, cityID } = post
    const Content = _content(post)
    return this.change('content', undefined, 'CirclePost', {
      Content,
      RelatedType,
      RelatedTypeID,
      isTopic,
      provinceID,
      cityID,
    })
  }

  publishMatchVideo(video: PublishMatchVideoModel) {
    return this.change('match', video.matchId, 'PublishMatchVideo', video, { place: '比赛集锦' })
  }
}

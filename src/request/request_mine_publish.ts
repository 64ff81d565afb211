/*
 * Lists the user's own posts, deletes one, and publishes articles, albums, circle posts and match
 * videos. Publishing and deleting go through `change` with a kind and an id; the article, album
 * and circle post pass undefined, as they name no existing content. These three send their content
 * blocks as one JSON string made by `_content`, while a match video is sent as the model itself.
 */
import { MinePubCircleModel } from '@/models/content/feed_models'
import type { PubArticleModel, PublishMatchVideoModel } from '@/models/content/publish_models'
import { RequestGroup, type Text } from './request_group'

/**
 * The default stands in for a missing `content`, which then goes out as the string "[]".
 */
function _content({ content = [] }: PubArticleModel): string {
  return JSON.stringify(content)
}

export class RequestMinePublish extends RequestGroup {
  async getMinePublishCircle(minTime: Text) {
    const reply = await this.post('MyPost', { minTime })
    // An accepted reply that holds no model gives an empty one, so callers need no check for
    // undefined.
    return reply.accepted().one(MinePubCircleModel) ?? new MinePubCircleModel()
  }

  async deleteMinePublishItem(contentID: Text, publishDate: Text) {
    const body = { contentId: contentID, publishDate, reason: null }
    const reply = await this.change('content', contentID, 'ContentDelete', body, { isDeleted: true })
    return reply.orRefusal('返回数据为空')
  }

  publishArticle(article: PubArticleModel) {
    return this.change('content', undefined, 'PublishArticle', {
      Title: article.title,
      Content: _content(article),
      ArticleType: article.articleType,
      TitleImg: article.titleImg,
      SportType: article.sportType,
      RelatedType: article.relatedType,
      RelatedTypeID: article.relatedTypeID,
      Tags: article.tags,
      ContentLite: article.contentLite,
      SrcURL: article.srcURL,
      SrcName: article.srcName,
      videoId: article.videoID,
      provinceID: article.provinceID,
      cityID: article.cityID,
    })
  }

  publishAtlas(album: PubArticleModel) {
    // The fields picked here are all that is sent; tags or a source set on the album stay behind.
    const { title, relatedType, relatedTypeID, provinceID, cityID } = album
    return this.change('content', undefined, 'PublishAlbum', {
      title,
      Content: _content(album),
      RelatedType: relatedType,
      RelatedTypeID: relatedTypeID,
      provinceID,
      cityID,
    })
  }

  publishCirclePost(post: PubArticleModel) {
    const { relatedType, relatedTypeID, isTopic, provinceID, cityID } = post
    return this.change('content', undefined, 'CirclePost', {
      Content: _content(post),
      RelatedType: relatedType,
      RelatedTypeID: relatedTypeID,
      isTopic,
      provinceID,
      cityID,
    })
  }

  publishMatchVideo(video: PublishMatchVideoModel) {
    return this.change('match', video.matchID, 'PublishMatchVideo', video, { place: '比赛集锦' })
  }
}

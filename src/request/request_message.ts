import { FollUserEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { FansDataModel } from '@/models/account/follow_models'
import { MsgModel, NotiModel } from '@/models/account/message_models'
import { CommentModel } from '@/models/content/comment_models'
import type { Json } from '@/platform/model'
import { G } from '@/utils/g'
import { announceFollow } from './follows'
import { RequestGroup, type Text } from './request_group'

export class RequestMessage extends RequestGroup {
  /** A refusal without data fails, as with the two lists of notifications. */
  async getMessage() {
    const reply = await this.post('Message')
    return reply.rows(MsgModel)
  }

  async getMyGetComment(getType: number, minTime: Text) {
    const reply = await this.post('MyGetComment', { getType, minTime })
    return reply.page(CommentModel)
  }

  async getNotice(minTime: Text, noticeType: number) {
    const reply = await this.post('Notice', { noticeType, minTime })
    return reply.page(NotiModel)
  }

  async getMyFans(minTime: Text) {
    const reply = await this.post('MyFans', { minTime })
    return reply.okOrToast() ? reply.page(FansDataModel) : undefined
  }

  getUserFavoriteCreate(
    FavoriteID: Text,
    type: FavType,
    { sportType, publishDate }: { sportType?: number; publishDate?: string } = {},
  ) {
    return this._follow(true, type, FavoriteID, sportType, { PublishDate: publishDate })
  }

  getUserFavoriteDelete(FavoriteID: Text, type: FavType, { sportType }: { sportType?: number } = {}) {
    return this._follow(false, type, FavoriteID, sportType)
  }

  private async _follow(isFavorite: boolean, type: FavType, id: Text, sportType?: number, more: Json = {}) {
    const endpoint = isFavorite ? 'UserFavoriteCreate' : 'UserFavoriteDelete'
    const reply = await this.post(endpoint, {
      FavoriteType: type,
      FavoriteID: id,
      SportType: sportType,
      ...more,
    })
    if (type === FavType.user) G.eventBus.fire(new FollUserEBModel())
    if (reply.ok) announceFollow({ type, id, sportType }, isFavorite, reply.askedAt)
    return reply
  }
}

import { FollUserEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { FansDataModel } from '@/models/account/follow_models'
import { MsgModel, NotiModel } from '@/models/account/message_models'
import { CommentModel } from '@/models/content/comment_models'
import type { Json } from '@/platform/model'
import { G } from '@/utils/g'
import { RequestGroup, type Text } from './request_group'

export class RequestMessage extends RequestGroup {
  /** Fails when the reply has no data, like the two lists of notifications. */
  async getMessage() {
    const reply = await this.post('Message')
    return reply.require(reply.list(MsgModel))
  }

  async getMyGetComment(getType: number, minTime: Text) {
    const reply = await this.post('MyGetComment', { getType, minTime })
    return reply.require(reply.one(CommentModel))
  }

  async getNotice(minTime: Text, noticeType: number) {
    const reply = await this.post('Notice', { noticeType, minTime })
    return reply.require(reply.one(NotiModel))
  }

  async getMyFans(minTime: Text) {
    const reply = await this.post('MyFans', { minTime })
    return reply.okOrToast() && reply.hasData ? reply.one(FansDataModel) : undefined
  }

  getUserFavoriteCreate(
    FavoriteID: Text,
    type: FavType,
    { sportType, publishDate }: { sportType?: number; publishDate?: string } = {},
  ) {
    return this._follow('UserFavoriteCreate', type, {
      FavoriteID,
      SportType: sportType,
      PublishDate: publishDate,
    })
  }

  getUserFavoriteDelete(FavoriteID: Text, type: FavType, { sportType }: { sportType?: number } = {}) {
    return this._follow('UserFavoriteDelete', type, { FavoriteID, SportType: sportType })
  }

  private async _follow(endpoint: string, FavoriteType: FavType, body: Json) {
    const reply = await this.post(endpoint, { FavoriteType, ...body })
    if (FavoriteType === FavType.user) G.eventBus.fire(new FollUserEBModel())
    return reply
  }
}

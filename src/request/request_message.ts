/*
 * Reads the user's messages, comments, notices and fans, and adds or removes favourites. The reads
 * each post once and turn the reply into models; those that take `minTime` pass it on as given and
 * return a page instead of plain rows. Both favourite methods go through `_follow`, which hands
 * the request to `sendFollow` with this object's client.
 */
import { FollUserEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { FansDataModel } from '@/models/account/follow_models'
import { MsgModel, NotiModel } from '@/models/account/message_models'
import { CommentModel } from '@/models/content/comment_models'
import type { Json } from '@/platform/model'
import { G } from '@/utils/g'
import { type Followed, sendFollow } from './follows'
import { RequestGroup, type Text } from './request_group'

export class RequestMessage extends RequestGroup {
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
    return (await this.post('MyFans', { minTime })).orTell().page(FansDataModel)
  }

  getUserFavoriteCreate(
    FavoriteID: Text,
    type: FavType,
    { sportType, publishDate }: { sportType?: number; publishDate?: string } = {},
  ) {
    return this._follow({ type, id: FavoriteID, sportType }, true, { PublishDate: publishDate })
  }

  getUserFavoriteDelete(FavoriteID: Text, type: FavType, { sportType }: { sportType?: number } = {}) {
    return this._follow({ type, id: FavoriteID, sportType }, false)
  }

  private async _follow(thing: Followed, isFavorite: boolean, more?: Json) {
    const reply = await sendFollow(this.client, thing, isFavorite, more)
    // The type alone decides: following and unfollowing a user both fire the event, once
    // `sendFollow` has resolved. If that rejects, nothing is fired.
    if (thing.type === FavType.user) G.eventBus.fire(new FollUserEBModel())
    return reply
  }
}

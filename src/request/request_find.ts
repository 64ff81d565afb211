/*
 * Sends the requests for content feeds, the discovery tab, live rooms, likes and reports, and
 * turns most replies into models. Feeds that need no special handling go through `_feed`, which
 * posts, reads a page of blocks and removes what the user has shielded. Other calls differ in what
 * a refusal becomes: undefined, 0, false or the bare reply, so callers have to look at the method
 * they use.
 */
import type { ReModel } from '@/models/account/report_models'
import {
  FindActivityModel,
  FindFollowData,
  FindPlazaModel,
  FindTopContentModel,
  GroupDataModel,
} from '@/models/content/feed_models'
import { AnchorModel } from '@/models/live/anchor_model'
import { LiRoomDetailDataModel, LiRoomDetailProgramMenuModel } from '@/models/live/li_room_detail_data_model'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { G } from '@/utils/g'
import { RequestGroup, spelled, type Text } from './request_group'
import { dropShielded } from './shield_filter'
import { feedSport } from './sport_filter'

interface FeedStart {
  minTime: Text
  /** 0 the newest first, 1 the hottest. */
  getType: number
}

export class RequestFind extends RequestGroup {
  // Feeds, without what the user shielded

  getFindPlaza(minTime: Text) {
    return this._feed('ContentList', { minTime })
  }

  getFindPlazaFollows(minTime: Text) {
    return this._feed('FollowContentList', { minTime })
  }

  getCircleMain(body: FeedStart & { communityID: string }) {
    // `spelled` matches names regardless of case, so `communityID` goes out as `communityId`,
    // while `minTime` and `getType` keep their names.
    return this._feed('CirlcleCont', spelled(body, 'communityId'))
  }

  getTopicCont(body: FeedStart & { topicName: string }) {
    return this._feed('TopicCont', body)
  }

  async getSmallVideo({ isFirst }: { isFirst?: boolean } = {}) {
    // Tests for undefined and not for truth, so an explicit false is still sent; without the
    // option the body is empty.
    const reply = await this.post('SmallVideo', isFirst === undefined ? {} : { IsFirstLoad: isFirst })
    // Doesn't use `_feed`, because the reply takes its own failure text before it is read as a
    // page. The shield filter therefore has to be applied here as well.
    return dropShielded(reply.coded.orTell('数据获取失败').page(FindPlazaModel))
  }

  /**
   * Not filtered: shielded items that are asked for by id are returned too.
   */
  async contentListByIds(contentIDs: string[]) {
    const reply = await this.post('ContentListByIds', { contentIds: contentIDs })
    return reply.page(FindPlazaModel)
  }

  /**
   * A single user's posts, also without the shield filter. `getType` is fixed, so a caller chooses
   * only the user and the cursor.
   */
  async userCont(body: { userID: Text; minTime: Text }) {
    const reply = await this.post('UserCont', { ...body, getType: 0 })
    return reply.page(FindPlazaModel)
  }

  // The discovery tab

  async getFindTopic() {
    // The sport is read from `G` at the time of the call, so a changed choice takes effect with
    // the next load.
    const reply = await this.post('Find', feedSport(G.customSportType))
    return reply.page(FindTopContentModel)
  }

  async getFindActivity(page: number) {
    return (await this.post('FindActivity', { page })).rows(FindActivityModel)
  }

  async getFindLive() {
    return (await this.post('FindLive')).list(GroupDataModel, 'groupData')
  }

  async getRecommendFollows() {
    const reply = await this.post('SuggestedFollows')
    return reply.orTell('数据获取失败').orToast(reply.list(FindFollowData), '数据获取失败')
  }

  // Live rooms

  async getAnchorList(page: number, { keyWords }: { keyWords?: string } = {}) {
    return (await this.post('MoreLiveAuthorList', { page, keyWords })).rows(AnchorModel)
  }

  async liveRoomDetails(RoomID: Text) {
    const reply = await this.post('LiveRoomDetails', { RoomID })
    return reply.ok ? reply.one(LiRoomDetailDataModel) : undefined
  }

  /** Nothing when the reply has no list: a room shows its basic menus then. */
  async liveRoomMenus({ roomID, programID = '' }: { roomID: Text; programID?: string }) {
    // The keys are written out because the server's names differ from the parameters in case.
    // Without a programme an empty text is sent.
    return (await this.post('LiveRoomMenus', { RoomID: roomID, ProgramID: programID })).list(
      LiRoomDetailProgramMenuModel,
    )
  }

  async liveRoomMatchList(RoomID: Text, page: number) {
    return (await this.post('LiveRoomMatchList', { RoomID, page })).rows(MatInfoDataModel)
  }

  async liveAuthorPlayBacks(userID: Text, page: number) {
    return (await this.post('LiveAuthorPlayBacks', { userID, page })).rows(MatDetailVideoModel)
  }

  async liveAuthorProgramList(userID: Text, page: number) {
    return (await this.post('LiveAuthorProgramList', { userID, page })).rows(MatActivModel)
  }

  /** Answers the room's like count, or 0. */
  async updateLikeCount(count: number, chatRoomID: Text) {
    const { ok, data } = await this.post(
      'LikeChatRoom',
      { ChatRoomId: chatRoomID, Count: count },
      { quiet: true },
    )
    // A count that arrives as text also gives 0, so 0 can't be told from a refusal and shouldn't
    // overwrite a known count unchecked.
    return ok && typeof data === 'number' ? data : 0
  }

  // Likes and reports

  /** Likes, or takes the like back. */
  async userLikeCont(contentID: Text, PublishDate: Text) {
    // True says only that the server accepted the call, not whether the like is now set; the
    // caller has to keep track of that. The empty `place` names no page where the user could look
    // up the result.
    return (await this.post('UserLikeCont', { contentId: contentID, PublishDate }, { place: '' })).ok
  }

  /** Shows the server's message, also on success. */
  async userLikeComment(id: Text) {
    return (await this.post('UserLikeComment', { id }, { place: '' })).tell()
  }

  /** Accepted with `status` 1. */
  report(report: ReModel) {
    // Writes into the caller's own record, which keeps the default reason afterwards. An empty
    // text is replaced just like a missing one.
    report.reasonCont ||= '默认'
    return this.post('Report', report, { place: '' })
  }

  private async _feed(endpoint: string, body: object) {
    // The filter runs on the parsed page. When the shield records can't be read, the feed comes
    // back unfiltered and doesn't fail.
    return dropShielded((await this.post(endpoint, body)).page(FindPlazaModel))
  }
}

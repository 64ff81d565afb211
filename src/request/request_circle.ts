/*
 * Asks the server for circles and topics and turns the replies into models. The lists go through
 * `rows`, so an accepted reply without data is an empty list, while a refusal without a list
 * throws.
 */
import { TabBarDataModel } from '@/models/config/tab_models'
import {
  CircleMainPageCircleDataModel,
  CircleMainPageDataModel,
  HuatiDataModel,
} from '@/models/content/circle_models'
import { RequestGroup, type Text } from './request_group'

export class RequestCircle extends RequestGroup {
  async getAllCircleTabs() {
    return (await this.post('CircleTabs')).rows(TabBarDataModel)
  }

  async getCircleList({ page, tabID }: { page?: number; tabID?: string }) {
    return (await this.post('CircleCommunity', { tabid: tabID, page })).rows(CircleMainPageCircleDataModel)
  }

  async loadCirlcleHome(communityID: Text) {
    const reply = await this.post('CirlcleHome', { communityId: communityID })
    return reply.page(CircleMainPageDataModel)
  }

  async getHotTopicList(page: number) {
    return (await this.post('HotTopicList', { page })).rows(HuatiDataModel)
  }

  async getHuatiList(page: number, { searchkey }: { searchkey?: string } = {}) {
    return (await this.post('CircleTopic', { searchkey, page })).rows(HuatiDataModel)
  }

  /** A topic's page has the head of a circle's. */
  async getHuatiHomeHead(name: Text) {
    // `#足球#` is asked for as `足球`; a missing name stays missing.
    const reply = await this.post('TopicHome', { topicName: name?.replaceAll('#', '') })
    // A refusal throws in `accepted`, so nothing is returned only when an accepted reply holds no
    // readable topic.
    const topic = reply.accepted().one(HuatiDataModel)
    if (!topic) return undefined
    const {
      topicID: circleID,
      topicName: circleName,
      topicPic: circlePic,
      followCount,
      isFlow,
      introduction,
    } = topic
    // Only these six fields are carried over; whatever else the topic has is lost here.
    return CircleMainPageCircleDataModel.of({
      circleID,
      circleName,
      circlePic,
      followCount,
      isFlow,
      introduction,
    })
  }
}

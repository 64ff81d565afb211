/*
 * Reads circles and topics from JSON and reports whether the user follows them. Both models carry
 * an id and a follow mark under names of their own, and their `relations` getters turn these into
 * `RelationNews` entries of one common shape.
 */
import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import { type Fields, int, list, Model, record, text } from '@/platform/model'

/** A circle, or the head of a topic. */
export class CircleMainPageCircleDataModel extends Model {
  circleID?: string
  circleName?: string
  circlePic?: string
  /**
   * The counts are read as text and need parsing before any arithmetic.
   */
  followCount?: string
  postCount?: string
  /** 1 when the user follows it. */
  isFlow?: number
  introduction?: string
  h5Url?: string

  static fields: Fields<CircleMainPageCircleDataModel> = {
    circleID: text.key('circleId'),
    circleName: text,
    circlePic: text,
    followCount: text,
    postCount: text,
    isFlow: int,
    introduction: text,
    h5Url: text,
  }

  /**
   * Built anew at each access from the current id and mark. The `FavType` keeps a circle and a
   * topic with the same id apart.
   */
  get relations(): RelationNews[] {
    return [{ type: FavType.clique, id: this.circleID, is: this.isFlow }]
  }
}

export class CircleMainPageDataModel extends Model {
  circle?: CircleMainPageCircleDataModel

  static fields: Fields<CircleMainPageDataModel> = {
    circle: record(() => CircleMainPageCircleDataModel),
  }
}

/** A topic. */
export class HuatiDataModel extends Model {
  topicID?: string
  topicName?: string
  topicPic?: string
  topicBackground?: string
  followCount?: string
  /** 1 when the user follows it. */
  isFlow?: number
  introduction?: string
  /** 1 among them marks a hot topic. */
  attributes?: number[]

  static fields: Fields<HuatiDataModel> = {
    topicID: text.key('topicId'),
    topicName: text,
    topicPic: text,
    topicBackground: text,
    followCount: text,
    isFlow: int,
    introduction: text,
    attributes: list(int),
  }

  /**
   * With `topicID` "7" and `isFlow` 1 this gives one entry with id "7" and `is` 1. A missing
   * `isFlow` is passed on as undefined, not as 0.
   */
  get relations(): RelationNews[] {
    return [{ type: FavType.topic, id: this.topicID, is: this.isFlow }]
  }
}

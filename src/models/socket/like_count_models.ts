import { type Fields, int, Model, record, text } from '@/platform/model'

export class LiveRoomLikeCountWebSocketDataModel extends Model {
  likeCount?: number

  static fields: Fields<LiveRoomLikeCountWebSocketDataModel> = { likeCount: int }
}

/** One live room's like count, as it is pushed. */
export class LiveRoomLikeCountWebSocketModel extends Model {
  /** The live room's id. */
  dataID?: string
  data?: LiveRoomLikeCountWebSocketDataModel

  static fields: Fields<LiveRoomLikeCountWebSocketModel> = {
    dataID: text,
    data: record(() => LiveRoomLikeCountWebSocketDataModel),
  }
}

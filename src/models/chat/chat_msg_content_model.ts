import { parseStr } from '@/platform/loose'
import { type Fields, type Json, list, local, looseInt, looseText, Model } from '@/platform/model'
import { levelLabel } from '../account/user_data_model'
import type { LiSourceModel } from '../live/li_source_model'

export enum ChatMsgType {
  text = 0,
  /** Someone entered the room; the message carries the member count. */
  enter = 1,
  gift = 3,
}

const CHAT_VIP_IDS = ['10000', '10001', '10003']

export class ChatMsgContentModel extends Model {
  /** A `ChatMsgType`; any other value is a plain message. */
  type?: number
  msgId?: string
  chatRoomId?: string
  chatMsg?: string
  msgColor: string[] = []
  sendTime?: string
  userId?: string
  nickName?: string
  userFace?: string
  userLevel?: number
  lvLabel?: string
  lvColor?: string
  vipId?: string
  memberCount?: number
  matchID?: number
  sportType?: number
  /** Who receives a gift: 1 a team, 2 a player, 3 the streamer. */
  toType?: number
  toId?: string
  toName?: string
  toPlayerNo?: string
  giftID?: string
  giftCount?: number
  /** 1, 2 or 3 on a line of live commentary: the show type of its push. */
  broadcastType?: number

  static fields: Fields<ChatMsgContentModel> = {
    type: looseInt,
    msgId: looseText,
    chatRoomId: looseText,
    chatMsg: looseText,
    msgColor: list(looseText).or(() => []),
    sendTime: looseText,
    userId: looseText,
    nickName: looseText,
    userFace: looseText,
    userLevel: looseInt,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipId: looseText,
    memberCount: looseInt,
    matchID: looseInt,
    sportType: looseInt,
    toType: looseInt,
    toId: looseText,
    toName: looseText,
    toPlayerNo: looseText,
    giftID: looseText,
    giftCount: looseInt,
    broadcastType: local,
  }

  protected afterRead(json: Json) {
    // Rows of a room's history name their id differently and don't mark gifts.
    if (this.msgId != null || json.id == null) return
    this.msgId = parseStr(json.id)
    if (this.giftID) this.type = ChatMsgType.gift
  }

  get isVip(): boolean {
    return CHAT_VIP_IDS.includes(this.vipId ?? '')
  }

  get isBroadcast(): boolean {
    return [1, 2, 3].includes(this.broadcastType ?? 0)
  }

  /** The source that the sender streams, if any. */
  getLiveSource(sources: LiSourceModel[] | undefined): LiSourceModel | undefined {
    return this.userId == null ? undefined : sources?.find((source) => source.authorUserID === this.userId)
  }
}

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
  msgID?: string
  chatRoomID?: string
  chatMsg?: string
  msgColor: string[] = []
  sendTime?: string
  userID?: string
  nickName?: string
  userFace?: string
  userLevel?: number
  lvLabel?: string
  lvColor?: string
  vipID?: string
  memberCount?: number
  matchID?: number
  sportType?: number
  /** Who receives a gift: 1 a team, 2 a player, 3 the streamer. */
  toType?: number
  toID?: string
  toName?: string
  toPlayerNo?: string
  giftID?: string
  giftCount?: number
  /** 1, 2 or 3 on a line of live commentary: the show type of its push. */
  broadcastType?: number

  static fields: Fields<ChatMsgContentModel> = {
    type: looseInt,
    msgID: looseText.key('msgId'),
    chatRoomID: looseText.key('chatRoomId'),
    chatMsg: looseText,
    msgColor: list(looseText).or(() => []),
    sendTime: looseText,
    userID: looseText.key('userId'),
    nickName: looseText,
    userFace: looseText,
    userLevel: looseInt,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipID: looseText.key('vipId'),
    memberCount: looseInt,
    matchID: looseInt,
    sportType: looseInt,
    toType: looseInt,
    toID: looseText.key('toId'),
    toName: looseText,
    toPlayerNo: looseText,
    giftID: looseText,
    giftCount: looseInt,
    broadcastType: local,
  }

  protected afterRead(json: Json) {
    // Rows of a room's history name their id differently and don't mark gifts.
    if (this.msgID != null || json.id == null) return
    this.msgID = parseStr(json.id)
    if (this.giftID) this.type = ChatMsgType.gift
  }

  get isVip(): boolean {
    return CHAT_VIP_IDS.includes(this.vipID ?? '')
  }

  get isBroadcast(): boolean {
    return [1, 2, 3].includes(this.broadcastType ?? 0)
  }

  /** The source that the sender streams, if any. */
  getLiveSource(sources: LiSourceModel[] | undefined): LiSourceModel | undefined {
    return this.userID == null ? undefined : sources?.find((source) => source.authorUserID === this.userID)
  }
}

/*
 * Converts chat messages into gift records and back. On the way in, the gift is looked up in the
 * cache by its id and the numeric receiver code becomes a kind; on the way out, the kind becomes a
 * code again. The round trip is not exact: "away" goes out as 1 and comes back as "home".
 */
import { ImageGifCached } from '@/cache/image_gif_cached'
import { UserDataModel } from '@/models/account/user_data_model'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import type { GiftDataModel } from '@/models/wallet/gift_models'
import { Struct } from '@/platform/model'

export type SendToType = 'home' | 'away' | 'player' | 'author'

/** The server doesn't tell the two teams apart. */
const TO_TYPES: Record<SendToType, number> = { home: 1, away: 1, player: 2, author: 3 }

export type GiftReceiver = Pick<
  LiChatGiftModel,
  'sendToType' | 'sendToID' | 'sendToName' | 'sendToPlayerNo' | 'playerTeamID'
>

/** One gift: what a banner or a chat row shows, or what the gift sheet sends. */
export class LiChatGiftModel extends Struct {
  sender?: UserDataModel
  sendToType?: SendToType
  sendToID?: string
  sendToName?: string
  sendToPlayerNo?: string
  playerTeamID?: number
  chatRoomID?: string
  gift?: GiftDataModel
  giftSum?: number
  text?: string

  /**
   * A gift id that the cache doesn't know leaves `gift` undefined, and such a model gets no
   * banner. A `toType` other than 1, 2 or 3 leaves `sendToType` undefined in the same way.
   */
  static fromMsg(message: ChatMsgContentModel): LiChatGiftModel {
    const { userID: id, nickName, userFace: photo, userLevel: level, vipID } = message
    return LiChatGiftModel.of({
      sender: UserDataModel.of({ id, nickName, photo, level, vipID }),
      sendToType: (['home', 'player', 'author'] as const).find((kind) => TO_TYPES[kind] === message.toType),
      sendToID: message.toID,
      sendToName: message.toName,
      sendToPlayerNo: message.toPlayerNo,
      gift: ImageGifCached.getById(message.giftID),
      giftSum: message.giftCount,
      text: message.chatMsg,
    })
  }

  /**
   * Since no code is 0, undefined here means that the receiver's kind isn't set.
   */
  get toType(): number | undefined {
    return this.sendToType && TO_TYPES[this.sendToType]
  }

  /**
   * The room and the player's team are not part of the message; whoever needs them has to read
   * them from the model.
   */
  toMsg(): ChatMsgContentModel {
    return ChatMsgContentModel.of({
      userID: this.sender?.id,
      nickName: this.sender?.nickName,
      userFace: this.sender?.photo,
      userLevel: this.sender?.level,
      chatMsg: this.text,
      toType: this.toType,
      toID: this.sendToID,
      toName: this.sendToName,
      toPlayerNo: this.sendToPlayerNo,
      giftID: this.gift?.id,
      giftCount: this.giftSum,
    })
  }
}

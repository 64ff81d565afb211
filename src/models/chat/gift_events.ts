import { Struct } from '@/platform/model'
import type { ChatMsgContentModel } from './chat_msg_content_model'

/** A gift message arrived. */
export class GiftMsgEventModel extends Struct {
  msg?: ChatMsgContentModel
}

/** The user sent a gift. */
export class GiftSendSuccessEventModel<Gift = unknown> extends Struct {
  /** The gift sheet's record of it. */
  gift?: Gift
}

/** A receiver was chosen in the gift sheet. */
export class GiftSendToTypeEventModel extends Struct {}

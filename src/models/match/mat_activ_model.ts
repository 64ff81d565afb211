import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import { levelLabel, userLevel } from '@/models/account/user_data_model'
import { bool, type Fields, int, looseText, Model, text } from '@/platform/model'

/** The status in which an activity or a live programme opens as a match's live room, not a plain one. */
export const ExtensionSportTypeEnum = { value: 1 } as const

/** What a record says of an activity and its start. */
export type ActivityNews = Pick<
  MatActivModel,
  'id' | 'title' | 'titleImg' | 'roomID' | 'status' | 'startTime'
>

/** A live activity. */
export class MatActivModel extends Model {
  id?: string
  title?: string
  titleImg?: string
  roomID?: string
  /** 0 not started, 1 live, 2 ended. */
  status?: number
  startTime?: string
  address?: string
  isFav?: boolean
  authorName?: string
  authorPhoto?: string
  level?: number
  lvLabel?: string
  lvColor?: string
  vipID?: string

  static fields: Fields<MatActivModel> = {
    id: text,
    title: text,
    titleImg: text,
    roomID: text,
    status: int,
    startTime: text,
    address: text,
    isFav: bool.or(false),
    authorName: text,
    authorPhoto: text,
    level: userLevel.readOnly(),
    lvLabel: levelLabel.readOnly(),
    lvColor: looseText.readOnly(),
    vipID: text.readOnly().key('vipId'),
  }

  get activity(): ActivityNews {
    return this
  }

  get relations(): RelationNews[] {
    // It also reads as false where the server leaves it out.
    return [{ type: FavType.liveActivity, id: this.id, is: this.isFav || undefined }]
  }
}

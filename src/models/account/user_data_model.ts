import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import { getInt } from '@/platform/loose'
import {
  bool,
  custom,
  type Fields,
  flag,
  type Json,
  looseInt,
  looseReal,
  looseText,
  Model,
  text,
  tryInt,
} from '@/platform/model'

const VIP_IDS = ['10000', '10001', '10003', '10005']

/** The `level` field of a row whose user, without one, is at the first. */
export const userLevel = custom((value) => getInt(value ?? 1))

/** The `lvLabel` field of any user-like record. */
export const levelLabel = custom((_, json): string => UserDataModel.getLvLabel(json))

/** The signed-in user, or any other. */
export class UserDataModel extends Model {
  id?: string
  userName?: string
  nickName?: string
  phoneNo?: string
  photo?: string
  signature?: string
  sex?: number
  province?: string
  city?: string
  areas?: string
  height?: string
  weight?: string
  birthday?: string
  profession?: string
  emergencyContact?: string
  emergencyContactPhone?: string
  accessToken?: string
  refreshToken?: string
  wechatAvatar?: string
  wechatNickname?: string
  wechatUnionid?: string
  /** 0 until the user has chosen a nickname. */
  updatedNickname?: number
  /** Real-name verification: 1 verified, 2 under review. */
  authStatus?: number
  level?: number
  lvLabel?: string
  lvColor?: string
  vipID?: string
  vipExpireTime?: string
  fansSum?: number
  /** How many users this one follows. */
  followManSum?: number
  praiseSum?: number
  worthSum?: number
  /** Whether the signed-in user follows this one. */
  isFavorite?: boolean
  canLive?: boolean
  roomID?: string
  todaySign?: boolean
  isFbPlayer?: boolean
  isBtbPlayer?: boolean
  isFbCoach?: boolean
  isBtbCoach?: boolean
  isFbReferee?: boolean
  isBtbReferee?: boolean

  static fields: Fields<UserDataModel> = {
    id: looseText,
    userName: looseText,
    nickName: looseText,
    phoneNo: looseText,
    photo: looseText,
    signature: looseText,
    sex: looseInt,
    province: looseText,
    city: looseText,
    areas: looseText,
    height: looseText,
    weight: looseText,
    birthday: looseText,
    profession: looseText,
    emergencyContact: looseText,
    emergencyContactPhone: looseText,
    accessToken: looseText,
    refreshToken: looseText,
    wechatAvatar: looseText,
    wechatNickname: looseText,
    wechatUnionid: looseText,
    updatedNickname: looseInt.or(1),
    authStatus: looseInt,
    level: looseInt,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipID: looseText.key('vipId'),
    vipExpireTime: looseText,
    fansSum: looseInt,
    followManSum: looseInt,
    // Sent as text, and not always as that of a number.
    praiseSum: tryInt,
    worthSum: looseReal,
    isFavorite: bool,
    canLive: bool,
    roomID: looseText,
    todaySign: bool,
    isFbPlayer: flag,
    isBtbPlayer: flag,
    isFbCoach: flag,
    isBtbCoach: flag,
    isFbReferee: flag,
    isBtbReferee: flag,
  }

  get relations(): RelationNews[] {
    return [{ type: FavType.user, id: this.id, is: this.isFavorite, count: this.fansSum }]
  }

  static getLvLabel(json: Json): string {
    // Some replies misspell the key.
    const label = text.read(json.lvLabel ?? json.lvLable, json)
    return label ?? `Lv.${Math.max(getInt(json.level ?? 1), getInt(json.userLevel ?? 1))}`
  }

  get isVip(): boolean {
    return VIP_IDS.includes(this.vipID ?? '')
  }
}

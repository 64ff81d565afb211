import { bool, type Fields, looseInt, looseText, Model, Struct, text } from '@/platform/model'

/** Fired on sign-out, and on every sign-in but Apple's. `UserModelNoti.identity` tells of all. */
export class LoginEBModel extends Struct {
  isLogin = false
}

/** The host's answer to a one-tap login. */
export class OneKeyLoginResultModel extends Model {
  /** 0 is success. */
  retCode?: number
  retCodeStr?: string
  token?: string
  requestID?: string

  static fields: Fields<OneKeyLoginResultModel> = {
    retCode: looseInt,
    retCodeStr: looseText,
    token: looseText,
    requestID: looseText.key('requestId'),
  }

  static readonly CODE_ERROR = -1
}

export class RealNameAuthModel extends Model {
  realName?: string
  idCard?: string
  bindMobile?: string

  static fields: Fields<RealNameAuthModel> = {
    realName: looseText,
    idCard: looseText,
    bindMobile: looseText,
  }
}

/** The host's result of a real-name verification step. */
export class RZEventModel extends Model {
  idCard?: string
  name?: string
  success?: boolean
  msg?: string

  static fields: Fields<RZEventModel> = {
    idCard: text,
    name: text,
    success: bool,
    msg: text,
  }
}

import { bool, type Fields, int, type Json, looseText, Model, text } from '@/platform/model'

/** An order, as the host hands it to a payment app. */
export class PayParamModel extends Model {
  /** 3 Alipay, 4 WeChat. */
  payType?: number
  appID?: string
  partnerID?: string
  prepayID?: string
  packageValue?: string
  nonceStr?: string
  timestamp?: string
  /** WeChat's signature. For Alipay the whole signed order text, which its app takes as it is. */
  sign?: string
  payNo?: string
  orderID?: string
  orderNo?: string
  matchID?: number

  static fields: Fields<PayParamModel> = {
    payType: int,
    appID: text.key('appId'),
    partnerID: text.key('partnerId'),
    prepayID: text.key('prepayId'),
    packageValue: text,
    nonceStr: text,
    timestamp: looseText,
    sign: text,
    payNo: text,
    orderID: text,
    orderNo: text,
    matchID: int.key('matchId'),
  }

  /** Reads the server's form, which has the payment provider's lower-case keys. */
  static fromJsonLower(json: Json): PayParamModel {
    return PayParamModel.fromJson({
      ...json,
      appId: json.appid,
      partnerId: json.partnerid,
      prepayId: json.prepayid,
      packageValue: json.package,
      nonceStr: json.noncestr,
    })
  }
}

export class PayResultModel extends Model {
  matchID?: number
  orderID?: string
  orderNo?: string
  payType?: number
  success?: boolean
  msg?: string

  static fields: Fields<PayResultModel> = {
    matchID: int.key('matchId'),
    orderID: text,
    orderNo: text,
    payType: int,
    success: bool,
    msg: text,
  }
}

/*
 * Reads the wallet's balance, offers, coupons and gifts, and places or cancels its orders. For a
 * top-up, `getTicketRecharge` comes first and gives the parameters to pay with;
 * `getTicketRechargeResult` then asks by order number what came of it.
 */
import { GiftListDataModel } from '@/models/wallet/gift_models'
import { PayParamModel } from '@/models/wallet/pay_models'
import { CouModel, TicketRechargeListModel } from '@/models/wallet/ticket_models'
import { G } from '@/utils/g'
import { RequestGroup, type Text } from './request_group'

const PAYMENT_FAILED = '支付失败'

export class RequestWallet extends RequestGroup {
  /** The balance, in tickets. A refusal is a failure, not an empty wallet. */
  async getUserWallet() {
    const { data } = (await this.post('UserWallet', { type: 2 })).accepted()
    // The balance may come as a number or as text: "12.5" gives 12.5, while "abc" or a missing
    // value gives 0.
    return (typeof data === 'number' || typeof data === 'string') && Number.isFinite(+data) ? +data : 0
  }

  async getRechargeList() {
    return (await this.post('TicketRechargeList')).orTell('列表获取失败').one(TicketRechargeListModel)
  }

  /** Places the order that the host then pays. */
  async getTicketRecharge(goodsID: Text, payType: number) {
    const reply = await this.post('TicketRecharge', { goodsId: goodsID, payType, redPacketId: '' })
    if (!reply.okOrToast(PAYMENT_FAILED)) return undefined
    try {
      // An accepted order without payment parameters throws here and is shown like a refusal, so
      // undefined always means that the user has been told.
      return PayParamModel.fromJsonLower(reply.require(reply.map))
    } catch {
      G.toast(PAYMENT_FAILED)
      return undefined
    }
  }

  getTicketRechargeResult(orderNo: Text) {
    return this.post('TicketRechargeResult', { orderNo })
  }

  async getMyCoupons() {
    return (await this.post('MyCoupons')).orTell().rows(CouModel)
  }

  async cancelCouponOrder(couponID: Text) {
    const reply = await this.change(
      'wallet',
      undefined,
      'CouponOrderCancel',
      { couponID },
      { place: '观赛券' },
    )
    return reply.okOrToast('操作失败')
  }

  async getMyGiftList(RefreshTime: Text, isReceived: boolean) {
    const reply = await this.post(isReceived ? 'MyReceivedGiftList' : 'MyGivingGiftList', {
      RefreshTime,
      page: 1,
    })
    return reply.orTell().page(GiftListDataModel)
  }
}

import { randomUUID } from 'node:crypto'
import type { Order } from '../../world/wallet.ts'

/** For the payment app: Alipay takes one signed text, WeChat fields of its own. The signatures are made up. */
export function payDataOf({ orderNo, title, cents }: Order, { isAlipay }: { isAlipay: boolean }) {
  if (isAlipay) {
    const order = { out_trade_no: orderNo, subject: title, total_amount: (cents / 100).toFixed(2) }
    const text = new URLSearchParams({
      app_id: 'local',
      method: 'alipay.trade.app.pay',
      biz_content: JSON.stringify(order),
      sign: randomUUID(),
    })
    return { orderNo, sign: text.toString() }
  }
  return {
    orderNo,
    appid: 'local',
    partnerid: 'local',
    prepayid: randomUUID(),
    package: 'Sign=WXPay',
    noncestr: randomUUID(),
    timestamp: Math.trunc(Date.now() / 1000),
    sign: randomUUID(),
  }
}

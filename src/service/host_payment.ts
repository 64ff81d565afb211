import type { PayParamModel, PayResultModel } from '@/models/wallet/pay_models'
import { Platform } from '@/platform/host'
import { Provider } from '@/platform/notifier'
import { PayNoti } from '@/provider/pay_noti'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { dropOrder, openOrder } from './open_orders'

/** As the server numbers them. */
export enum PayType {
  wechat = 1,
  alipay = 2,
}

/** The host has numbers of its own. */
export const HOST_PAY_TYPES: Record<number, number> = { [PayType.wechat]: 4, [PayType.alipay]: 3 }

/** Ask before an order is made: teenagers can't pay one, nor can the iOS host. */
export function requirePayment(): boolean {
  if (TeenagerModeTool.isTeenagerMode()) return false
  if (!Platform.isIOS) return true
  G.toast('暂不支持在iOS设备上支付')
  return false
}

/** Hands the order to its payment app, unless the user won't go there. `watchPayments` hears of the outcome. */
export async function payOrder(kind: 'recharge' | 'match', order: PayParamModel): Promise<void> {
  openOrder(kind, order)
  if (!(await AndroidTool.pay(order))) dropOrder(order)
}

/**
 * Hears once of each successful payment that the caller waits for, from the host or else from the server. Answers
 * the function that ends it.
 */
export function watchPayments(
  isAwaited: (result: PayResultModel) => boolean,
  onPaid: (result: PayResultModel) => void,
): () => void {
  const payments = Provider.of(PayNoti)
  return payments.addListener(() => {
    const result = payments.news
    if (!result?.success || !isAwaited(result)) return
    payments.resetPayResult()
    onPaid(result)
  })
}

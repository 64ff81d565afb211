import type { PagedList } from '@/components/lists/paged_list'
import { serverNow } from '@/platform/clock'
import type { ActionRunner } from '@/platform/view_state'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { settle } from '@/request/settle'
import { findAlike } from '@/service/find_sent'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { useEachSecond } from './use_each_second'

const PAYMENT_SECONDS = 1800

export interface OrderInList<Order> {
  order: Order
  list: PagedList<Order>
}

/** What is left to pay an order in; 0 once that has passed. Nothing for an unreadable date. */
export function usePaymentSeconds(isUnpaid: boolean, createdTime: string | undefined): number | undefined {
  return useEachSecond(() => {
    const created = isUnpaid && TimeTool.tryParse(createdTime)
    if (!created) return undefined
    return Math.max(0, PAYMENT_SECONDS - Math.trunc((serverNow() - +created) / 1000))
  })
}

export function unpaidText(secondsLeft: number | undefined): string {
  if (secondsLeft === undefined) return '待支付'
  return secondsLeft > 0 ? `待支付(${TimeTool.second2MMSS(secondsLeft)})` : '已超时'
}

/** Its record may have been loaded again since. */
export function markOrder<Order extends { orderID?: string }>(
  { order: { orderID }, list }: OrderInList<Order>,
  news: Partial<Order>,
): void {
  list.setState(() => {
    for (const one of list.items) if (one.orderID === orderID) Object.assign(one, news)
  })
}

/** One endpoint closes the orders of both kinds; `closed` is what such an order says then. */
export function askToCancel<Order extends { orderID?: string }>(
  action: ActionRunner,
  card: OrderInList<Order>,
  closed: Partial<Order>,
): void {
  const failure = '订单取消失败'
  const { orderID } = card.order
  const isClosed = () =>
    findAlike((page) => card.list.props.request({ page }), { orderID, ...closed } as Partial<Order>)
  const find = async () => ((await isClosed()) ? new Reply({ status: 1 }) : undefined)
  const cancel = () => settle(new RequestTool().match.cancelMatchLiveOrder(orderID), find)
  const rightOnTap = async () => {
    G.pop()
    const reply = await action.run(cancel, { failure })
    if (!reply) return
    if (reply.status === 1) markOrder(card, closed)
    // It may have been paid or closed elsewhere.
    else void card.list.refreshQuietly()
    G.toast(reply.status === 1 ? '订单取消成功' : (reply.msg ?? failure))
  }
  G.showCustomDialog({ costs: true, contentText: '确定要取消这笔订单吗？', rightOnTap })
}

import { type ReactNode, useEffect } from 'react'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { PayResultModel } from '@/models/wallet/pay_models'
import { watchPayments } from '@/service/host_payment'
import styles from './order.module.css'

interface Props<Order> {
  request: (page: number) => Promise<Order[] | undefined>
  /** Told once of each order that has been paid in another app, though its card may have scrolled away. */
  onPaid: (order: Order) => void
  renderItem: (order: Order, onChanged: () => void) => ReactNode
}

/** The user's orders of one kind. */
export function OrderListView<Order extends { orderID?: string }>(props: Props<Order>) {
  const { onPaid } = props
  const list = usePagedList<Order>({
    // A refusal ends the list.
    request: async ({ page }) => (await props.request(page)) ?? [],
    keyOf: (order) => order.orderID,
    keepsRows: true,
    isOwn: true,
  })
  useEffect(() => {
    const orderOf = ({ orderID }: PayResultModel) =>
      list.items.find((order) => !!orderID && order.orderID === orderID)
    return watchPayments(
      (result) => orderOf(result) !== undefined,
      (result) => {
        const order = orderOf(result)
        if (order) onPaid(order)
        list.setState()
      },
    )
  }, [list, onPaid])
  return (
    <PagedListView
      className={styles.list}
      list={list}
      renderItem={(order) => props.renderItem(order, () => list.setState())}
    />
  )
}

import { type ReactNode, useEffect } from 'react'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { PayResultModel } from '@/models/wallet/pay_models'
import { watchMinutes } from '@/platform/clock'
import { watchPayments } from '@/service/host_payment'
import styles from './order.module.css'
import type { OrderInList } from './order_actions'

interface Props<Order> {
  request: (page: number) => Promise<Order[]>
  /** Told once of each order that has been paid in another app, though its card may have scrolled away. */
  onPaid: (order: Order) => void
  /** The server is at work on it, and tells nobody when that is done. */
  isUnderWay?: (order: Order) => boolean
  renderItem: (card: OrderInList<Order>) => ReactNode
}

/** The user's orders of one kind. */
export function OrderListView<Order extends { orderID?: string }>(props: Props<Order>) {
  const { onPaid, isUnderWay } = props
  const list = usePagedList<Order>({
    request: ({ page }) => props.request(page),
    refused: [],
    keyOf: (order) => order.orderID,
    keepsRows: true,
    isOwn: true,
    shows: 'wallet',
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
  useEffect(() => {
    const catchUp = () => isUnderWay && list.isInFront && list.items.some(isUnderWay) && list.refreshQuietly()
    return watchMinutes(() => void catchUp())
  }, [list, isUnderWay])
  return (
    <PagedListView
      className={styles.list}
      list={list}
      renderItem={(order) => props.renderItem({ order, list })}
    />
  )
}

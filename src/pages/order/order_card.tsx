/*
 * Draws the frame shared by order pages: a header with time, number and state, a two-row table, an
 * optional progress line, and a footer with the ticket count and the buttons. It holds no state,
 * so what shows follows from the props alone. Callers build their buttons with `OrderButton`,
 * which turns a kind into look and class, and hand them in as children.
 */
import type { ComponentProps, ReactNode } from 'react'
import { Button } from '@/components/buttons/button'
import { CardTap } from '@/components/buttons/card_tap'
import { cx } from '@/platform/class_names'
import styles from './order.module.css'

interface Props {
  orderID?: string
  createdTime?: string
  state?: string
  isClosed?: boolean
  /** The table's head and its only row; the last column is the widest. */
  titles: ReactNode[]
  values: ReactNode[]
  /** Under the table. */
  progress?: string
  /**
   * Undefined counts as 0, and a fraction is cut off: 2.7 shows as 2张球票.
   */
  tickets: number | undefined
  /** The buttons. */
  children: ReactNode
  onTap?: () => void
}

/** The frame of an order of either kind. */
export function OrderCard({
  state,
  isClosed,
  titles,
  values,
  progress,
  tickets = 0,
  onTap,
  ...props
}: Props) {
  // Head and row go through the same function; a cell's key is its column, as cells have no
  // identity of their own.
  const cells = (contents: ReactNode[], className?: string) => (
    <div className={cx(styles.cells, className)}>
      {contents.map((content, at) => (
        <span key={at}>{content}</span>
      ))}
    </div>
  )
  return (
    <article className={styles.card}>
      {onTap && <CardTap label={`订单 ${props.orderID ?? ''}`} onTap={onTap} />}
      <header>
        <div>
          <p>创建时间：{props.createdTime}</p>
          <p className={styles.number}>订单编号：{props.orderID}</p>
        </div>
        <strong className={isClosed ? styles.closed : undefined}>{state}</strong>
      </header>
      <div className={styles.table}>
        {cells(titles, styles.titles)}
        {cells(values)}
      </div>
      {progress && <p className={styles.progress}>当前状态：{progress}</p>}
      <footer>
        <b>{Math.trunc(tickets)}张球票</b>
        <div>{props.children}</div>
      </footer>
    </article>
  )
}

/**
 * `look` is left out because `kind` decides it.
 */
type ButtonProps = Omit<ComponentProps<typeof Button>, 'look'> & {
  kind?: 'pay' | 'cancel' | 'link' | 'unpaid'
}

export function OrderButton({ kind, className, ...props }: ButtonProps) {
  return (
    <Button
      look={kind === 'pay' ? 'filled' : 'plain'}
      className={cx(styles.button, kind && styles[kind], className)}
      data-costs={kind === 'pay' || undefined}
      {...props}
    />
  )
}

export const UnpaidMark = () => (
  <OrderButton kind="unpaid" disabled>
    未支付
  </OrderButton>
)

import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { TabCard } from '../common/tab_card'
import styles from './data.module.css'

interface Props {
  title?: string
  trailing?: ReactNode
  /** Design units. */
  titleSize?: number
  className?: string
  children: ReactNode
}

export function MatDataBaseCardView({ title = '', trailing, className, ...props }: Props) {
  return <TabCard title={title} more={trailing} className={cx(styles.card, className)} {...props} />
}

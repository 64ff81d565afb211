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

/** Without a title a card would lose its title row, and the switch in it. */
const BLANK = '\u00a0'

export function MatDataBaseCardView({ title, trailing, className, ...props }: Props) {
  return <TabCard title={title || BLANK} more={trailing} className={cx(styles.card, className)} {...props} />
}

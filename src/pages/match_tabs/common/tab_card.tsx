import type { ReactNode } from 'react'
import { CusCardView } from '@/components/containers/containers'
import { cx } from '@/platform/class_names'
import styles from './tab.module.css'

interface Props {
  title: string
  titleSize?: number
  /** At the right end of the title row. */
  more?: ReactNode
  className?: string
  children: ReactNode
}

/** A titled card of a dynamic tab. The tab spaces its cards. */
export function TabCard({ className, ...props }: Props) {
  return (
    <CusCardView
      className={cx(styles.card, className)}
      titleClassName={styles.title}
      titleSize={36}
      titleWeight={700}
      titleColor="var(--text-title)"
      {...props}
    />
  )
}

/*
 * Frames the cards of the home tab alike: a titled card view around whatever children the caller
 * passes. A caller that hands over onMore also gets a button beside the title that calls it.
 */
import type { ReactNode } from 'react'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusCardView } from '@/components/containers/containers'
import { Icon } from '@/components/pictures/icons'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import styles from './home.module.css'

/** What the home tab gives a card. */
export interface CardProps {
  name?: string
  items: readonly DisDataModel[]
}

interface Props {
  title?: string
  onMore?: () => void
  className?: string
  children: ReactNode
}

export function HomeCard({ title, onMore, className, children }: Props) {
  // Stays undefined without an onMore, so a card that leads nowhere offers no button. Here
  // className adds to the shared card style instead of replacing it.
  const more = onMore && (
    <CusIconBtn
      className={styles.more}
      icon={<Icon name="forward" />}
      interval={4}
      orientation="before"
      text="查看更多"
      onTap={onMore}
    />
  )
  return (
    <CusCardView
      title={title}
      more={more}
      titleClassName={styles.title}
      className={cx(styles.card, className)}
    >
      {children}
    </CusCardView>
  )
}

import type { ReactNode } from 'react'
import { CusNoDataView } from '@/components/lists/empty_views'
import { cx } from '@/platform/class_names'
import { CusTBarGradientCardView } from './gradient_cards'
import styles from './text_card.module.css'

interface Props {
  title: string
  text?: string
  className?: string
  /** In place of a text. */
  children?: ReactNode
}

/** A section of an archive. It says so when there is nothing to tell. */
export function TextCard({ title, text, className, children = text && <p>{text}</p> }: Props) {
  return (
    <CusTBarGradientCardView
      title={title}
      titleSize={34}
      gradientWidth={74}
      gradientHeight={12}
      className={cx(styles.card, className)}
    >
      {children || <CusNoDataView height={200} imageWidth={100} imageHeight={103} bgColor="transparent" />}
    </CusTBarGradientCardView>
  )
}

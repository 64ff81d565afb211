/*
 * Gives the football figures a common card, with the title at the left of the head and the legend
 * at the right. Legend makes one entry of it, a patch of colour and its text.
 */
import type { ReactNode } from 'react'
import { CusTBarGradientCardView } from '@/components/cards/gradient_cards'
import styles from './stats.module.css'

interface Props {
  title: string
  /** At the right end of the title's row. */
  legend: ReactNode
  /**
   * Laid out below the head, inside the gradient card.
   */
  children: ReactNode
}

export function FigureCard({ title, legend, children }: Props) {
  const head = (
    <div className={styles.head}>
      <h2>{title}</h2>
      <div className={styles.legends}>{legend}</div>
    </div>
  )
  return (
    <CusTBarGradientCardView
      customTitle={head}
      gradientWidth={74}
      gradientHeight={12}
      className={styles.card}
    >
      {children}
    </CusTBarGradientCardView>
  )
}

export function Legend({ color, text }: { color: string; text: string | undefined }) {
  return (
    <span className={styles.legend}>
      <i style={{ background: color }} />
      {text}
    </span>
  )
}

import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './gradient_cards.module.css'

/** Sizes are design units. */
interface TitleProps {
  title?: string
  /** In place of the text. */
  customTitle?: ReactNode
  titleSize?: number
  gradientWidth?: number
  gradientHeight?: number
  gradientEndColor?: string
  /** For the title's margin. */
  titleClassName?: string
}

function Title({ title = '标题', titleSize = 36, gradientEndColor = '#fff', ...props }: TitleProps) {
  const bar = {
    width: StyleUtil.css(props.gradientWidth ?? 87),
    height: StyleUtil.css(props.gradientHeight ?? 15),
    background: `linear-gradient(to right, #0090FF, ${gradientEndColor})`,
  }
  return (
    <header className={cx(styles.title, props.titleClassName)}>
      <i className={styles.bar} style={bar} />
      {props.customTitle ?? <h2 style={{ fontSize: StyleUtil.sp(titleSize) }}>{title}</h2>}
    </header>
  )
}

/** A white section with a gradient under its title. `className` gives a margin, or another padding. */
export function CusTBarGradientCardView({
  className,
  children,
  ...title
}: TitleProps & { className?: string; children?: ReactNode }) {
  return (
    <section className={cx(styles.card, styles.padded, className)}>
      <Title {...title} />
      {children}
    </section>
  )
}

/** The same without padding, for content that reaches the card's edges. */
export function CusTBarGradientCard2({
  children,
  ...title
}: Pick<TitleProps, 'title' | 'titleClassName'> & { children?: ReactNode }) {
  return (
    <section className={cx(styles.card, styles.clipped)}>
      <Title {...title} />
      {children}
    </section>
  )
}

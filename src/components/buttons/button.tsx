import type { ComponentProps } from 'react'
import { cx } from '@/platform/class_names'
import styles from './button.module.css'
import { SteadyButton } from './steady_button'

interface Props extends ComponentProps<'button'> {
  /** Pills in the theme colour, a grey-edged box for a lesser choice, or the bare text of a bar's action. */
  look?: 'filled' | 'outlined' | 'plain' | 'text'
  /** 56, 68 or 88 high. A bar's action has one size. */
  size?: 'small' | 'medium' | 'large'
  /** As wide as its parent. */
  wide?: boolean
}

/** The standard button. Any rule of `className` wins over its own; `--button-color` replaces the theme colour. */
export function Button({ look = 'filled', size = 'medium', wide, className, ...props }: Props) {
  return (
    <SteadyButton
      className={cx(styles.button, styles[size], styles[look], wide && styles.wide, className)}
      {...props}
    />
  )
}

import type { ComponentProps } from 'react'
import { cx } from '@/platform/class_names'
import styles from './card_tap.module.css'
import { SteadyButton } from './steady_button'

/** Makes all of its positioned parent one tap area. */
export function CardTap({ label, onTap }: { label?: string; onTap?: () => void }) {
  return <button type="button" className={styles.tap} aria-label={label} onClick={onTap} />
}

type ButtonProps = ComponentProps<'button'> & { onTap?: (button: HTMLElement) => unknown }

/** A button on a card. Its tap reaches neither the `CardTap` below it nor the list around the card. */
export function CardButton({ onTap, className, ...props }: ButtonProps) {
  return (
    <SteadyButton
      {...props}
      className={cx(styles.button, className)}
      onClick={(event) => {
        event.stopPropagation()
        onTap?.(event.currentTarget)
      }}
    />
  )
}

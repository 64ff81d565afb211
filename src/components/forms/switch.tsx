/*
 * Draws an on/off button that keeps no state: a click reports the opposite of `value`, and
 * `aria-checked` follows once the caller passes it back.
 */
import { cx } from '@/platform/class_names'
import styles from './switch.module.css'

interface Props {
  label: string
  value: boolean
  onChanged: (value: boolean) => void
  className?: string
}

export function Switch({ label, value, onChanged, className }: Props) {
  return (
    <button
      type="button"
      role="switch"
      className={cx(styles.switch, className)}
      aria-label={label}
      aria-checked={value}
      onClick={() => onChanged(!value)}
    />
  )
}

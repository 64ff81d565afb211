import type { ReactNode } from 'react'
import styles from './bars.module.css'

interface Props {
  label: string
  /** The address of a picture, which is drawn white, or any small view. */
  icon: ReactNode
  onTap: () => void
}

export function BarButton({ label, icon, onTap }: Props) {
  return (
    <button type="button" className={styles.button} aria-label={label} onClick={onTap}>
      {typeof icon === 'string' ? <img className={styles.white} src={icon} alt="" /> : icon}
    </button>
  )
}

import type { MouseEvent } from 'react'
import { keepInView } from '@/components/collapsing/keep_in_view'
import { Icon } from '@/components/pictures/icons'
import styles from './cus_plaza_ref_view.module.css'

/** The refresh button that floats over a list. It turns once at each tap. */
export function CusPlazaRefView({ onTap }: { onTap: () => void }) {
  const onClick = ({ currentTarget }: MouseEvent) => {
    currentTarget.firstElementChild?.animate({ rotate: ['0turn', '1turn'] }, 1000)
    onTap()
  }
  return (
    <button ref={keepInView} type="button" className={styles.button} aria-label="刷新" onClick={onClick}>
      <Icon name="renew" />
    </button>
  )
}

import type { MouseEvent } from 'react'
import { Icon } from '@/components/pictures/icons'
import { Res } from '@/utils/look/res'
import styles from './cus_plaza_ref_view.module.css'
import { FloatingButtons } from './floating_buttons'

interface Props {
  onTap: () => void
  /** Adds a button for it. */
  onPublish?: () => void
}

/** The refresh button that floats over a list. It turns once at each tap. */
export function CusPlazaRefView({ onTap, onPublish }: Props) {
  const onClick = ({ currentTarget }: MouseEvent) => {
    currentTarget.firstElementChild?.animate({ rotate: ['0turn', '1turn'] }, 1000)
    onTap()
  }
  return (
    <FloatingButtons>
      {onPublish && (
        <button type="button" className={styles.button} aria-label="发布" onClick={onPublish}>
          <img src={Res.buttonPlazaPublish} alt="" />
        </button>
      )}
      <button type="button" className={styles.button} aria-label="刷新" onClick={onClick}>
        <Icon name="renew" />
      </button>
    </FloatingButtons>
  )
}

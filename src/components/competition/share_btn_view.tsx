import { keepInView } from '@/components/collapsing/keep_in_view'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './competition.module.css'

interface Props {
  label?: string
  onTap?: () => void
  /** It floats at the lower right of its positioned parent unless this puts it elsewhere. */
  className?: string
}

export function ShareBtnView({ label = '分享', onTap, className }: Props) {
  return (
    <button ref={keepInView} type="button" className={cx(styles.share, className)} onClick={() => onTap?.()}>
      <span className={styles.disc}>
        <i style={{ WebkitMaskImage: `url("${Res.iconShare}")` }} />
      </span>
      {label}
    </button>
  )
}

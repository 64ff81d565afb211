/*
 * Renders a floating share button, an icon disc beside a label, and passes a tap on to the caller
 * if it gave a handler.
 */
import { FloatingButtons } from '@/components/buttons/floating_buttons'
import { Res } from '@/utils/look/res'
import styles from './competition.module.css'

interface Props {
  label?: string
  onTap?: () => void
  /** Puts it elsewhere than the lower right. */
  className?: string
}

/**
 * A given `className` replaces `styles.place` and isn't merged with it.
 */
export function ShareBtnView({ label = '分享', onTap, className }: Props) {
  return (
    <FloatingButtons className={className ?? styles.place}>
      <button type="button" className={styles.share} onClick={() => onTap?.()}>
        <span className={styles.disc}>
          <i style={{ WebkitMaskImage: `url("${Res.iconShare}")` }} />
        </span>
        {label}
      </button>
    </FloatingButtons>
  )
}

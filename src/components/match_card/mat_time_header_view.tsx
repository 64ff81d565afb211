import { Icon } from '@/components/pictures/icons'
import styles from './match_card.module.css'

interface Props {
  title: string
  onCalendar?: () => void
  /** From 0 to 1, at which the calendar button is gone. */
  fade?: number
  align?: 'left' | 'center'
}

/** The day header of a match list. It has a calendar button when that has something to do. */
export function MatTimeHeaderView({ title, onCalendar, fade = 0, align }: Props) {
  return (
    <div className={styles.dayHeader}>
      <h2 style={{ textAlign: align }}>{title}</h2>
      {onCalendar && fade < 1 && (
        <button
          type="button"
          className="reach"
          aria-label="选择日期"
          style={{ opacity: 1 - fade }}
          onClick={onCalendar}
        >
          <Icon name="calendar" />
        </button>
      )}
    </div>
  )
}

MatTimeHeaderView.height = 60

import { Icon } from '@/components/pictures/icons'
import styles from './match_card.module.css'

/** The day header of a match list. It has a calendar button when that has something to do. */
export function MatTimeHeaderView({ title, onCalendar }: { title: string; onCalendar?: () => void }) {
  return (
    <div className={styles.dayHeader}>
      <h2>{title}</h2>
      {onCalendar && (
        <button type="button" aria-label="选择日期" onClick={onCalendar}>
          <Icon name="calendar" />
        </button>
      )}
    </div>
  )
}

MatTimeHeaderView.height = 60

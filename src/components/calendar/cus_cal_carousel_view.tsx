import { type CSSProperties, type ReactNode, useLayoutEffect, useRef } from 'react'
import { useListen } from '@/platform/notifier'
import { type CalendarController, CusCalTool } from './calendar_controller'
import styles from './cus_cal_carousel_view.module.css'

const WEEKDAYS = [7, 1, 2, 3, 4, 5, 6]

interface Props {
  controller: CalendarController
  dayBuilder: (date: Date, isPrevious: boolean, isNext: boolean) => ReactNode
  /** 1 is Monday, 7 Sunday. Without it there is no row of weekdays. */
  weekdayBuilder?: (weekday: number) => ReactNode
  /** What scrolls below the calendar. */
  children?: ReactNode
}

/** A month at the top of a scroller. It stays there, and shrinks to the chosen day's week as the rest scrolls. */
export function CusCalCarouselView({ controller, dayBuilder, weekdayBuilder, children }: Props) {
  const { displayDate, selectedDate } = useListen(controller)
  const weekdays = useRef<HTMLDivElement>(null)
  const month = useRef<HTMLDivElement>(null)
  const rows = CusCalTool.getRowCount(displayDate)
  const row = Math.min(rows, CusCalTool.getCurrentRow(selectedDate))

  // The month slides under the weekdays; its days are pushed back down by the share that keeps the week in view.
  useLayoutEffect(() => {
    const follow = () => {
      if (!weekdays.current || !month.current) return
      const shrinkOffset =
        weekdays.current.getBoundingClientRect().bottom - month.current.getBoundingClientRect().top
      month.current.style.setProperty('--push', `${(shrinkOffset * (rows - row)) / (rows - 1)}px`)
    }
    follow()
    addEventListener('scroll', follow, true)
    return () => removeEventListener('scroll', follow, true)
  }, [row, rows])

  return (
    <div className={styles.calendar} style={{ '--rows': rows } as CSSProperties}>
      <div ref={weekdays} className={styles.weekdays}>
        {weekdayBuilder && WEEKDAYS.map((weekday) => <div key={weekday}>{weekdayBuilder(weekday)}</div>)}
      </div>
      <div ref={month} className={styles.month}>
        <div className={styles.days}>
          {CusCalTool.cellsOf(displayDate).map(({ date, isPrevious, isNext }) => (
            <div key={+date}>{dayBuilder(date, isPrevious, isNext)}</div>
          ))}
        </div>
      </div>
      {children}
    </div>
  )
}

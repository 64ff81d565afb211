/*
 * Shows a strip of seven dates, from three days before today to three days after, above a pager
 * with one match list per date. The strip and the pager get the same index and report to the same
 * function, so a change in either moves both. That index is derived on each render from the chosen
 * date's text. The calendar button opens the page of the date that is chosen at that moment.
 */
import { useState } from 'react'
import type { MatMenuType } from '@/common/match_menus'
import { RefresherStyle } from '@/components/lists/refresher_style'
import { Icon } from '@/components/pictures/icons'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { useToday } from '@/platform/clock'
import { useViewState } from '@/platform/view_state'
import { MatCalPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { type MatCalendarSubProps, MatCalendarSubState } from './mat_calendar_sub_state'
import styles from './match_list.module.css'
import { MatchListView } from './match_list_view'

const DAYS = [-3, -2, -1, 0, 1, 2, 3]

/**
 * The Date constructor carries days over month ends, so on 30 March the offset 3 asks for day 33
 * and gives 2 April.
 */
function _datesAroundToday(): Date[] {
  const today = TimeTool.startOfToday()
  return DAYS.map((days) => new Date(today.getFullYear(), today.getMonth(), today.getDate() + days))
}

function _label(date: Date) {
  if (TimeTool.millisIsToday(date.getTime())) return '今天'
  return (
    <span className={styles.date}>
      {TimeTool.formatData(date, 'MM/dd')} <small>{TimeTool.weekdayOf(date)}</small>
    </span>
  )
}

/** A sport's matches, a page for each day of the week around today. */
export function MatCalendarView({ type }: { type: MatMenuType }) {
  useToday()
  const dates = _datesAroundToday()
  const texts = dates.map((date) => TimeTool.dateToString(date))
  const today = DAYS.indexOf(0)
  // The text is kept, not the position. When the strip moves on by a day, the chosen date goes
  // from index 3 to index 2 and stays the chosen one.
  const [chosen, setChosen] = useState(texts[today])
  // After some days in the background it has left the strip.
  const index = texts.includes(chosen) ? texts.indexOf(chosen) : today
  const choose = (at: number) => setChosen(texts[at])
  const openCalendar = () =>
    G.pushNamed('/matchCalendar', MatCalPageRouter.of({ sportType: type, displayDate: texts[index] }))
  return (
    <>
      <div className={styles.strip}>
        <TabBar
          className={styles.dates}
          look="pill"
          scrollable
          tabs={dates.map(_label)}
          index={index}
          onChange={choose}
        />
        <button type="button" className={styles.pick} onClick={openCalendar}>
          <Icon name="calendar" />
          选择日期
        </button>
      </div>
      <CusTabBarV index={index} onChange={choose}>
        {texts.map((date) => (
          <MatCalendarSubView key={date} type={type} date={date} />
        ))}
      </CusTabBarV>
    </>
  )
}

/**
 * Each date has its own state, so the footer depends on whether that date's list is over.
 */
function MatCalendarSubView(props: MatCalendarSubProps) {
  const state = useViewState(MatCalendarSubState, props)
  const footer = state.isOver ? RefresherStyle.customFooter : RefresherStyle.dayFooter
  return <MatchListView state={state} footer={footer} />
}

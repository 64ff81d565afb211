/*
 * Draws the match calendar page: a month with a count under its days, and the matches of the
 * chosen day below. MatCalState owns the calendar controller, the counts and the loader, and this
 * component passes taps to it. The highlighted day is the exception, as it comes from a provider
 * shared with other calendars. The scroll position belongs to the component, so it moves to the
 * top here and not in the state.
 */
import { useRef } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusCalCarouselView } from '@/components/calendar/cus_cal_carousel_view'
import { LoaderView } from '@/components/lists/loader_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { Icon } from '@/components/pictures/icons'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { MedicHistoryNoti } from '@/provider/page_notis'
import type { MatCalPageRouter } from '@/routes/entity/match_routers'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './mat_cal.module.css'
import { MatCalRow } from './mat_cal_row'
import { MatCalState } from './mat_cal_state'

export default function MatCalView(props: { args: MatCalPageRouter }) {
  const state = useViewState(MatCalState, props)
  const { calendar } = state
  // Follows the loaded list, which is undefined until a first load has succeeded.
  useLiveScores(state.matches.value)
  // Shared between open calendars, so one opened above changes it, and the state below has to set
  // it again on return.
  const highlighted = useProvider(MedicHistoryNoti).firstCurrentPageTime
  const scroller = useRef<HTMLDivElement>(null)
  // The optional call covers the time before the element is mounted.
  const toTop = () => scroller.current?.scrollTo({ top: 0 })

  const showToday = () => {
    toTop()
    state.showToday()
  }
  // Days of the neighbouring months become an empty span, which keeps their cell in the grid but
  // offers nothing to tap. Dates are compared by getTime, since two Date objects for the same day
  // are never === to each other; the match has to be exact to the millisecond. With no highlighted
  // day, none is pressed.
  const dayBuilder = (day: Date, isPrevious: boolean, isNext: boolean) =>
    isPrevious || isNext ? (
      <span className={styles.day} />
    ) : (
      <button
        type="button"
        className={styles.day}
        aria-pressed={day.getTime() === highlighted?.getTime()}
        onClick={() => state.select(day)}
      >
        <span>
          <time dateTime={TimeTool.formatData(day, 'yyyy-MM-dd')}>{day.getDate()}</time>
          <small>{state.countText(day)}</small>
        </span>
      </button>
    )

  // Picking a month scrolls to the top only if pickMonth answers with something truthy, so a
  // cancelled choice can leave the page where it is. The weekday text starts with Sunday: 7 % 7 is
  // 0 and gives 日, 1 gives 一 and 6 gives 六.
  return (
    <>
      <AppNavBar
        title="赛程日历"
        bgColor={DefThemeColor.findTopBgColor}
        titleColor={DefThemeColor.findTopTitleColor}
        brightness="dark"
        actions={
          <Button look="text" onClick={showToday}>
            今天
          </Button>
        }
      />
      <div className={styles.months}>
        <button type="button" aria-label="上个月" onClick={() => calendar.previousPage()}>
          <Icon name="back" />
        </button>
        <button type="button" onClick={async () => (await state.pickMonth()) && toTop()}>
          {TimeTool.formatData(calendar.displayDate, 'yyyy 年 M 月')}
        </button>
        <button type="button" aria-label="下个月" onClick={() => calendar.nextPage()}>
          <Icon name="back" />
        </button>
      </div>
      <div ref={scroller} className={styles.scroller}>
        <CusCalCarouselView
          controller={calendar}
          dayBuilder={dayBuilder}
          weekdayBuilder={(weekday) => (
            <span className={styles.weekday}>{'日一二三四五六'[weekday % 7]}</span>
          )}
        >
          <div className={styles.matches}>
            <LoaderView loader={state.matches} empty={null}>
              {(matches) => matches.map((match, at) => <MatCalRow key={at} match={match} />)}
            </LoaderView>
          </div>
        </CusCalCarouselView>
      </div>
    </>
  )
}

/*
 * Shows a calendar above a list of rows, with buttons that turn its months. The state holds the
 * chosen day and the controller holds the month in view; a change of either redraws the page, so
 * the heading, the marked day and the rows stay in step.
 */
import { Button } from '@/components/buttons/button'
import { Row } from '@/gallery/sample'
import { useViewState, ViewState } from '@/platform/view_state'
import { TimeTool } from '@/utils/text/time_tool'
import { CalendarController } from './calendar_controller'
import { CusCalCarouselView } from './cus_cal_carousel_view'

class State extends ViewState {
  day = new Date(2024, 2, 15)
  readonly calendar = new CalendarController({
    startDate: new Date(2000, 0, 1),
    endDate: new Date(2099, 11, 31),
    // The controller's constructor calls this at once, so `day` must stay declared above
    // `calendar`. Being a function, it also gives later choices.
    selectedDate: () => this.day,
    onDateChanged: () => this.setState(),
  })

  choose(day: Date) {
    this.day = day
    this.setState()
  }
}

export default function CalendarGallery() {
  const state = useViewState(State, {})
  const { calendar, day } = state
  const chosen = { margin: 8, borderRadius: '50%', background: 'var(--theme)', color: '#fff' }
  // Days of the neighbouring months give false, which leaves their cells empty. The unary plus
  // compares times, as two Date objects are never equal; it matches because `day` and the cells
  // are all local midnights.
  const dayBuilder = (date: Date, isPrevious: boolean, isNext: boolean) =>
    !isPrevious &&
    !isNext && (
      <button type="button" style={+date === +day ? chosen : undefined} onClick={() => state.choose(date)}>
        {date.getDate()}
      </button>
    )
  return (
    <>
      <Row>
        <Button look="text" onClick={() => calendar.previousPage()}>
          上个月
        </Button>
        <output>{TimeTool.formatData(calendar.displayDate, 'yyyy 年 M 月')}</output>
        <Button look="text" onClick={() => calendar.nextPage()}>
          下个月
        </Button>
      </Row>
      <div style={{ height: '75dvh', overflowY: 'auto' }}>
        <CusCalCarouselView
          controller={calendar}
          dayBuilder={dayBuilder}
          weekdayBuilder={(weekday) => '日一二三四五六'[weekday % 7]}
        >
          {Array.from({ length: 30 }, (_, at) => (
            <p key={at} style={{ padding: 16 }}>
              {TimeTool.formatYYYYMMDD(day)} 第{at + 1}场
            </p>
          ))}
        </CusCalCarouselView>
      </div>
    </>
  )
}

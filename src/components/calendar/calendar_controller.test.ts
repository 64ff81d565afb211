/*
 * Checks the week layout of a month and which date the controller reports when the month changes.
 */
import { expect, test } from 'vitest'
import { TimeTool } from '@/utils/text/time_tool'
import { CalendarController, CusCalTool } from './calendar_controller'

test('a month is laid out in whole weeks from Sunday', () => {
  // They begin on Sunday, Thursday and Friday: 28, 4 + 29 and 5 + 31 cells need 4, 5 and 6 weeks.
  const months = [new Date(2026, 1), new Date(2024, 1), new Date(2024, 2)]
  expect(months.map(CusCalTool.getRowCount)).toEqual([4, 5, 6])
  const cells = CusCalTool.cellsOf(new Date(2024, 2, 15))
  expect(cells.filter((cell) => cell.isPrevious).map(({ date }) => date.getDate())).toEqual([
    25, 26, 27, 28, 29,
  ])
  expect(cells.filter((cell) => cell.isNext)).toHaveLength(6)
})

test('each month in range is reported once: by the day asked for, the chosen day, the first day in range or the 1st', () => {
  const reported: string[] = []
  const calendar = new CalendarController({
    startDate: new Date(2023, 11, 10),
    endDate: new Date(2024, 1, 20),
    selectedDate: () => new Date(2024, 0, 31),
    onDateChanged: (date) => reported.push(TimeTool.formatYYYYMMDD(date)),
  })
  calendar.nextPage()
  calendar.nextPage()
  // The first step returns to the chosen 31 January, the second reports 10 December instead of the
  // 1st, and the third would leave the range, so it does nothing.
  for (let step = 0; step < 3; step++) calendar.previousPage()
  calendar.goToDate(new Date(2024, 1, 15))
  calendar.goToDate(new Date(2024, 1, 16))
  expect(reported).toEqual(['2024-02-01', '2024-01-31', '2023-12-10', '2024-02-15'])
})

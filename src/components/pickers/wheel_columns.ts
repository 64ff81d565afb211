export interface WheelRow {
  value: number
  label: string
  /** Before the label. */
  picture?: string
}

/** A column's rows, given the values chosen to its left. */
export type WheelColumn = (left: number[]) => WheelRow[]

/** The rows of each column, and the one chosen: the nearest to the wanted value, -1 in an empty column. */
export function settleColumns(columns: readonly WheelColumn[], wanted: readonly number[]) {
  const values: number[] = []
  const wheels = columns.map((column, at) => {
    const rows = column([...values])
    const gaps = rows.map((row) => Math.abs(row.value - (wanted[at] || 0)))
    const index = gaps.indexOf(Math.min(...gaps))
    values.push(rows[index]?.value ?? -1)
    return { rows, index }
  })
  return { wheels, values }
}

/** Rows whose values are their indexes. */
export function rowsOf(labels: readonly (string | undefined)[]): WheelRow[] {
  return labels.map((label = '', value) => ({ value, label }))
}

const DATE_UNITS = ['年', '月', '日', '时', '分']

/** Year, month, day, hour and minute. */
export function dateParts(date: Date): number[] {
  return [date.getFullYear(), date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()]
}

/** The first `count` of the date's parts, offering only what lies in the range. */
export function dateColumns(count: number, min: Date, max: Date): WheelColumn[] {
  return DATE_UNITS.slice(0, count).map((unit, at) => (left) => {
    const limit = (date: Date) => {
      const parts = dateParts(date)
      return left.every((value, index) => value === parts[index]) ? parts[at] : undefined
    }
    const first = limit(min) ?? [0, 1, 1, 0, 0][at]
    const last = limit(max) ?? [0, 12, new Date(left[0], left[1], 0).getDate(), 23, 59][at]
    return Array.from({ length: last - first + 1 }, (_, step) => ({
      value: first + step,
      label: String(first + step).padStart(at > 2 ? 2 : 1, '0') + unit,
    }))
  })
}

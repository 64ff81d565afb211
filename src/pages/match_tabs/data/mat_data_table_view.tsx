/*
 * Renders a plain table from a list of column descriptions and a list of rows. The caller decides
 * what a cell shows through the column's cell function, and the table adds widths, alignment and
 * row height.
 */
import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './data.module.css'

export interface Column<Row> {
  title: string
  /** Design units. The columns without one share the rest. */
  width?: number
  align?: 'left' | 'right'
  cell(row: Row): ReactNode
}

interface Props<Row> {
  columns: Column<Row>[]
  rows: readonly Row[]
  /** Design units. */
  rowHeight: number
  className?: string
}

/**
 * Titles serve as React keys, so they must be unique within a table. Rows are keyed by position,
 * which suits cells that hold no state.
 */
export function MatDataTableView<Row>({ columns, rows, rowHeight, className }: Props<Row>) {
  return (
    <table className={cx(styles.table, className)}>
      <thead>
        <tr>
          {columns.map(({ title, width, align }) => (
            <th key={title} style={{ width: width && StyleUtil.css(width), textAlign: align }}>
              {title}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map((row, at) => (
          <tr key={at} style={{ height: StyleUtil.css(rowHeight) }}>
            {columns.map(({ title, align, cell }) => (
              <td key={title} className="ellipsis" style={{ textAlign: align }}>
                {cell(row)}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  )
}

export const boldIf = (isBold: boolean, text: ReactNode) => (isBold ? <b>{text}</b> : text)

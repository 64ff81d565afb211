/*
 * Lays out the tables of the posters from column definitions and groups of ready-made cells. Each
 * group becomes a `tbody` of its own, with an optional title row across the full width. Tinting
 * starts afresh in each group with its first row, then takes the third and so on; the title row
 * isn't counted.
 */
import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './poster_table.module.css'

export interface PosterColumn {
  title?: string
  /** In design units. Columns without one share what is left. */
  width?: number
  /**
   * Applies to the cells and, unless `titleAlign` is set, to the heading as well.
   */
  align?: 'left' | 'right'
  /** Of the heading, where it differs. */
  titleAlign?: 'center'
  isBold?: boolean
}

interface Props {
  /**
   * Cells are matched to columns by position. A row that is too short leaves empty cells at its
   * end, and cells beyond the last column aren't drawn.
   */
  columns: PosterColumn[]
  /** The rows of each are tinted in turn. */
  groups: { title?: ReactNode; rows: ReactNode[][] }[]
  className?: string
}

export function PosterTable({ columns, groups, className }: Props) {
  return (
    <table className={cx(styles.table, className)}>
      <colgroup>
        {columns.map(({ width }, at) => (
          <col key={at} style={{ width: StyleUtil.css(width) }} />
        ))}
      </colgroup>
      <thead>
        <tr>
          {columns.map(({ title, align, titleAlign = align }, at) => (
            <th key={at} style={{ textAlign: titleAlign }}>
              {title}
            </th>
          ))}
        </tr>
      </thead>
      {groups.map(({ title, rows }, group) => (
        <tbody key={group}>
          {title && (
            <tr className={styles.title}>
              <td colSpan={columns.length}>{title}</td>
            </tr>
          )}
          {rows.map((cells, row) => (
            <tr key={row} data-tinted={row % 2 === 0 || undefined}>
              {columns.map(({ align, isBold }, at) => (
                <td key={at} style={{ textAlign: align, fontWeight: isBold ? 700 : undefined }}>
                  {cells[at]}
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      ))}
    </table>
  )
}

import type { CSSProperties } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { markHiddenEnd } from '@/components/lists/mark_hidden_end'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import styles from './score_table.module.css'

/** The logo's address, a score for each period, the total. */
export type ScoreRow = readonly unknown[]

interface Props {
  /** Of every column, the logos' and the totals' too. */
  headings: readonly string[]
  home: ScoreRow
  away: ScoreRow
  /** No column is narrower than the width divided by this. Periods that don't fit scroll. */
  columnsInView: number
  /** May set `--heading-color`, `--heading-weight`, `--score-weight` and `--total-opacity`. */
  className?: string
}

const _cell = (score: unknown) => (typeof score === 'string' || Number.isFinite(score) ? String(score) : '-')

/** Both sides' scores by period, between a fixed column of logos and one of totals. */
export function ScoreTable({ headings, home, away, columnsInView, className }: Props) {
  const sizes = { '--columns': headings.length, '--in-view': columnsInView } as CSSProperties
  const side = ([logo, ...scores]: ScoreRow, isHome: boolean) => {
    const total = scores.pop()
    return (
      <tr>
        <th scope="row" aria-label={isHome ? '主队' : '客队'}>
          <CusImgCacheView
            className={styles.logo}
            url={typeof logo === 'string' && logo !== '-' ? logo : undefined}
            imageType={ImgCacheType.teamLogo_64}
            isHome={isHome}
            borderShape="circle"
            w={40}
            h={40}
          />
        </th>
        {[...headings.slice(2).map((_, period) => scores[period]), total].map((score, at) => (
          <td key={at}>
            <span>{_cell(score)}</span>
          </td>
        ))}
      </tr>
    )
  }
  return (
    <div ref={markHiddenEnd} className={cx(styles.scroller, className)} style={sizes}>
      <table>
        <thead>
          <tr>
            {headings.map((heading) => (
              <th key={heading}>{heading}</th>
            ))}
          </tr>
        </thead>
        <tbody>
          {side(home, true)}
          {side(away, false)}
        </tbody>
      </table>
    </div>
  )
}

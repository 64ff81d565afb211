/*
 * Draws the organisation's own part of the summary: its figures as a list of values over names,
 * and its introduction, limited to ten lines at first.
 */
import '@/title_font.css'
import { CusLimitDisplayTextView } from '@/components/text/cus_limit_display_text_view'
import type { OrganiDetailModel, OrganizationStatModel } from '@/models/organization/organi_detail_model'
import { tryParseInteger } from '@/platform/loose'
import { G } from '@/utils/g'
import styles from './summary.module.css'

const INTRODUCTION_LINES = 10
const SHORTENED = ['总球队', '总球员']

interface Props {
  organization: OrganiDetailModel
}

export function figureText({ name = '', value = '' }: OrganizationStatModel): string {
  const count = tryParseInteger(value)
  // The name need only contain one of the texts, so 总球员数 is shortened like 总球员: '12345' reads
  // 12.3k.
  const isShortened = SHORTENED.some((one) => name.includes(one)) && count !== undefined && count > 1000
  return isShortened ? `${G.formatNumToStr(count / 1000, 1)}k` : value
}

/** The organisation's figures. The first is left out while there is none of it. */
export function SummaryDataV({ organization: { stats = [] } }: Props) {
  // A first figure that is missing, below 1 or no number is left out; the others are shown even at
  // 0.
  const showsFirst = (tryParseInteger(stats[0]?.value ?? '0') ?? 0) >= 1
  if (stats.length === 0) return null
  return (
    <dl className={styles.figures}>
      {stats.map((stat, at) => {
        if (at === 0 && !showsFirst) return null
        // Goes by the place in `stats`, so no figure is marked 'first' when that one is left out.
        // A single figure is 'first' and not 'last'.
        const place = at === 0 ? 'first' : at === stats.length - 1 ? 'last' : undefined
        return (
          <div key={at} data-place={place}>
            <dd className="ellipsis">{figureText(stat)}</dd>
            <dt className="ellipsis">{stat.name ?? '-'}</dt>
          </div>
        )
      })}
    </dl>
  )
}

export function SummaryDesView({ organization: { introduction } }: Props) {
  return (
    <CusLimitDisplayTextView
      className={styles.introduction}
      text={introduction || '暂无简介'}
      maxLines={INTRODUCTION_LINES}
      btnColor="#5396fd"
      tapTextToToggle
    />
  )
}

/*
 * Turns the lines of goal or assist figures into a card with a legend, a sideways row of counts
 * and a ring. One array, `rules`, feeds all three by position, so a figure, its legend entry and
 * its ring share keep the same order and colour. The total inside the ring comes from a separate
 * line, and the last row appears only when the caller passes `countList`.
 */
import { RingChart } from '@/components/charts/ring_chart'
import { PlayerFtbDataItemModel } from '@/models/player/player_ftb_data_model'
import { FigureCard, Legend } from './figure_card'
import { countText, linesByRule, startOf } from './figures'
import { StartedRow } from './started_row'
import styles from './stats.module.css'

const OTHER_COLOR = '#666666'
const RULE_COLORS: Record<number, string | undefined> = {
  3: '#879F48',
  4: '#85C7C3',
  5: '#3465FF',
  6: '#B485C7',
  7: '#D834FF',
  8: '#8595C7',
  9: '#85C78E',
  10: '#C7BA85',
  11: '#FF7934',
}
const NO_LINES = ['5人制', '8人制', '11人制'].map((title) => PlayerFtbDataItemModel.of({ title }))
/**
 * Matched to `countList` by position: index 0 is one goal, index 5 more than five. A shorter list
 * hands undefined to `countText` for the labels left over.
 */
const TIMES = ['打入一球', '梅开二度', '帽子戏法', '大四喜', '五子登科', '五球以上']

interface Props {
  title: string
  lines: readonly PlayerFtbDataItemModel[]
  /** The numbers of matches with one, two and up to more than five goals. Without them that row is left out. */
  countList?: readonly number[]
}

/**
 * Rule 5 gives #3465FF; a rule without an entry, such as 12, gets the grey.
 */
const _colorOf = ({ matchRule }: PlayerFtbDataItemModel) => RULE_COLORS[matchRule] ?? OTHER_COLOR

/** How goals or assists split by the size of the match. */
export function GoalChartView({ title, lines, countList }: Props) {
  const known = linesByRule(lines)
  // With no line left after `linesByRule`, these titles keep the row and the legend from being
  // empty.
  const rules = known.length > 0 ? known : NO_LINES
  // Searched in `lines`, not in `rules`, because the total has rule 0. If it is missing, the ring
  // is labelled 全部.
  const overall = lines.find(({ matchRule }) => matchRule === 0)
  const start = startOf(rules, ({ count }) => count >= 1, 2)
  const legend = rules.map((line, at) => <Legend key={at} color={_colorOf(line)} text={line.title} />)
  return (
    <FigureCard title={title} legend={legend}>
      <div className={styles.goals}>
        <StartedRow start={start}>
          {rules.map((line, at) => (
            <div key={at} className={styles.figure}>
              <b>{countText(line.count)}</b>
              {line.title}
            </div>
          ))}
        </StartedRow>
        <RingChart shares={rules.map((line) => ({ value: line.count, color: _colorOf(line) }))}>
          <div className={styles.total}>
            <b>{countText(overall?.count)}</b>
            {overall?.title ?? '全部'}
          </div>
        </RingChart>
      </div>
      {countList && (
        <div className={styles.times}>
          <small>单位：次</small>
          {TIMES.map((label, at) => (
            <div key={label} className={styles.figure}>
              <b>{countText(countList[at])}</b>
              {label}
            </div>
          ))}
        </div>
      )}
    </FigureCard>
  )
}

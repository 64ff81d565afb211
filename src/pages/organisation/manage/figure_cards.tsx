/*
 * Draws the three statistics cards of an organisation: fans, competitions and visits. All share
 * one frame with a title, today's increase and a total, and differ in the chart placed inside.
 * Each view replaces missing data with an empty model and missing counts with zero, so a card is
 * drawn even when nothing was delivered.
 */
import type { ReactNode } from 'react'
import { CompStateType } from '@/common/competition_enums'
import { ColumnChart } from '@/components/charts/column_chart'
import { LineChart } from '@/components/charts/line_chart'
import { RingChart } from '@/components/charts/ring_chart'
import {
  CompetitionStatData,
  CompetitionVisitModel,
  type DayStaticModel,
  FansDataModel,
} from '@/models/organization/organi_stats'
import { Res } from '@/utils/look/res'
import styles from './figure_cards.module.css'
import { fansTotal } from './figures'

/** Where the seven days stand: the first gap is twice the others. */
const DAYS = [0, 3.14, 4.71, 6.28, 7.85, 9.42, 11].map((place) => place / 11)

const GROUND = Res.png('OrganizationStatistics_menuIcon')

interface CardProps {
  title: string
  today: number
  total: ReactNode
  children: ReactNode
}

function Card({ title, today, total, children }: CardProps) {
  return (
    <section className={styles.card} style={{ backgroundImage: `url("${GROUND}")` }}>
      <header>
        <h3>{title}</h3>
        <span>今日新增+{today}</span>
      </header>
      <p className={styles.total}>{total}</p>
      {children}
    </section>
  )
}

/**
 * Gives exactly to - from numbers however many days were delivered. With from 1, to 7 and only
 * three days, the result is the counts of days 1 and 2 followed by four zeros.
 */
const _counts = (days: DayStaticModel[] = [], from: number, to: number) =>
  Array.from({ length: to - from }, (_, at) => days[from + at]?.count ?? 0)

/**
 * The first day is today and appears only as the increase in the heading; the columns show the six
 * entries after it.
 */
export function MineOrganizFansView({ data = new FansDataModel() }: { data?: FansDataModel }) {
  const { dayFans = [] } = data
  const { count, unit } = fansTotal(data)
  // Today is left out of the scale too, or a strong day would shrink columns it isn't part of. The
  // 0 passed to Math.max below keeps an empty list from giving -Infinity.
  const earlier = dayFans.slice(1).map((day) => day.count ?? 0)
  return (
    <Card
      title="粉丝数"
      today={dayFans[0]?.count ?? 0}
      total={
        <>
          <b>{count}</b>
          {unit}
        </>
      }
    >
      <ColumnChart
        className={styles.columns}
        values={_counts(dayFans, 1, 7)}
        full={Math.max(0, ...earlier)}
      />
    </Card>
  )
}

/**
 * The order is that of the legend. A slice colour applies to the ring alone, where it replaces the
 * legend's colour.
 */
const STATES = [
  { state: CompStateType.finished, name: '已结束', color: '#8595C7' },
  { state: CompStateType.playing, name: '进行中', color: '#F9792B' },
  { state: CompStateType.applying, name: '报名中', color: '#5B77FE', slice: '#3465FF' },
]

export function MineOrganizMatView({ data = new CompetitionStatData() }: { data?: CompetitionStatData }) {
  const { addedToday = 0, competitionCount = 0, competitionStatesData = [] } = data
  // Today's additions as a whole percentage of the total: 3 new out of 12 gives 25. A total below
  // 1 gives 0, which avoids dividing by zero.
  const growth = competitionCount < 1 ? 0 : Math.round((addedToday / competitionCount) * 100)
  // The ring gets the states in the reverse order of the legend. A state that wasn't delivered
  // counts as 0, and of two entries for one state the last is taken.
  const shares = STATES.map(({ state, color, slice = color }) => ({
    value: competitionStatesData.findLast((one) => one.competitionState === state)?.count ?? 0,
    color: slice,
  })).reverse()
  // With nothing to show, the ring is three equal parts.
  const isBlank = shares.every(({ value }) => value === 0)
  return (
    <Card
      title="赛事"
      today={addedToday}
      total={
        <>
          <b>{competitionCount}</b>个
        </>
      }
    >
      <div className={styles.states}>
        <ul>
          {STATES.map(({ name, color }) => (
            <li key={name}>
              <i style={{ background: color }} />
              {name}
            </li>
          ))}
        </ul>
        <RingChart
          className={styles.ring}
          thickness={30}
          shares={isBlank ? shares.map((share) => ({ ...share, value: 1 })) : shares}
        >
          +{growth}%
        </RingChart>
      </div>
    </Card>
  )
}

/**
 * Unlike the fans, the visits are drawn with the first entry included. The line always gets seven
 * values, one for each of the seven places in DAYS.
 */
export function MineOrganizAccessView({
  data = new CompetitionVisitModel(),
}: {
  data?: CompetitionVisitModel
}) {
  const { today = 0, lastWeek = 0, competitionDayVisit = [] } = data
  const most = Math.max(0, ...competitionDayVisit.map((day) => day.count ?? 0))
  return (
    <Card
      title="访问"
      today={today}
      total={
        <>
          本周<b>{lastWeek}</b>次
        </>
      }
    >
      <LineChart
        className={styles.line}
        values={_counts(competitionDayVisit, 0, 7)}
        full={most}
        places={DAYS}
      />
    </Card>
  )
}

/*
 * Draws a footballer's figures as a row of filters above cards for attendance, results, goals,
 * assists and discipline. FootPlayerDataState does the loading and sorting; the components here
 * read its record and send choices back through choose. A chosen filter leads to a new load, and
 * LoaderView then draws the cards from the new record. The attendance and discipline rows can be
 * longer than fits, so startOf works out where StartedRow is to open.
 */
import { RingChart, ShareBar } from '@/components/charts/ring_chart'
import { LoaderView } from '@/components/lists/loader_view'
import { pickOne } from '@/components/pickers/pickers'
import { Icon } from '@/components/pictures/icons'
import type {
  Attendance,
  PlayerFtbDataItemModel,
  PlayerFtbDataModel,
} from '@/models/player/player_ftb_data_model'
import { useViewState } from '@/platform/view_state'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { FigureCard, Legend } from './figure_card'
import { countText, linesByRule, startOf } from './figures'
import { FootPlayerDataState, MATCH_TYPES, yearText } from './foot_player_data_state'
import { GoalChartView } from './goal_chart_view'
import { StartedRow } from './started_row'
import styles from './stats.module.css'

/**
 * Some colours serve twice: win is also that of red cards, and flat fills the attendance rings.
 */
const Color = { win: '#E41B23', flat: '#3465FF', defeat: '#19BB68', yellow: '#F8D652' }

type Lines = readonly PlayerFtbDataItemModel[]

/** A footballer's figures, by type of match, team and year. */
export function FootPlayerDataView(props: { data: PlayerDetailsPageRouter }) {
  const state = useViewState(FootPlayerDataState, props)
  return (
    <LoaderView loader={state.loader} failed="暂无数据">
      {({ record }) => <Figures state={state} record={record} />}
    </LoaderView>
  )
}

/**
 * A card whose list is missing or empty is left out entirely. The filters stand outside those
 * conditions, so they stay within reach when a choice brings no figures.
 */
function Figures({ state, record }: { state: FootPlayerDataState; record: PlayerFtbDataModel }) {
  const { attendance, goalInfo, assists, discipline } = record
  return (
    <div className={styles.page}>
      <Filters state={state} />
      <div className={styles.cards}>
        {attendance?.attendanceDetails?.length ? (
          <AttendanceCard attendance={attendance} lines={attendance.attendanceDetails} />
        ) : null}
        {record.record?.length ? <Record lines={record.record} /> : null}
        {goalInfo?.goals?.length ? (
          <GoalChartView title="进球" lines={goalInfo.goals} countList={goalInfo.getCountList()} />
        ) : null}
        {assists?.length ? <GoalChartView title="助攻" lines={assists} /> : null}
        {discipline?.length ? <Discipline lines={linesByRule(discipline)} /> : null}
      </div>
    </div>
  )
}

function Filters({ state }: { state: FootPlayerDataState }) {
  const { matchType, team, year } = state.filter
  // Generic over the kind of item, so that match types, teams and years share one path from picker
  // to choose.
  async function pick<T>(options: Parameters<typeof pickOne<T>>[0], take: (item: T) => void) {
    const item = await pickOne(options)
    // Nothing happens without a pick. The test is for undefined because the year 0, for all time,
    // is a valid item.
    if (item !== undefined) take(item)
  }
  // Rebuilt at each render, so the texts and the marked items follow the present filter.
  const chips: [text: string, onTap: () => unknown][] = [
    [
      matchType.label,
      () =>
        pick(
          {
            title: '比赛类型',
            items: MATCH_TYPES,
            label: ({ label }) => label,
            // Identity is enough here, since the filter holds one of the objects of MATCH_TYPES
            // itself.
            selected: (item) => item === matchType,
          },
          (item) => state.choose({ matchType: item }),
        ),
    ],
    [
      team.teamName,
      () =>
        pick(
          {
            title: '选择球队',
            items: state.teams,
            label: ({ teamName }) => teamName,
            // Compared by id, because the chosen team may come from an earlier reply and be a
            // different object from the one in the present list.
            selected: (item) => item.teamID === team.teamID,
          },
          (item) => state.choose({ team: item }),
        ),
    ],
    [
      yearText(year),
      () =>
        pick(
          { title: '选择时间', items: state.years, label: yearText, selected: (item) => item === year },
          (item) => state.choose({ year: item }),
        ),
    ],
  ]
  // The chips are fixed in number and order, so their position can serve as the key.
  return (
    <div className={styles.filters}>
      {chips.map(([text, onTap], at) => (
        <button key={at} type="button" onClick={() => void onTap()}>
          <span className="ellipsis">{text}</span>
          <Icon name="down" />
        </button>
      ))}
    </div>
  )
}

/**
 * Draws one ring for each line, filled by its share of the total attendance: 6 of 24 matches fill
 * a quarter.
 */
function AttendanceCard({ attendance: { total }, lines }: { attendance: Attendance; lines: Lines }) {
  // Counted without the line for all sizes, though the row below includes it. With that line
  // first, counts of 24, 10, 14, 0 are searched as 10, 14, 0: the last figure is at 1, so the row
  // opens at 0. In the full row the 14 is then two places after the start.
  const start = startOf(linesByRule(lines), ({ count }) => count >= 1)
  // The mark for long numbers is set from 100 up. Below that it is undefined and not false, as
  // React would write a false data attribute out as "false".
  return (
    <FigureCard title="出勤" legend={`全部比赛${total}场`}>
      <StartedRow start={start} className={styles.thirds}>
        {lines.map(({ count, title }, at) => (
          <div key={at} className={styles.attendance}>
            <RingChart
              className={styles.gauge}
              thickness={23}
              total={total}
              shares={[{ value: count, color: Color.flat }]}
            >
              <b data-long={count >= 100 || undefined}>{countText(count)}</b>
            </RingChart>
            {title}
          </div>
        ))}
      </StartedRow>
    </FigureCard>
  )
}

/**
 * Draws one line of results for each size of match, with the rate of wins, the three counts and a
 * bar divided in their proportion.
 */
function Record({ lines }: { lines: Lines }) {
  const legend = (
    <>
      <Legend color={Color.win} text="胜" />
      <Legend color={Color.flat} text="平" />
      <Legend color={Color.defeat} text="负" />
    </>
  )
  // winRate is a fraction, so 0.667 reads 67%. Counts of 4, 1 and 1 read 4/1/1. A line without a
  // single match is marked with data-empty, and that attribute is absent on the others.
  return (
    <FigureCard title="战绩" legend={legend}>
      {lines.map(({ title, winRate, win, flat, defeat }, at) => (
        <div key={at} className={styles.record} data-empty={win + flat + defeat === 0 || undefined}>
          <span>{title}</span>
          <div>
            <p>
              <b>{Math.round(winRate * 100)}%</b>胜率
              <b>{[win, flat, defeat].join('/')}</b>
            </p>
            <ShareBar
              shares={[
                { value: win, color: Color.win },
                { value: flat, color: Color.flat },
                { value: defeat, color: Color.defeat },
              ]}
            />
          </div>
        </div>
      ))}
    </FigureCard>
  )
}

/**
 * Expects lines from which the one for all sizes has been taken out, as Figures does with
 * linesByRule.
 */
function Discipline({ lines }: { lines: Lines }) {
  const legend = (
    <>
      <Legend color={Color.yellow} text="黄牌" />
      <Legend color={Color.win} text="红牌" />
    </>
  )
  // Either kind of card counts as a figure. With yellow cards 1, 0, 0, 0 and red cards 0, 0, 1, 0
  // the last is at 2, so the row opens at 1. The search and the row use the same list here, so the
  // index fits as it is.
  const start = startOf(lines, ({ yellowCard, redCard }) => yellowCard >= 1 || redCard >= 1)
  return (
    <FigureCard title="纪律" legend={legend}>
      <StartedRow start={start} className={styles.thirds}>
        {lines.map(({ title, yellowCard, redCard }, at) => (
          <div key={at} className={styles.discipline}>
            <p>
              <i style={{ background: Color.yellow }} />
              <b>{countText(yellowCard)}</b>
              <i style={{ background: Color.win }} />
              <b>{countText(redCard)}</b>
            </p>
            {title}
          </div>
        ))}
      </StartedRow>
    </FigureCard>
  )
}

/*
 * Draws each chart with ordinary data and with data that has nothing to show. The sample tables
 * map a title to its values, and each table feeds its own kind of chart.
 */
import { Block, Sample } from '@/gallery/sample'
import { RadarMapDataModel } from '@/models/content/figure_models'
import { ColumnChart } from './column_chart'
import { LineChart } from './line_chart'
import { RMapView } from './r_map_view'
import { RingChart, ShareBar } from './ring_chart'

const LABELS = ['进球', '助攻', '抢断', '射正', '出场']
/**
 * Labels are matched by position, so three values use the first three labels, and the empty list
 * yields no points.
 */
const RADARS = { radar: [10, 5, 0, 7.9, 8], 'radar without values': [0, undefined, 0], 'empty radar': [] }

/**
 * In the columns, 8 fills the height, 3 takes 0.375 of it and 0 keeps a stub of 0.02. With zeros
 * alone, each column is a stub.
 */
const DAYS = { days: [3, 0, 8, 5, 1, 7], 'no days': [0, 0, 0, 0, 0, 0] }
const SHARES = { shares: [3, 0, 1], 'no shares': [0, 0, 0] }
const COLORS = ['#E41B23', '#3465FF', '#19BB68']

function Shares({ values }: { values: number[] }) {
  const shares = values.map((value, at) => ({ value, color: COLORS[at] }))
  return (
    <Block>
      <RingChart shares={shares}>{values.join()}</RingChart>
      <ShareBar shares={shares} />
    </Block>
  )
}

export default function ChartsGallery() {
  const radars = Object.entries(RADARS).map(([title, values]) => (
    <Sample key={title} title={title}>
      <Block>
        <RMapView data={values.map((value, at) => RadarMapDataModel.of({ value, label: LABELS[at] }))} />
      </Block>
    </Sample>
  ))
  const shares = Object.entries(SHARES).map(([title, values]) => (
    <Sample key={title} title={title}>
      <Shares values={values} />
    </Sample>
  ))
  const days = Object.entries(DAYS).map(([title, values]) => (
    <Sample key={title} title={title}>
      <Block>
        <ColumnChart values={values} />
        <LineChart values={values} />
      </Block>
    </Sample>
  ))
  // The three lists become one array, so the titles used as keys must differ across all tables.
  return [...radars, ...shares, ...days]
}

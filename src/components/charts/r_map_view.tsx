/*
 * Draws values as a polygon over a web of rings, with HTML labels at the corners. `radarGeometry`
 * places the points around a centre at 0, 0, the viewBox is shifted by half its side to match, and
 * `_percent` carries the outer corners over to the labels outside the SVG. Index ties each datum
 * to its axis, corner and label.
 */
import type { RadarMapDataModel } from '@/models/content/figure_models'
import { cx } from '@/platform/class_names'
import styles from './r_map_view.module.css'
import { labelShift, type Point, RADAR_SIZE, radarGeometry } from './radar_geometry'

interface Props {
  data: readonly RadarMapDataModel[]
  /** Sets the width, the labels' font, and `--chart-color`, `--chart-outline`, `--chart-value`. */
  className?: string
}

const _path = (points: Point[]) => points.map(({ x, y }) => `${x},${y}`).join(' ')
/**
 * Lengths count from the centre but CSS counts from the edge, hence the 50: a corner at y -73.6
 * lands at 50 - 40 = 10%.
 */
const _percent = (length: number) => `${50 + (100 * length) / RADAR_SIZE}%`

/** A radar chart. It grows anew when its values change. Its texts reach beyond its sides. */
export function RMapView({ data, className }: Props) {
  const values = data.map(({ value }) => value)
  // Empty data still gives five rings, each without corners, so `rings[0]` exists below.
  const { rings, points } = radarGeometry(values)
  return (
    <figure className={cx(styles.chart, className)}>
      <div key={values.join()}>
        <svg viewBox={`${-RADAR_SIZE / 2} ${-RADAR_SIZE / 2} ${RADAR_SIZE} ${RADAR_SIZE}`} aria-hidden>
          <g className={styles.web}>
            {rings.map((ring, at) => (
              <polygon key={at} points={_path(ring)} />
            ))}
            {data.length > 0 && <circle r={2} />}
          </g>
          <g className={styles.values}>
            <polygon points={_path(points)} />
            {points.map(({ x, y }, at) => (
              <circle key={at} cx={x} cy={y} r={3.5} />
            ))}
          </g>
        </svg>
        {rings[0].map((corner, at) => (
          <span
            key={at}
            className={cx('clamp', styles.label)}
            style={{ left: _percent(corner.x), top: _percent(corner.y), translate: labelShift(corner) }}
          >
            {data[at].label}
            <b>{values[at] === undefined ? '-' : Math.trunc(values[at])}</b>
          </span>
        ))}
      </div>
    </figure>
  )
}

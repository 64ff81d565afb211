/*
 * Checks the radar's points by coordinates and by distance from the centre.
 */
import { expect, test } from 'vitest'
import { radarGeometry } from './radar_geometry'

test('the largest value reaches the outer ring, clockwise from the top', () => {
  const { rings, points } = radarGeometry([10, 5, undefined, 2, 8])
  expect(rings[0].slice(0, 2)).toEqual([
    { x: 0, y: -73.6 },
    { x: 70, y: -22.74 },
  ])
  // The radius is 73.6, so dividing by 0.736 gives percent of it: 5 of 10 is 50, and undefined
  // sits at the centre.
  expect(points.map(({ x, y }) => Math.round(Math.hypot(x, y) / 0.736))).toEqual([100, 50, 0, 20, 80])
})

test('without a value above 0 there is only the web', () => {
  expect([radarGeometry([0, undefined, -1]).points, radarGeometry([]).points]).toEqual([[], []])
})

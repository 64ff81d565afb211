/*
 * Checks progress and opacity together for a 300 high header and a 100 high bar.
 */
import { expect, it } from 'vitest'
import { SliverCusHeaderViewDelegate } from './sliver_cus_header_view_delegate'

it.each([
  [{}, -20, 0, 1],
  [{}, 100, 0.5, 0.75],
  [{}, 500, 2.5, 0],
  [{ topOpacityDist: -0.5 }, 10, 0.5, 0.975],
  [{ topOpacityDist: 3, floorOpacity: false }, 100, 0.5, 1],
])('with %j at offset %i the bar is at %d and the header at %d', (options, offset, progress, opacity) => {
  // The way is 200 long: a negative share becomes 0.1, so offset 10 gives 10 / 20 = 0.5.
  const delegate = new SliverCusHeaderViewDelegate(300, 100, options)
  expect([delegate.progress(offset), delegate.opacity(offset)]).toEqual([progress, opacity])
})

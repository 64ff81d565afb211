/*
 * Checks `captureRatio` on both sides of its 2000 and 3000 pixel limits.
 */
import { expect, test } from 'vitest'
import { captureRatio } from './capture_png'

test('a longer poster is captured less densely', () => {
  expect([2000, 2001, 3000, 3001, 9000].map(captureRatio)).toEqual([3, 2, 2, 1, 1])
})

/*
 * Checks `placeMenu` with a menu of 160 by 40 on a screen of 400 by 800.
 */
import { expect, test } from 'vitest'
import { placeMenu } from './menu_layout'

// At y 740 the menu ends at 740 + 20 + 40 = 800 and fits; at 741 it goes up to 741 - 20 - 40 =
// 681.
test.each([
  ['centred below', { x: 200, y: 100 }, { left: 120, top: 120, isAbove: false }],
  ['below when it just fits', { x: 200, y: 740 }, { top: 760, isAbove: false }],
  ['above when it does not', { x: 200, y: 741 }, { top: 681, isAbove: true }],
  ['at the left margin', { x: 30, y: 100 }, { left: 10 }],
  ['at the right margin', { x: 390, y: 100 }, { left: 230 }],
  ['on screen when the anchor begins above it', { x: 200, y: -300 }, { top: 0, isAbove: false }],
])('the menu lies %s', (_, anchor, place) => {
  const space = { screen: { width: 400, height: 800 }, content: { width: 160, height: 40 } }
  expect(placeMenu({ ...space, anchor, distance: 20, sideMargin: 10 })).toMatchObject(place)
})

/*
 * Checks the crop frame's arithmetic without a page: where it starts, how it moves and how a
 * corner resizes it, all in pixels of one 1000 by 600 picture.
 */
import { expect, test } from 'vitest'
import { type Corner, initialFrame, moveFrame, resizeFrame } from './crop_frame'

const picture = { width: 1000, height: 600 }
const frame = { x: 300, y: 200, width: 400, height: 200 }

// Ratio 0 falls back to 4:3: the widest fit is 600 × 4/3 = 800, and four fifths of that is 640.
test.each([
  [0, { x: 180, y: 60, width: 640, height: 480 }],
  [1, { x: 260, y: 60, width: 480, height: 480 }],
  [4, { x: 100, y: 200, width: 800, height: 200 }],
])('the first frame of ratio %d is centred and four fifths of the largest', (ratio, expected) => {
  expect(initialFrame(picture, ratio)).toEqual(expected)
})

test('a moved frame stops at the edges', () => {
  expect(moveFrame(frame, 50, -999, picture)).toEqual({ ...frame, x: 350, y: 0 })
  expect(moveFrame(frame, 999, 999, picture)).toEqual({ ...frame, x: 600, y: 400 })
})

// The frame's ratio is 2, so dragging by (100, 50) follows the diagonal exactly and adds 100 to
// the width. A purely sideways 100 adds only 2 × 200 / 5 = 80.
test.each<[string, Corner, number, number, number[]]>([
  ['follows the finger', [1, 1], 100, 50, [300, 200, 500, 250]],
  ['keeps the opposite corner', [-1, -1], 100, 50, [400, 250, 300, 150]],
  ['keeps its shape on a sideways drag', [1, -1], 100, 0, [300, 160, 480, 240]],
  ['stops at the nearer edge', [-1, 1], -999, 999, [0, 200, 700, 350]],
  ['does not turn inside out', [1, 1], -999, -999, [300, 200, 150, 75]],
])('a resized frame %s', (_, corner, dx, dy, [x, y, width, height]) => {
  expect(resizeFrame(frame, corner, dx, dy, picture)).toEqual({ x, y, width, height })
})

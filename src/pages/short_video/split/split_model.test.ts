/*
 * Checks the arithmetic of the stretch model by moving its handles over videos of known length and
 * reading the seconds back.
 */
import { expect, test } from 'vitest'
import { SplitShortVideoModel } from './split_model'

function split(duration: number) {
  const model = new SplitShortVideoModel()
  model.setDuration(duration)
  return model
}

test('the handles choose whole seconds, cut off and never rounded up', () => {
  const model = split(90)
  expect([model.startSecond, model.selectedSeconds]).toEqual([0, 90])
  // The handles share 690 units, so 230 is a third of 90 seconds, or 30, and the right one's 115
  // takes off another 15.
  model.move('left', 230)
  model.move('right', 115)
  expect([model.startSecond, model.selectedSeconds, model.endSecond]).toEqual([30, 45, 75])
  model.move('right', 1)
  expect(model.selectedSeconds).toBe(44)
  model.moveBySeconds('left', 1)
  expect(model.startSecond).toBe(31)
})

test('a handle goes no further out than its rest, and the two never meet', () => {
  const model = split(12)
  model.move('left', -50)
  expect([model.offsets.left, model.selectedSeconds]).toEqual([0, 12])
  model.move('left', 600)
  // 690 - 600 - 90 leaves 0, so this move is ignored.
  model.move('right', 90)
  expect([model.offsets.right, model.endSecond]).toEqual([0, 11])
  split(0).moveBySeconds('left', 1)
})

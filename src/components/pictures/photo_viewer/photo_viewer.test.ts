/*
 * Tests the gesture logic and the viewer's state, neither of which needs a rendered page here. The
 * gesture runs against a fake pager and fake timers, because speeds come from the clock and a tap
 * is reported only after the wait for a second one. The state tests mount `CusPhotoState` directly
 * and follow its requests for more photos.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { PhotoViewEvent } from '@/common/events'
import { G } from '@/utils/g'
import { CusPhotoState } from './cus_photo_state'
import { PhotoGesture } from './photo_gesture'

afterEach(() => void vi.useRealTimers())

/** The first of several photos, 400 by 200 on a page of 400 by 800. */
function firstPhoto() {
  vi.useFakeTimers()
  const pager = {
    layout: () => ({ width: 400, height: 800, pictureTop: 300, pictureHeight: 200 }),
    // Only the next photo exists, so a pull to the right has nowhere to go.
    canTurn: (step: number) => step === 1,
    turn: vi.fn(),
    onTap: vi.fn(),
  }
  const gesture = new PhotoGesture(pager)
  const at = (x: number, y = 400, id = 1) => ({ id, x, y, time: Date.now() })
  const tap = (x: number) => {
    gesture.down(at(x))
    gesture.up(at(x))
  }
  // The clock advances between press and move, so the speed is `dx / ms`. The lift follows at once
  // and therefore keeps that speed.
  const swipe = (dx: number, ms: number, dy = 0) => {
    gesture.down(at(200))
    vi.advanceTimersByTime(ms)
    gesture.move(at(200 + dx, 400 + dy))
    gesture.up(at(200 + dx, 400 + dy))
  }
  return { pager, gesture, at, tap, swipe }
}

// The flick runs at 60 / 50 = 1.2 pixels a millisecond, above the 0.35 needed. The slow pull of
// 150 passes a third of the page, about 133, while 60 does not. The upright stroke moves further
// down than sideways, so it never pulls at the pages.
test.each([
  ['a flick', -60, 50, 0, [[1]]],
  ['a slow pull past a third', -150, 2000, 0, [[1]]],
  ['a short slow pull', -60, 2000, 0, []],
  ['a pull before the first photo', 190, 50, 0, []],
  ['an upright stroke', -150, 50, 300, []],
])('paging after %s', (_, dx, ms, dy, turns) => {
  const { pager, gesture, swipe } = firstPhoto()
  swipe(dx, ms, dy)
  vi.runAllTimers()
  expect(pager.turn.mock.calls).toEqual(turns)
  expect(gesture.pull).toBe(0)
  expect(pager.onTap).not.toHaveBeenCalled()
})

test('a double tap zooms and is no tap; the next photo starts unzoomed', () => {
  const { pager, gesture, tap, swipe } = firstPhoto()
  tap(400)
  tap(400)
  vi.runAllTimers()
  // Across, 400 - 400 × 3 = -800, which is just the right edge. Upright, the picture is 600 high
  // and still fits the page, so it is centred: 100 - 300 × 3 = -800.
  expect(gesture.zoom).toEqual({ scale: 3, x: -800, y: -800 })
  expect(pager.onTap).not.toHaveBeenCalled()
  // The zoomed picture is already at its right edge, so the whole drag becomes a pull and turns
  // the page.
  swipe(-150, 2000)
  expect(gesture.zoom).toEqual({ scale: 1, x: 0, y: 0 })
  tap(100)
  vi.runAllTimers()
  expect(pager.onTap).toHaveBeenCalledOnce()
})

test('a pinch stops at three times the size that covers the page, and never pages or taps', () => {
  const { pager, gesture, at } = firstPhoto()
  gesture.down(at(195))
  gesture.down(at(205, 400, 2))
  gesture.move(at(400, 400, 2))
  // The fingers go from 10 to 205 apart, which asks for 20.5. The picture needs a scale of 4 to
  // cover the page's height, so the limit is 12.
  expect(gesture.zoom.scale).toBe(12)
  gesture.up(at(400, 400, 2))
  // The finger that stays down is still part of the pinch, so even this long move only pans.
  gesture.move(at(-5000))
  gesture.up(at(-5000))
  vi.runAllTimers()
  expect(pager.turn).not.toHaveBeenCalled()
  expect(pager.onTap).not.toHaveBeenCalled()
})

test('a viewer that opens on the last photo asks for more at once', () => {
  const props = { urls: ['a', 'b'], index: 1, needMore: vi.fn() }
  new CusPhotoState(props).mount()
  expect(props.needMore).toHaveBeenCalledOnce()
})

test('more photos are asked for once at each end, and only an open viewer takes them', async () => {
  const props = { urls: ['a', 'b', 'c'], index: 1, needMore: vi.fn(), onPicEvent: vi.fn() }
  const state = new CusPhotoState(props).mount()
  for (const index of [2, 1, 2]) state.showPage(index)
  expect(props.needMore).toHaveBeenCalledOnce()
  // The first 1 is reported by opening the viewer.
  expect(props.onPicEvent.mock.calls).toEqual([1, 2, 1, 2].map((index) => [index, false]))

  G.eventBus.fire(PhotoViewEvent.of({ urls: ['d'] }))
  await Promise.resolve()
  // With `d` appended, index 3 is the new last photo and hasn't been asked about yet.
  state.showPage(3)
  expect(props.needMore).toHaveBeenCalledTimes(2)
  state.unmount()
  G.eventBus.fire(PhotoViewEvent.of({ urls: ['e'] }))
  await Promise.resolve()
  expect(props.urls).toEqual(['a', 'b', 'c', 'd'])
})

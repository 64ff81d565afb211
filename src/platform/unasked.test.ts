/*
 * Runs `showUnasked` against the real `rootNavigator` with fake timers: dialogs must wait for
 * other dialogs, for a page that is loading and for a finger. The navigator and the queue are
 * module state that the tests share, so each test opens its own 'home' on top.
 */
import { expect, test, vi } from 'vitest'
import { rootNavigator, showDialog, showPage, TRANSITION_MS, whileHere } from './navigator'
import { showUnasked, watchFingers } from './unasked'

test('dialogs that nobody asked for come one by one, once the page is free', () => {
  vi.useFakeTimers()
  const views = () => rootNavigator.entries.map(({ view }) => view)
  const closeTop = () => {
    rootNavigator.pop()
    // A dialog that is sliding out still counts as open, so the next one comes only after the
    // transition.
    vi.advanceTimersByTime(TRANSITION_MS)
  }
  void showPage('home')
  void showDialog('question')
  for (const view of ['advert', 'reminder']) showUnasked(() => showDialog(view))
  showUnasked(() => false)
  expect(views()).toEqual(['home', 'question'])
  closeTop()
  expect(views()).toEqual(['home', 'advert'])
  // A page above a dialog is free too.
  void showPage('details')
  expect(views()).toEqual(['home', 'advert', 'details', 'reminder'])
  closeTop()
  // The last opener showed nothing but has left the queue, and an empty queue gives up its
  // listener.
  expect(rootNavigator.hasListeners).toBe(false)
})

test('a dialog that nobody asked for lets a tap open its page first', async () => {
  vi.useFakeTimers()
  void showPage('home')
  const loading = new Promise<string>((resolve) => setTimeout(resolve, 1000, 'details'))
  void whileHere(loading).then((view) => showPage(view))
  showUnasked(() => showDialog('advert'))
  await vi.runAllTimersAsync()
  expect(rootNavigator.entries.map(({ view }) => view).slice(-3)).toEqual(['home', 'details', 'advert'])
})

test('a dialog that nobody asked for takes no tap that has begun before it', () => {
  vi.useFakeTimers()
  const screen = new EventTarget()
  // Must come before `watchFingers`, which registers on the global `addEventListener`.
  vi.stubGlobal('addEventListener', screen.addEventListener.bind(screen))
  watchFingers()
  void showPage('home')
  const open = vi.fn()
  const touch = (type: string) => screen.dispatchEvent(new Event(type))
  touch('pointerdown')
  showUnasked(open)
  vi.advanceTimersByTime(1000)
  touch('pointerup')
  // The second of two quick taps.
  vi.advanceTimersByTime(50)
  // Only 50 ms after the release, within `AGAIN_MS` (700), so it cancels the pending end of the
  // touch. The last release is followed by 1000 ms, enough to open.
  touch('pointerdown')
  vi.advanceTimersByTime(1000)
  expect(open).not.toHaveBeenCalled()
  touch('pointerup')
  vi.advanceTimersByTime(1000)
  expect(open).toHaveBeenCalledOnce()
})

/*
 * Checks how a mounted view's `run` treats repeated taps, failures and covered routes, by what the
 * shared overlays hold. The page is pushed before the view is made, since the view is mounted on
 * whatever route is then on top. Work that must stay unfinished returns a promise that the test
 * ends by hand.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { type Route, rootNavigator, showDialog, showPage } from './navigator'
import { loadingOverlay, toastOverlay } from './overlay'
import { ViewState } from './view_state'

class Screen extends ViewState {}

function openPage(): Screen {
  void showPage(null)
  return new Screen({}).mount(rootNavigator.top)
}

/**
 * The promise is made once, outside the mock, so one `finish` settles whatever calls were made.
 */
function slowWork() {
  let finish = (_: string) => {}
  const outcome = new Promise<string>((resolve) => {
    finish = resolve
  })
  return Object.assign(
    vi.fn(() => outcome),
    { finish },
  )
}

afterEach(() => {
  rootNavigator.entries = [] as Route[]
})

it('ignores a second tap, but not another action, and keeps the overlay until both have ended', async () => {
  const screen = openPage()
  const [save, other] = [slowWork(), slowWork()]
  const runs = [screen.run(save), screen.run(save), screen.run(other, { key: 'other' })]
  // `other` is still pending after this, so the overlay stays although both runs of `save` have
  // ended.
  save.finish('saved')
  expect([await runs[0], await runs[1], loadingOverlay.value]).toEqual(['saved', undefined, true])
  other.finish('')
  await runs[2]
  expect([save.mock.calls.length, loadingOverlay.value]).toEqual([1, false])
})

it('tells a failure, ends the overlay and can be tried again', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const screen = openPage()
  await screen.run(() => Promise.reject(new Error('down')), { failure: '保存失败' })
  expect([toastOverlay.value?.message, loadingOverlay.value]).toEqual(['保存失败', false])
  expect(await screen.run(async () => 1)).toBe(1)
})

it('never shows the overlay over another route, nor after its view has gone', () => {
  const screen = openPage()
  void screen.run(slowWork())
  for (const cover of [showPage, showDialog]) {
    void cover(null)
    expect(loadingOverlay.value).toBe(false)
    rootNavigator.pop()
    expect(loadingOverlay.value).toBe(true)
  }
  void showPage(null)
  void screen.run(slowWork(), { key: 'begun while covered' })
  expect(loadingOverlay.value).toBe(false)
  // This uncovers the route with two runs unfinished, so only the unmount can end the overlay.
  rootNavigator.pop()
  screen.unmount()
  expect(loadingOverlay.value).toBe(false)
})

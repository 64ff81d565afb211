/*
 * Runs NativeWebViewState against a fake host, from creating the view to disposing of it. Host
 * events go in through iosCallHandler, and the test then checks the state and the calls the host
 * received.
 */
import { fakeHost } from '@test/fake_host'
import { fakeScreens } from '@test/fake_screens'
import { expect, test } from 'vitest'
import { rootNavigator, showDialog } from '@/platform/navigator'
import { loadingOverlay } from '@/platform/overlay'
import { iosCallHandler } from '@/service/ios_host_calls'
import { NativeWebViewState } from './native_web_state'

test("the page follows its own view's events, hides it under a dialog and disposes of it", async () => {
  const host = fakeHost('ios', { createWebView: () => 7, webViewCanGoBack: () => true })
  const screens = fakeScreens('/index', '/nativeWebView')
  const rect = { left: 0, top: 48, width: 375, height: 600 }
  const state = new NativeWebViewState({ args: { url: 'https://a.test/' } }).mount(rootNavigator.top)
  state.measure = () => rect
  // The view is created asynchronously, and events sent before its ID is known would be ignored.
  await expect.poll(() => state.props.args?.viewID).toBe(7)
  expect(loadingOverlay.value).toBe(true)

  // The empty title must not replace '商店', and the event for view 8 must not reach view 7.
  const events = [{ type: 1 }, { type: 2, title: '商店' }, { type: 2, title: '' }, { type: 3, pageIndex: 3 }]
  for (const event of [...events, { type: 2, title: '别的', viewId: 8 }]) {
    iosCallHandler(() => {})('webViewOnNavigationDelegate', JSON.stringify({ viewId: 7, ...event }))
  }
  // Polled because the view is shown only after the slide-in time has passed, even though loading
  // has finished.
  await expect.poll(() => host.sent('placeWebView').at(-1)).toEqual({ viewId: 7, rect })
  expect([state.title, state.pageIndex, loadingOverlay.value]).toEqual(['商店', 3, false])

  await state.goBack()
  expect(host.sent('webViewGoBack')).toEqual([{ url: 'https://a.test/', viewId: 7 }])
  // Both screens remain: going back moved within the site and didn't close the page.
  expect(screens.names()).toHaveLength(2)
  void showDialog(null)
  expect(host.sent('placeWebView').at(-1)).toEqual({ viewId: 7, rect: null })
  state.unmount()
  expect(host.sent('disposeWebView')).toEqual([{ viewId: 7 }])
})

/*
 * Runs the sign-in through the carrier from `launchLogin` to the stored user, with a fake host for
 * the carrier's answer and, in the first test, a local service for the server's. The other tests
 * cover the host's remaining answers, missing consent and repeated taps.
 */
import { fakeHost } from '@test/fake_host'
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { LoginEBModel } from '@/models/account/login_models'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'

beforeEach(() => {
  RequestURLCached.apiConfig.checkProtocol = 1
})
afterEach(() => {
  CacheUserTool.user = undefined
})

test.each(['android', 'ios'] as const)("the carrier's token signs in once, on %s", async (platform) => {
  const { control } = await startLocalService()
  RequestURLCached.apiConfig.checkProtocol = 1
  const grant = await control('carrierToken', { phoneNo: '13800000003' })
  const host = fakeHost(platform, { oneKeyLogin: () => JSON.stringify({ retCode: 0, ...grant }) })
  const screens = fakeScreens('/index')
  const onLogin = vi.fn()
  const stop = G.eventBus.on(LoginEBModel, onLogin)
  // Taps again while the loading overlay shows, which is when the server is being asked.
  const tapAgain = vi.fn(() => void (loadingOverlay.value && G.launchLogin()))
  const stopTapping = loadingOverlay.addListener(tapAgain)

  expect(await G.launchLogin()).toMatchObject({ code: 200 })
  expect(CacheUserTool.user?.id).toBe('1003')
  expect(onLogin).toHaveBeenCalledOnce()
  stop()
  stopTapping()
  // The listener ran twice, as the overlay came and went, yet the host was asked once.
  expect([tapAgain.mock.calls.length, host.sent('oneKeyLogin').length]).toEqual([2, 1])
  expect(screens.names()).toEqual(['/index'])

  CacheUserTool.user = undefined
  // The host hands out the same token again, and the server accepts it only once.
  await G.launchLogin()
  expect(CacheUserTool.user).toBeUndefined()
  expect(toastOverlay.value?.message).toBe('一键登录认证已失效，请重试')
})

// The last column tells whether the login page opens; a refusal and an empty answer leave the user
// where they were.
test.each<[string, () => unknown, boolean]>([
  ['another way', () => '{"retCode":1}', true],
  ['no carrier', () => '{"retCode":2}', true],
  ["the carrier's error", () => '{"retCode":-1}', true],
  ['a failing host', () => Promise.reject(new Error('no SIM')), true],
  ['an answer that is no JSON', () => '{', true],
  ['a refusal', () => '{"retCode":3}', false],
  ['no answer', () => '', false],
])('%s: is the login page opened?', async (_, oneKeyLogin, opens) => {
  fakeHost('android', { oneKeyLogin })
  const screens = fakeScreens('/index')
  const login = G.launchLogin()
  // Not awaited here, because the login may stay pending while its page is open.
  if (opens) await expect.poll(screens.names).toEqual(['/index', '/login'])
  else await login
  expect(screens.names().includes('/login')).toBe(opens)
})

test('without consent the host is not asked', async () => {
  RequestURLCached.apiConfig.checkProtocol = undefined
  const host = fakeHost('android')
  const screens = fakeScreens('/index')
  const login = G.launchLogin()
  await expect.poll(screens.names).toEqual(['/index', 'dialog'])
  // Refuses in the consent dialog, which ends the login before the host is reached.
  G.pop(false)
  await login
  expect(host.sent('oneKeyLogin')).toEqual([])
})

test('a second tap does nothing, but a silent host blocks for two seconds only', async () => {
  vi.useFakeTimers()
  // The promise never settles, so only the two-second timer can lift the block.
  const host = fakeHost('android', { oneKeyLogin: () => new Promise(() => {}) })
  // Taps come at 0, 1900 and 2000 ms. The second is ignored, the third asks again, and the last
  // wait of 2000 ms runs out its timer, so no block is left for later tests.
  for (const [wait, asked] of [
    [1900, 1],
    [100, 1],
    [2000, 2],
  ]) {
    void G.launchLogin()
    await vi.advanceTimersByTimeAsync(wait)
    expect(host.sent('oneKeyLogin')).toHaveLength(asked)
  }
  vi.useRealTimers()
})

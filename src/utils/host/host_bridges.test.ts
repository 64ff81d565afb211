/*
 * Checks what the two bridges and `G` send to the host and what they make of its answers.
 * `fakeHost` picks the platform, answers by method name and records the calls, so most tests
 * compare that record with a full list, in which a missing or surplus call fails. Dialogs are
 * answered through `rootNavigator`, and toasts are read from `toastOverlay`.
 */
import { fakeHost } from '@test/fake_host'
import { expect, test, vi } from 'vitest'
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { LaunchPageModel } from '@/models/config/launch_page_model'
import { PayParamModel } from '@/models/wallet/pay_models'
import { HostError } from '@/platform/host'
import { Route, rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { AndroidTool } from './android_tool'
import { IOSTool } from './ios_tool'
import { OrientationTool } from './orientation_tool'

const refuse = () => {
  throw new HostError('unsupported')
}

/**
 * Must run alongside the call that opens the dialog: that call waits for the answer, so awaiting
 * it first would hang. `undefined` stands for a refusal.
 */
async function answerDialog(result: true | undefined) {
  await expect.poll(() => rootNavigator.top?.kind).toBe('dialog')
  rootNavigator.pop(result)
}

// The base route, on which the dialogs open.
void rootNavigator.push(new Route(null))

test('Android is ready before the host answers; a later null answer keeps the version', async () => {
  const answers = [{ verName: '2.0', verCode: 20, channel: 'kvl', packageName: 'co.korvel' }, null]
  fakeHost('android', { initNative: () => answers.shift() })
  const versionWhenReady: unknown[] = []
  await G.configPlatform(() => versionWhenReady.push(G.getVersion()))
  // The callback ran while the version was still unknown, so readiness doesn't wait for the host.
  expect(versionWhenReady).toEqual([undefined])
  await G.androidAppInfoArrived
  // Takes the second answer, `null`, which must not wipe the stored version.
  await AndroidTool.initNativeUrl()
  await G.sleep(0)
  expect([G.getVersion(), G.getVersionInt(), G.isAndroidChannelKVL()]).toEqual(['2.0', 20, true])
  // `G` outlives this test, so its app info is emptied for the next ones.
  G.setAndroidAppInfo({})
})

test('the device id is made once, also when asked for twice at a time', async () => {
  fakeHost('ios', { deviceInfo: () => ({ identifierForVendor: null }) })
  // Both calls start before either has stored an ID. Separate random IDs would differ here.
  const [first, second] = await Promise.all([G.getUniqueID(), G.getUniqueID()])
  expect(first).toMatch(/^[0-9a-f]{32}$/)
  expect([second, preferences.getString('deviceid')]).toEqual([first, first])
})

test('an order reaches the host only after the user has allowed it, and never in teenager mode', async () => {
  const host = fakeHost('android')
  const pay = (orderNo: string) => AndroidTool.pay(PayParamModel.of({ payType: 4, orderNo }))
  await Promise.all([pay('refused'), answerDialog(undefined)])
  await Promise.all([pay('allowed'), answerDialog(true)])
  preferences.setJson('TeenagerModeIsOpen', true)
  // No dialog is answered here, so this would hang if teenager mode still asked the user.
  await pay('teenager')
  expect(host.sent('pay')).toMatchObject([{ orderNo: 'allowed', payType: 4, sign: null }])
})

test('each platform gets its own form of the arguments', async () => {
  const host = fakeHost('android')
  StartUpAppCached.launch = LaunchPageModel.fromJson({})
  // The URL has a query and a fragment: `noHead=true` has to land after `#/terms`, with its own
  // question mark. The privacy URL is left out and has to arrive as `null`.
  StartUpAppCached.launch.configData = { serviceClauseUrl: 'https://k/?ver=3#/terms' } as never
  AndroidTool.systemShare(undefined, { title: '决赛', url: 'https://k' })
  AndroidTool.systemShare('/tmp/a.png', { url: 'https://k' })
  await IOSTool.systemShare(undefined, { title: '决赛', url: 'https://k' })
  // Sends nothing, as the host is Android; the list below therefore has no entry for it.
  await IOSTool.upadteAgreementStatus(0, true)
  await IOSTool.wsRelease()
  await AndroidTool.onKeyLogin()
  expect(host.calls).toMatchObject([
    ['system_share', { title: '决赛', url: '决赛 https://k', img: null }],
    ['system_share', { title: null, url: 'https://k', img: '/tmp/a.png' }],
    ['systemShare', { title: '决赛', url: 'https://k', imgPath: null }],
    ['ws', { type: 1, msg: '' }],
    ['oneKeyLogin', { service: 'https://k/?ver=3#/terms?noHead=true', privacy: null, accelerate: false }],
  ])
})

test('which host errors reach the caller', async () => {
  // Whatever method is asked for, the proxy supplies `refuse`, so every call to the host fails.
  fakeHost('ios', new Proxy({}, { get: () => refuse }))
  for (const call of [
    AndroidTool.wsSend('x'),
    AndroidTool.onKeyLogin(),
    IOSTool.wsSend('x'),
    IOSTool.onKeyLogin(),
    IOSTool.wxServiceChat(),
    IOSTool.realNameAuthentication({}),
  ]) {
    await expect(call).rejects.toBeInstanceOf(HostError)
  }
  // These two swallow the refusal and answer `undefined`, without a toast.
  for (const call of [AndroidTool.getDirectoryPath(), IOSTool.webViewCanGoBack({})]) {
    expect(await call).toBeUndefined()
  }
  expect(toastOverlay.value).toBeUndefined()

  // An answer of `false` is no error: the caller gets `false` and the user a toast.
  fakeHost('android', { wx_servicechat: () => false })
  expect(await AndroidTool.wxServiceChat()).toBe(false)
  expect(toastOverlay.value?.message).toBe('请安装或更新微信版本')
})

// Android takes two calls, the bars before the orientation, and iOS a single one. Code 5 and a
// missing code send nothing.
test.each([
  ['android', 1, [{ bars: 'top' }, { orientations: ['portraitDown'] }]],
  ['android', 3, [{ bars: 'none' }, { orientations: ['landscapeRight'] }]],
  ['android', 5, []],
  ['ios', 2, [{ isLandscape: true }]],
  ['ios', undefined, []],
] as const)('orientation on %s for the code %s', async (platform, code, sent) => {
  const host = fakeHost(platform)
  await OrientationTool.setPreferredOrientationsDirection(code)
  expect(host.calls.map(([, args]) => args)).toEqual(sent)
})

// `outcome` is the latitude on success, else the error's message. `agree` is set only where the
// app shows its own dialog before the system's, which here is Android with the status `prompt`;
// iOS asks the system directly.
test.each([
  { platform: 'android', consent: 0, status: 'granted', outcome: '未同意隐私政策' },
  { platform: 'android', consent: 1, status: 'denied', outcome: '位置权限被拒绝' },
  { platform: 'android', consent: 1, status: 'prompt', agree: false, outcome: '位置权限被拒绝' },
  { platform: 'android', consent: 1, status: 'prompt', agree: true, asked: 1, outcome: 30 },
  { platform: 'ios', consent: 1, status: 'prompt', asked: 1, outcome: 30 },
  { platform: 'ios', consent: 1, status: 'granted', off: true, outcome: '位置服务被禁用' },
  {
    platform: 'ios',
    consent: 1,
    status: 'permanentlyDenied',
    outcome: '位置权限被永久拒绝，我们无法请求权限',
  },
])('position: %o', async ({ platform, consent, status, agree, off, asked = 0, outcome }) => {
  const requestPermission = vi.fn(() => 'granted')
  fakeHost(platform as 'ios', {
    requestPermission,
    // Turns to `granted` once the permission was requested, as on a real device.
    permissionStatus: () => (requestPermission.mock.calls.length > 0 ? 'granted' : status),
    isLocationEnabled: () => !off,
    currentPosition: () => ({ latitude: 30, longitude: 120 }),
  })
  RequestURLCached.apiConfig.checkProtocol = consent
  const result = G.determinePosition().then(
    () => G.lastPosition?.latitude,
    (error) => error.message,
  )
  if (agree !== undefined) await answerDialog(agree || undefined)
  expect(await result).toBe(outcome)
  expect(requestPermission).toHaveBeenCalledTimes(asked)
})

test.each([
  ['en-GB', 'en-US', 'en'],
  ['fr_FR', 'zh-CN', 'fr'],
  ['iw', 'zh-CN', 'he'],
  [undefined, 'zh-CN', 'zh'],
])('the locale %s', (device, locale, languageCode) => {
  // The order matters: `resolveLocale` also sets `languageCode`. The two can differ: `fr_FR` falls
  // back to the locale `zh-CN` but keeps the language `fr`, and the old code `iw` becomes `he`.
  expect([G.resolveLocale(device), G.languageCode]).toEqual([locale, languageCode])
})

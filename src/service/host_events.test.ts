/*
 * Drives the app through calls of a faked Android or iOS host and checks what reaches the
 * notifiers, the socket tool, the open page and the stored user. On Android `startHostEvents`
 * installs the handler; on iOS `G.configPlatform` is the way in. They differ on bad input: the
 * Android calls here answer undefined whatever they carry, while an iOS call may reject. Some
 * effects come from modules loaded on demand, so the tests let those settle before they look.
 */
import { fakeHost } from '@test/fake_host'
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { PrivacyEventModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { RealNameAuthView } from '@/pages/account/real_name_auth_view'
import { WebViewOpenApp } from '@/pages/webview/open_app'
import { ANDROID_EVENTS_CHANNEL, IOS_CHANNEL, SCREEN_STATE_CHANNEL } from '@/platform/channel_names'
import { Provider } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { PayNoti } from '@/provider/pay_noti'
import { Relations } from '@/provider/relations'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { startHostEvents } from './host_events'
import { NativeSocketTool } from './native_socket_tool'

/**
 * The last one is an object whose fields have the wrong types, so it gets past `decodeObject` and
 * has to be stopped by what comes after.
 */
const MALFORMED = [undefined, '', '{', '[]', '"text"', 1.5, '{"type":"2","success":"true","eventName":1}']

/**
 * `recordCall` imports its module after the call has been answered. This waits for such imports
 * and one more timer turn, so that an effect, or its absence, can be checked.
 */
async function settle() {
  await vi.dynamicImportSettled()
  await G.sleep(0)
}

function spyOnSocket() {
  const heard: unknown[] = []
  vi.spyOn(NativeSocketTool, 'receiveSocketMsg').mockImplementation((frame) => void heard.push(frame))
  vi.spyOn(NativeSocketTool, 'reloadSocket').mockImplementation(() => void heard.push('reload'))
  return heard
}

// Notifiers, user and consent outlive a test; a leftover checkProtocol of 1 would start the screen
// listening too early.
beforeEach(() => {
  Provider.reset()
  CacheUserTool.user = undefined
  RequestURLCached.apiConfig.checkProtocol = undefined
})

describe('Android', () => {
  function start(answers?: Parameters<typeof fakeHost>[1]) {
    const host = fakeHost('android', answers)
    // The fake host has to exist first, because `startHostEvents` reads the platform at once. The
    // stop function it answers runs when the test ends.
    onTestFinished(startHostEvents())
    async function send(method: string, args?: unknown) {
      expect(await host.call(ANDROID_EVENTS_CHANNEL, method, args)).toBeUndefined()
      await settle()
    }
    return { host, send }
  }

  test('socket events and payments arrive; malformed and unknown calls change nothing', async () => {
    const heard = spyOnSocket()
    const { send } = start()
    // Plain objects inherit `constructor`; the handler looks at own keys only, so it is as unknown
    // as `new`.
    for (const method of ['websocket', 'payResult', 'cast', 'syncFollowCount', 'constructor', 'new']) {
      for (const args of MALFORMED) await send(method, args)
    }
    await send('payResult', '{"success":false,"orderNo":"a"}')
    expect([heard, Provider.of(PayNoti).payResult]).toEqual([[], undefined])

    for (const type of [0, 1, 2]) await send('websocket', JSON.stringify({ type, message: 'frame' }))
    await send('payResult', '{"success":true,"orderNo":"b"}')
    expect([heard, Provider.of(PayNoti).payResult?.orderNo]).toEqual([['frame', 'reload'], 'b'])
  })

  test('the follow count is saved and never falls below 0', async () => {
    const { send } = start()
    await send('syncFollowCount', 1)
    expect(CacheUserTool.user).toBeUndefined()
    CacheUserTool.user = UserDataModel.of({ id: '1', followManSum: 3 })
    // 3 - 5 is held at 0, the text '7' is no integer and is skipped, and 0 + 2 gives the 2 read
    // back from the preferences.
    for (const change of [-5, '7', 2]) await send('syncFollowCount', change)
    expect(UserDataModel.fromJson(preferences.getJson('user')).followManSum).toBe(2)
  })

  test('likes and comments of a post that a native page has shown reach all screens', async () => {
    const { send } = start()
    await send('displayDataSync', '{"contentId":"7","isLike":1,"likeCount":3,"commentCount":8}')
    const relations = Provider.of(Relations)
    const of = (type: 'post' | 'comments') => relations.get({ type, id: '7' })
    expect([of('post'), of('comments')]).toEqual([{ is: true, count: 3 }, { count: 8 }])
  })

  test('links wait for the tab shell; only the latest is opened, and once', async () => {
    const open = vi.spyOn(WebViewOpenApp, 'openAppViewByUrl').mockReturnValue()
    const { send } = start()
    // 7 is no text and is dropped by `linkCall`, so the second link stays pending. The broken '['
    // likewise leaves act 9 in place.
    for (const link of ['kvl://first', 'kvl://second', 7]) await send('uriOpen', link)
    for (const payload of ['{"act":"8"}', '{"act":"9"}', '[']) await send('pushData', payload)
    expect([open.mock.calls, G.pendingPushData]).toEqual([[], { act: '9' }])

    G.markMainShellReady()
    await G.openPending()
    await G.openPending()
    await send('uriOpen', 'kvl://third')
    expect([open.mock.calls, G.pendingPushData]).toEqual([[['kvl://second'], ['kvl://third']], undefined])
  })

  test('casting follows the host', async () => {
    const { send } = start()
    const tv = Provider.of(TvDevicesModelNoti)
    const cast = async (event: object) => {
      // `deviceInfo` is JSON within JSON, which `cast` parses separately. `event` is spread last
      // so that a step can replace the event name.
      await send('cast', JSON.stringify({ eventName: 'CastEvent', deviceInfo: '{"name":"客厅"}', ...event }))
      return [tv.deviceList.length, tv.connectStatus, tv.deviceInfo?.name]
    }
    expect(await cast({ eventType: 0, eventName: 'Other' })).toEqual([0, false, undefined])
    expect(await cast({ eventType: 0 })).toEqual([1, false, undefined])
    expect(await cast({ eventType: 1, what: 0 })).toEqual([1, true, '客厅'])
    expect(await cast({ eventType: 2, playCallback: 'onPause' })).toEqual([1, true, '客厅'])
    // Both `what` and `extra` at 1 mean a disconnection: the current device is cleared, but the
    // list keeps it.
    expect(await cast({ eventType: 1, what: 1, extra: 1 })).toEqual([1, false, undefined])
  })

  test('the screen is followed once, after consent, and the screen pauses only a playing window', async () => {
    let playing = false
    // The delay lets all four states arrive while `off` still waits for its answer, so the
    // expected order depends on handling them one by one.
    const answer = async (isPlaying: boolean) => G.sleep(1).then(() => isPlaying)
    const { host } = start({ m_isPlaying: () => answer(playing) })
    const calls = () => host.calls.map(([method]) => method)
    const consentEvent = async () => {
      G.eventBus.fire(PrivacyEventModel.of())
      await settle()
    }
    await consentEvent()
    expect(host.calls).toEqual([])
    RequestURLCached.apiConfig.checkProtocol = 1
    await consentEvent()
    await consentEvent()

    // In the first round nothing plays: `off` asks, no pause follows, and so neither unlock plays.
    // The second round adds one question, one pause and one play; the repeated `unlocked` finds
    // nothing left to undo.
    const expected = ['listen', 'm_isPlaying']
    for (playing of [false, true]) {
      for (const state of ['off', 'on', 'unlocked', 'unlocked'])
        void host.call(SCREEN_STATE_CHANNEL, 'event', state)
      await vi.waitFor(() => expect(calls()).toEqual(expected))
      expected.push('m_isPlaying', 'm_pause', 'm_play')
    }
  })
})

describe('iOS', () => {
  async function start() {
    const host = fakeHost('ios')
    const onReady = vi.fn()
    await G.configPlatform(onReady)
    await vi.dynamicImportSettled()
    return { host, onReady, send: (method: string, args?: unknown) => host.call(IOS_CHANNEL, method, args) }
  }

  test('the first sound version report lets the start go on', async () => {
    const { onReady, send } = await start()
    const report = (more: object) =>
      send('setAppVersion', JSON.stringify({ version: '3.1', versionInt: '31', startPlaying: 1, ...more }))
    // A `versionInt` that isn't numeric voids the whole report: no version is set and the start
    // doesn't go on.
    await report({ versionInt: 'x' })
    expect([onReady.mock.calls.length, G.getVersion()]).toEqual([0, undefined])
    await report({})
    expect([G.getVersion(), G.getVersionInt(), G.isPubVersion]).toEqual(['V3.1', 31, true])
    // The text '1' doesn't count as the number 1 for `isPubVersion`, and a later report doesn't
    // call `onReady` again.
    await report({ startPlaying: '1' })
    expect([onReady.mock.calls.length, G.isPubVersion]).toEqual([1, false])
  })

  test('the start goes on without a report', async () => {
    // Must come before `start`, or its timer would be a real one that advanceTimersByTime can't
    // move.
    vi.useFakeTimers()
    onTestFinished(() => void vi.useRealTimers())
    const { onReady } = await start()
    vi.advanceTimersByTime(3000)
    expect(onReady).toHaveBeenCalledOnce()
  })

  test('an ID card that was read goes to the open page; a malformed one is refused', async () => {
    const { send } = await start()
    const read: string[][] = []
    // `page` is static, so the object put there as the open page is removed when the test ends.
    RealNameAuthView.page = { getFaceID: async (...card) => void read.push(card), validate: async () => {} }
    onTestFinished(() => {
      RealNameAuthView.page = undefined
    })
    for (const args of [...MALFORMED, '{"name":"王东"}'])
      await expect(send('cameraGetSignAndFaceId', args)).rejects.toThrow()
    expect(await send('cameraGetSignAndFaceId', '{"name":"王东","idNum":"11"}')).toBeUndefined()
    expect(read).toEqual([['王东', '11']])
  })

  test('socket, network and consent', async () => {
    const heard = spyOnSocket()
    const { host, send } = await start()
    for (const args of MALFORMED) await send('wsCallback', args)
    // Five types leave three entries: two ask for a reload, one passes its frame on, and the
    // others do nothing.
    for (const type of [0, 1, 2, 3, 4]) await send('wsCallback', JSON.stringify({ type, msg: 'frame' }))
    expect(heard).toEqual(['reload', 'reload', 'frame'])

    await send('onNetStateChange', '1')
    await NetStateTool.initCurrentNetworkState()
    expect(NetStateTool.currentState).toBe('mobile')
    await send('onNetStateChange', 'unknown')
    expect(NetStateTool.isOffline).toBe(true)

    RequestURLCached.apiConfig.checkProtocol = 1
    await send('checkUserClause')
    expect(host.sent('upadteAgreementStatus').at(-1)).toEqual({ type: 0, isAgree: true })
  })
})

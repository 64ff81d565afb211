/*
 * Builds a host out of browser code and connects it to the app's channels. The messenger carries
 * calls both ways: `serve` gives a channel its handler, and the `report` handed to the methods
 * calls the app back. The query picks the platform, which decides which of the two platform
 * channels gets real methods. One `LocalService` is shared, so the base URL set on the platform
 * channel also serves sign-in, the TVs and incoming SMS.
 */
import { followBrowserBack } from '../browser_back'
import {
  ACCELEROMETER_CHANNEL,
  ANDROID_CHANNEL,
  ANDROID_EVENTS_CHANNEL,
  DLNA_CHANNEL,
  FLOAT_WINDOW_CHANNEL,
  IOS_CHANNEL,
  SCREEN_STATE_CHANNEL,
  SYSTEM_CHANNEL,
  VOD_UPLOAD_CHANNEL,
  VOD_UPLOAD_EVENTS_CHANNEL,
} from '../channel_names'
import { type HostBridge, HostError, Messenger } from '../host'
import { authMethods } from './accounts'
import { androidMethods } from './android_methods'
import { dlnaMethods } from './dlna_methods'
import { showIncomingSms } from './incoming_sms'
import { iosMethods } from './ios_methods'
import { LocalService } from './local_service'
import { type Methods, nothingToDo, type Report } from './methods'
import { systemMethods } from './system_methods'
import { videoUploadMethods } from './video_upload'
import { webViewMethods } from './web_views'

/** A hidden page is the nearest thing a browser has to a screen that is off. */
function _screenStateMethods(report: Report): Methods {
  // Kept as one function, so that `cancel` removes exactly what `listen` added and a second
  // `listen` adds nothing.
  const onChange = () => report('event', document.hidden ? 'off' : 'unlocked')
  return {
    listen: () => document.addEventListener('visibilitychange', onChange),
    cancel: () => document.removeEventListener('visibilitychange', onChange),
  }
}

function _accelerometerMethods(report: Report): Methods {
  function onMotion({ accelerationIncludingGravity: pull }: DeviceMotionEvent): void {
    // The reading is null on a device that cannot measure it.
    if (pull) report('event', { x: pull.x, y: pull.y, z: pull.z })
  }
  return {
    listen: () => addEventListener('devicemotion', onMotion),
    cancel: () => removeEventListener('devicemotion', onMotion),
  }
}

/** Plays the Android host, or with `?host=ios` the iOS one. `?route=` is the route it starts the app with. */
export function installStandInHost(): HostBridge {
  const query = new URLSearchParams(location.search)
  const platform = query.get('host') === 'ios' ? 'ios' : 'android'
  const service = new LocalService()
  const messenger = new Messenger()
  // Delivery waits for a microtask, so the app is not called back in the middle of its own call.
  messenger.post = (message) => queueMicrotask(() => window.korvelReceive?.(message))

  function serve(
    channel: string,
    create: (report: Report) => Methods | Promise<Methods>,
    reportChannel = channel,
  ): void {
    // Nobody waits for a report, so a failed one ends as a warning in the console.
    const report: Report = (method, args) =>
      void messenger.call(reportChannel, method, args).catch(console.warn)
    let created: ReturnType<typeof create> | undefined
    messenger.setHandler(channel, async (method, args) => {
      // Created on the first call and then kept, so state such as an open socket exists once per
      // channel. The promise is stored before it is awaited, so calls arriving together share one
      // creation.
      created ??= create(report)
      const methods = await created
      // Only own properties count; otherwise a name like 'toString' would find an inherited
      // function.
      if (!Object.hasOwn(methods, method)) throw new HostError('not_implemented', method)
      return methods[method](args as never)
    })
  }

  if (platform === 'ios') serve(IOS_CHANNEL, (report) => iosMethods(report, service))
  else serve(ANDROID_CHANNEL, (report) => androidMethods(report, service), ANDROID_EVENTS_CHANNEL)
  // The other platform's channel has an empty set, so each call on it fails with
  // 'not_implemented'.
  serve(platform === 'ios' ? ANDROID_CHANNEL : IOS_CHANNEL, () => ({}))
  function reportLoad(viewId: number): void {
    // Only the iOS side is told of page loads.
    if (platform !== 'ios') return
    const event = JSON.stringify({ type: 1, viewId })
    messenger.call(IOS_CHANNEL, 'webViewOnNavigationDelegate', event).catch(console.warn)
  }
  // If two sets share a name, the later one wins.
  serve(SYSTEM_CHANNEL, (report) => ({
    ...systemMethods(report),
    ...authMethods(service, platform),
    ...webViewMethods(reportLoad),
  }))
  serve(SCREEN_STATE_CHANNEL, _screenStateMethods)
  serve(ACCELEROMETER_CHANNEL, _accelerometerMethods)
  // It brings the player, which no start needs.
  serve(FLOAT_WINDOW_CHANNEL, async (report) => (await import('./float_window')).floatWindowMethods(report))
  serve(DLNA_CHANNEL, () => dlnaMethods(service))
  serve(VOD_UPLOAD_CHANNEL, videoUploadMethods, VOD_UPLOAD_EVENTS_CHANNEL)
  // The upload reports leave on this channel, so the app's `listen` and `cancel` on it need an
  // answer but no work.
  serve(VOD_UPLOAD_EVENTS_CHANNEL, () => ({ listen: nothingToDo, cancel: nothingToDo }))
  followBrowserBack()
  showIncomingSms(service)

  return {
    // `initialRoute` is null without `?route=`.
    describe: () => JSON.stringify({ platform, initialRoute: query.get('route') }),
    postMessage: messenger.receive,
  }
}

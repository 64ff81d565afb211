import { followBrowserBack } from '../browser_back'
import {
  ANDROID_CHANNEL,
  ANDROID_EVENTS_CHANNEL,
  FLOAT_WINDOW_CHANNEL,
  IOS_CHANNEL,
  SCREEN_STATE_CHANNEL,
  SYSTEM_CHANNEL,
} from '../channel_names'
import { type HostBridge, HostError, Messenger } from '../host'
import { androidMethods } from './android_methods'
import { iosMethods } from './ios_methods'
import type { Methods, Report } from './methods'
import { systemMethods } from './system_methods'

/** A hidden page is the nearest thing a browser has to a screen that is off. */
function _screenStateMethods(report: Report): Methods {
  const onChange = () => report('event', document.hidden ? 'off' : 'unlocked')
  return {
    listen: () => document.addEventListener('visibilitychange', onChange),
    cancel: () => document.removeEventListener('visibilitychange', onChange),
  }
}

/** Plays the Android host, or with `?host=ios` the iOS one. `?route=` is the route it starts the app with. */
export function installStandInHost(): HostBridge {
  const query = new URLSearchParams(location.search)
  const platform = query.get('host') === 'ios' ? 'ios' : 'android'
  const messenger = new Messenger()
  messenger.post = (message) => queueMicrotask(() => window.korvelReceive?.(message))

  function serve(channel: string, create: (report: Report) => Methods, reportChannel = channel): void {
    const methods = create(
      (method, args) => void messenger.call(reportChannel, method, args).catch(console.warn),
    )
    messenger.setHandler(channel, (method, args) => {
      if (!Object.hasOwn(methods, method)) throw new HostError('not_implemented', method)
      return methods[method](args as never)
    })
  }

  if (platform === 'ios') serve(IOS_CHANNEL, iosMethods)
  else serve(ANDROID_CHANNEL, androidMethods, ANDROID_EVENTS_CHANNEL)
  serve(platform === 'ios' ? ANDROID_CHANNEL : IOS_CHANNEL, () => ({}))
  serve(SYSTEM_CHANNEL, systemMethods)
  serve(SCREEN_STATE_CHANNEL, _screenStateMethods)
  serve(FLOAT_WINDOW_CHANNEL, () => ({ m_isPlaying: () => false }))
  followBrowserBack()

  return {
    describe: () => JSON.stringify({ platform, initialRoute: query.get('route') }),
    postMessage: messenger.receive,
  }
}

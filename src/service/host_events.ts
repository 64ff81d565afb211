/*
 * Joins the host to the app until the stop function is called. On Android a table of handlers
 * turns named calls into changes of the user, the socket, a notifier or an open page.
 * `startHostEvents` also tries to begin the screen listening at once, on a privacy event and when
 * the app info arrives; the first try that finds it allowed uses up the chance. Screen states then
 * pass through a queue that pauses and resumes the floating player.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { PrivacyEventModel } from '@/common/events'
import { RZEventModel } from '@/models/account/login_models'
import { WSEventModel } from '@/models/socket/socket_messages'
import { RealNameAuthView } from '@/pages/account/real_name_auth_view'
import { ANDROID_EVENTS_CHANNEL, SCREEN_STATE_CHANNEL } from '@/platform/channel_names'
import { EventChannel, MethodChannel, Platform } from '@/platform/host'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { decodeObject, hostCallHandler, linkCall, recordCall } from './host_calls'
import { NativeSocketTool } from './native_socket_tool'

function _enableEventReceiver(channel: MethodChannel): void {
  channel.setHandler(
    hostCallHandler({
      websocket(args) {
        const { type, message } = WSEventModel.fromJson(decodeObject(args))
        if (type === 1 && message) NativeSocketTool.receiveSocketMsg(message)
        else if (type === 2) NativeSocketTool.reloadSocket()
      },
      syncFollowCount(change) {
        const { user } = CacheUserTool
        if (!user || !Number.isInteger(change)) return
        user.followManSum = Math.max(0, (user.followManSum ?? 0) + (change as number))
        Provider.of(UserModelNoti).user = user
      },
      refreshUserInfo: () => CacheUserTool.reloadUserInfo(),
      cast: recordCall('cast'),
      displayDataSync: recordCall('displayDataSync'),
      mediaChoosed: recordCall('mediaChoosed'),
      payResult: recordCall('payResult'),
      pushData: (args) => G.openHostPush(decodeObject(args)),
      rzocr(args) {
        const { success, name, idCard } = RZEventModel.fromJson(decodeObject(args))
        // Returned so that a rejection is caught by `hostCallHandler`; the host itself gets no
        // value.
        return success && RealNameAuthView.getFaceID(name, idCard)
      },
      rzface(args) {
        // A missing `success` counts as a failed check.
        const { success, msg } = RZEventModel.fromJson(decodeObject(args))
        return RealNameAuthView.onFaceChecked(success === true, msg)
      },
      uriOpen: linkCall,
    }),
  )
}

/** The floating player rests while the screen is off. */
function _startScreenListening(): () => void {
  // Marks a pause made here, so that an unlock doesn't start a player that was already resting
  // before the screen went off.
  let pausedByScreenOff = false
  let steps = Promise.resolve()
  async function follow(state: string): Promise<void> {
    if (state === 'off' && (await FloatPlayPlugin.isPlaying())) {
      pausedByScreenOff = true
      await FloatPlayPlugin.pause()
    } else if (state === 'unlocked' && pausedByScreenOff) {
      // Cleared before playing: a second `unlocked` in a row must not play again.
      pausedByScreenOff = false
      await FloatPlayPlugin.play()
    }
  }
  // One after the other, or a quick unlock would overtake the pause that it is to undo.
  return new EventChannel<string>(SCREEN_STATE_CHANNEL).listen((state) => {
    // The catch is part of the chain: without it one failed step would leave `steps` rejected, and
    // no later state would be followed.
    steps = steps.then(() => follow(state)).catch(console.warn)
  })
}

/** Follows the network, the Android host's calls and, once that is allowed, the screen. Answers the stop function. */
export function startHostEvents(): () => void {
  const channel = new MethodChannel(ANDROID_EVENTS_CHANNEL)
  // True until the listening has had its start or everything was stopped.
  let mayStart = true
  let _stopScreenListening: (() => void) | undefined

  function _initListening(): void {
    if (!mayStart || !(G.isAndroidChannelKVL() || G.hasConsent())) return
    mayStart = false
    if (Platform.isAndroid) _stopScreenListening = _startScreenListening()
  }

  NetStateTool.init()
  if (Platform.isAndroid) _enableEventReceiver(channel)
  _initListening()
  const stopPrivacyListening = G.eventBus.on(PrivacyEventModel, _initListening)
  // The distribution channel is only known once the host has answered.
  void G.androidAppInfoArrived.then(_initListening)

  return () => {
    // The wait for the app info can't be cancelled, so this flag keeps a late answer from starting
    // the screen listening after the stop.
    mayStart = false
    channel.setHandler(undefined)
    stopPrivacyListening()
    _stopScreenListening?.()
    NetStateTool.dispose()
  }
}

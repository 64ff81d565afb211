import { FloatPlayModel } from '@/models/live/float_play_model'
import { FLOAT_WINDOW_CHANNEL } from '@/platform/channel_names'
import { HostError, MethodChannel, Platform } from '@/platform/host'
import { preferences } from '@/platform/preferences'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'

const VIDEO_ACTIVITY = 29
const LIVE_ACTIVITY = 33
const REFUSAL_WAIT_MS = 1000

const _channel = new MethodChannel(FLOAT_WINDOW_CHANNEL)

/** The floating video window, which the host draws. */
export class FloatPlayPlugin {
  /** The user listens on in the window. */
  static isOpen = false
  /** When the watching began, in epoch milliseconds; 0 while none is timed. */
  private static readonly _startTimes = { live: 0, video: 0 }

  /** Answers whether the window has opened. */
  static async initFloat(model: FloatPlayModel | undefined): Promise<boolean> {
    if (!model) return false
    FloatPlayPlugin.initWatchTimeData(model)
    _channel.setHandler(FloatPlayPlugin._onHostCall)
    if (!(await FloatPlayPlugin.requestPermission())) return false
    // A host need not answer, but one that refuses has opened nothing.
    FloatPlayPlugin.isOpen = await _channel
      .invoke('m_init', JSON.stringify(model), { timeoutMs: REFUSAL_WAIT_MS })
      .then(
        () => true,
        (error) => error instanceof HostError && error.code === 'timeout',
      )
    return FloatPlayPlugin.isOpen
  }

  /** Whether a playing video moves into the window when the app is left. */
  static isAutoFloatPlay(): boolean {
    return preferences.getBool('set_float_play') ?? Platform.isIOS
  }

  static async hasPermission(): Promise<boolean> {
    return Platform.isIOS || (await _channel.tryInvoke<boolean>('m_canDrawOverlays')) === true
  }

  /** Asks for the right to draw over other apps, which only Android needs. */
  static async requestPermission(): Promise<boolean> {
    return Platform.isIOS || (await _channel.tryInvoke<boolean>('m_reqDrawOverlays')) === true
  }

  static async openPermissionPage(): Promise<void> {
    if (Platform.isAndroid) await _channel.tryInvoke('m_open_permission')
  }

  /** Closes the window if one is open. */
  static async destroy(): Promise<void> {
    FloatPlayPlugin.isOpen = false
    await _channel.tryInvoke('m_destroy')
  }

  static async isScreenOn(): Promise<boolean> {
    return (await _channel.tryInvoke<boolean>('m_isScreenOn')) !== false
  }

  static async isPlaying(): Promise<boolean> {
    return (await _channel.tryInvoke<boolean>('m_isPlaying')) === true
  }

  static async pause(): Promise<void> {
    await _channel.tryInvoke('m_pause')
  }

  static async play(): Promise<void> {
    await _channel.tryInvoke('m_play')
  }

  static initWatchTimeData({ isLive }: FloatPlayModel): void {
    FloatPlayPlugin._startTimes[isLive ? 'live' : 'video'] = performance.now()
  }

  static upLoadUserActivityVideoEvent({ isLive }: FloatPlayModel): void {
    if (!isLive) FloatPlayPlugin._reportWatchTime('video', VIDEO_ACTIVITY, String(G.getTime()))
  }

  static upLoadUserActivityLiveEvent({ isLive, matchID = 0, sportType = 0 }: FloatPlayModel): void {
    if (isLive) FloatPlayPlugin._reportWatchTime('live', LIVE_ACTIVITY, `${matchID}_${sportType}`)
  }

  private static _reportWatchTime(kind: 'live' | 'video', code: number, paramID: string): void {
    const start = FloatPlayPlugin._startTimes[kind]
    if (start <= 0) return
    FloatPlayPlugin._startTimes[kind] = 0
    const taskProgressNum = Math.trunc((performance.now() - start) / 1000)
    UserActivityEventUtil.userActivityEvent(code, paramID, { taskProgressNum })
  }

  private static async _onHostCall(method: string, args: unknown): Promise<void> {
    if (method !== 'onCloseClick' && method !== 'onFullScreenClick') return
    FloatPlayPlugin.isOpen = false
    const model = FloatPlayModel.fromJson(JSON.parse(String(args)))
    FloatPlayPlugin.upLoadUserActivityVideoEvent(model)
    FloatPlayPlugin.upLoadUserActivityLiveEvent(model)
    // On demand: the saved user imports this file, and must not bring the pages along.
    if (method === 'onFullScreenClick') await (await import('./float_play_return')).returnToPage(model)
  }
}

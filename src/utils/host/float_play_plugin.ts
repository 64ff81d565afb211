import { FLOAT_WINDOW_CHANNEL } from '@/platform/channel_names'
import { MethodChannel, Platform } from '@/platform/host'
import { preferences } from '@/platform/preferences'

const _channel = new MethodChannel(FLOAT_WINDOW_CHANNEL)

/** The floating video window, which the host draws. */
export class FloatPlayPlugin {
  /** Whether a playing video moves into the window when the app is left. */
  static isAutoFloatPlay(): boolean {
    return preferences.getBool('set_float_play') ?? Platform.isIOS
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
    await _channel.tryInvoke('m_destroy')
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
}

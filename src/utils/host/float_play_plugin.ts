import { FLOAT_WINDOW_CHANNEL } from '@/platform/channel_names'
import { MethodChannel } from '@/platform/host'

const _channel = new MethodChannel(FLOAT_WINDOW_CHANNEL)

/** The floating video window, which the host draws. */
export class FloatPlayPlugin {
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

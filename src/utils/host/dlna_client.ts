import { DLNA_CHANNEL } from '@/platform/channel_names'
import { MethodChannel } from '@/platform/host'
import { isJson } from '@/platform/model'

const _channel = new MethodChannel(DLNA_CHANNEL)

/** A TV or box on the local network. Its commands fail with a `HostError`. */
export class DlnaRenderer {
  constructor(
    readonly key: string,
    readonly friendlyName: string,
  ) {}

  setUrl(url: string | undefined): Promise<void> {
    return _channel.invoke('setUrl', { key: this.key, url })
  }

  play(): Promise<void> {
    return _channel.invoke('play', { key: this.key })
  }

  stop(): Promise<void> {
    return _channel.invoke('stop', { key: this.key })
  }
}

/** A page has no UDP, so the host searches. */
export const dlnaSearcher = {
  start: () => _channel.tryInvoke('startSearch'),
  stop: () => _channel.tryInvoke('stopSearch'),

  /** Those that have answered so far. */
  async renderers(): Promise<DlnaRenderer[]> {
    const found = await _channel.tryInvoke<unknown>('renderers')
    return (Array.isArray(found) ? found.filter(isJson) : []).map(
      ({ key, name }) => new DlnaRenderer(String(key), String(name ?? '')),
    )
  },
}

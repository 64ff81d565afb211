import { RequestGroup } from './request_group'

export class RequestChat extends RequestGroup {
  async getWebSocketKey(): Promise<string | undefined> {
    const { data } = await this.post('WebSocketKey', undefined, { quiet: true })
    return typeof data === 'string' ? data : undefined
  }
}

import { Platform } from '@/platform/host'
import { isJson, type Json } from '@/platform/model'
import { RequestGroup } from './request_group'

const METHODS = ['GET', 'POST', 'PUT', 'DELETE']

/** A request of one of the service's web pages, as it came over the bridge. */
export type BridgeRequest = Partial<
  Record<'method' | 'path' | 'data' | 'headers' | 'callback' | 'key', unknown>
>

function _headers(given: unknown, path: string): Record<string, string> {
  // In lower case, so that the client's own headers replace them instead of being joined to them.
  if (isJson(given)) {
    return Object.fromEntries(
      Object.entries(given).map(([name, value]) => [name.toLowerCase(), String(value)]),
    )
  }
  return path.includes('VIPProductList') ? { source: Platform.isAndroid ? '1' : '2' } : {}
}

/** The answer is run as a script, so the key must not be able to end its quotes. */
function _script({ callback, key }: BridgeRequest, body: unknown, status?: Json): string {
  const quoted = JSON.stringify(String(key)).slice(1, -1).replaceAll("'", "\\'")
  return `${callback}(${JSON.stringify(body ?? {})},'${quoted}'${status ? `,${JSON.stringify(status)}` : ''})`
}

export class RequestWebview extends RequestGroup {
  /** Runs the request with the app's credentials. Whatever happens, `answer` gets one call of the page's function. */
  async getData(answer: (script: string) => void, request: BridgeRequest): Promise<void> {
    answer(await this._run(request))
  }

  private async _run(request: BridgeRequest): Promise<string> {
    const echo = { path: request.path ?? null, key: request.key ?? null, callback: request.callback ?? null }
    const method = String(request.method).toUpperCase()
    if (!METHODS.includes(method)) return _script(request, {}, { statusCode: null, ...echo, msg: '未知错误' })
    try {
      const path = String(request.path ?? '')
      const data = method === 'GET' ? undefined : request.data
      const { status, body } = await this.client.raw(method, path, data, {
        headers: _headers(request.headers, path),
      })
      if (status !== 200) return _script(request, body, { statusCode: status, ...echo, msg: '未知错误' })
      const hasExpired = isJson(body) && body.code === 400
      return _script(request, body, hasExpired ? { statusCode: status, ...echo } : undefined)
    } catch (error) {
      return _script(request, {}, { msg: (error as Error).message, statusCode: null, ...echo })
    }
  }
}

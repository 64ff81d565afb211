import { Platform } from '@/platform/host'
import { parseStr, tryParseInteger } from '@/platform/loose'
import { isJson, type Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { errorText, ReadableError } from '@/platform/readable_error'
import { Relations } from '@/provider/relations'
import { TransportError } from './http_client'
import type { Reply } from './reply'
import { RequestGroup } from './request_group'
import { RequestURLCached } from './request_url_cached'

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

/** The arguments for the page's function: the body, the page's own key and, unless all went well, a status. */
type BridgeAnswer = [body: unknown, key: string, status?: Json]

function _answer({ key }: BridgeRequest, body: unknown, status?: Json): BridgeAnswer {
  const answer: BridgeAnswer = [body ?? {}, String(key ?? null)]
  if (status) answer.push(status)
  return answer
}

/** The request carries the user's token, so ".." must not take it elsewhere. */
function _staysInApi(path: string): boolean {
  const base = new URL(RequestURLCached.apiConfig.baseUrl ?? '')
  const { pathname } = new URL(base.href + path.replace(/^\/+/, ''))
  return pathname.startsWith(base.pathname) && !/%2f|%5c/i.test(pathname)
}

/** What the user follows, collects, likes or comments on a page shows in the app too. A lost reply leaves it in doubt. */
function _handOn(path: string, data: unknown, reply?: Reply): void {
  if (reply?.ok === false || !isJson(data)) return
  const [endpoint] = path.replace(/^\/+/, '').split('?')
  const relations = Provider.of(Relations)
  const type = tryParseInteger(data.FavoriteType)
  if (endpoint === 'UserLikeCont') relations.doubt({ type: 'post', id: parseStr(data.contentId) })
  else if (endpoint === 'UserLikeComment') relations.doubt({ type: 'comment', id: parseStr(data.id) })
  else if (endpoint === 'ContentComment' && reply && !data.CommentID)
    relations.countComment({ contentID: parseStr(data.contentId) })
  else if (type !== undefined && /^UserFavorite(Create|Delete)$/.test(endpoint)) {
    const thing = { type, id: parseStr(data.FavoriteID), sportType: tryParseInteger(data.SportType) }
    if (reply) relations.change(thing, endpoint === 'UserFavoriteCreate', reply.askedAt)
    else relations.doubt(thing)
  }
}

export class RequestWebview extends RequestGroup {
  /** Runs the request with the app's credentials. Never fails. */
  async getData(request: BridgeRequest): Promise<BridgeAnswer> {
    const echo = { path: request.path ?? null, key: request.key ?? null, callback: request.callback ?? null }
    const method = String(request.method).toUpperCase()
    if (!METHODS.includes(method)) return _answer(request, {}, { statusCode: null, ...echo, msg: '未知错误' })
    try {
      const path = String(request.path ?? '')
      if (!_staysInApi(path)) throw new ReadableError('请求地址无效')
      const data = method === 'GET' ? undefined : request.data
      const { status, body, reply } = await this.client.raw(method, path, data, {
        headers: _headers(request.headers, path),
      })
      _handOn(path, data, reply)
      if (status !== 200) return _answer(request, body, { statusCode: status, ...echo, msg: '未知错误' })
      const hasExpired = isJson(body) && body.code === 400
      return _answer(request, body, hasExpired ? { statusCode: status, ...echo } : undefined)
    } catch (error) {
      if (error instanceof TransportError && error.mayBeDone) _handOn(String(request.path), request.data)
      return _answer(request, {}, { msg: errorText(error), statusCode: null, ...echo })
    }
  }
}

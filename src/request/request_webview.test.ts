/*
 * Tests how requests of web pages are run through `RequestTool().webview.getData`, from the path
 * check to the answer for the page. Some tests talk to a local service that keeps sessions; others
 * set the reply with `answer` and look at what was sent. `ask` fills in what a test leaves out, so
 * each test names just the fields it is about.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { UserModelNoti } from '@/provider/user_model_noti'
import { G } from '@/utils/g'
import { RequestTool } from './request_tool'
import type { BridgeRequest } from './request_webview'

const echo = { path: 'Any', key: 'k', callback: 'done' }

/** What the page's function is called with. */
const ask = (request: BridgeRequest = {}) =>
  new RequestTool().webview.getData({ method: 'post', ...echo, ...request })

test("a page's request is signed, query and all, and can't replace the client's headers", async () => {
  await startLocalService()
  // The mixed case is deliberate: methods are compared in capitals.
  const [body, ...rest] = await ask({
    method: 'GeT',
    path: '/LiveProgramList?page=1',
    headers: { Sign: 'own' },
  })
  expect(body).toMatchObject({ code: 200 })
  // Nothing follows the key, since a status is added only when something went wrong.
  expect(rest).toEqual(['k'])
})

test('an expired session opens the login, and the page hears of it', async () => {
  const { control } = await startLocalService()
  const open = vi.spyOn(G, 'launchLogin').mockResolvedValue(undefined)
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  // Comes after signing in, so that the request carries a token that has just become stale.
  await control('expireSessions')
  const [, , status] = await ask({ path: 'StartUp' })
  // There is no `msg`: the HTTP request itself succeeded and only the body's code told of the
  // expiry.
  expect(status).toEqual({ statusCode: 200, ...echo, path: 'StartUp' })
  expect(CacheUserTool.user).toBeUndefined()
  expect(open).toHaveBeenCalledOnce()
})

test('what a page follows, likes or comments shows in the app', async () => {
  const { control } = await startLocalService()
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn', { id: '1006' }))
  const [author, post] = [{ type: FavType.anchor, id: '1002' }, { type: 'post', id: '200002' } as const]
  const relations = Provider.of(Relations)
  relations.learn([{ ...post, is: false }])
  // The page mixes text and numbers. '9' and 1002 still have to reach the relation kept under a
  // numeric type and the id '1002'.
  await ask({ path: '/UserFavoriteCreate', data: { FavoriteType: '9', FavoriteID: 1002 } })
  await ask({ path: 'UserLikeCont?v=1', data: { contentId: post.id } })
  // A follow says which state it leads to. A like doesn't, so what was known about the post is
  // dropped instead.
  expect([relations.get(author).is, relations.knows(post)]).toEqual([true, false])
  const comments = { type: 'comments', id: post.id } as const
  relations.learn([{ ...comments, count: 8 }])
  const CommentCont = JSON.stringify([{ content: '好球', type: 1 }])
  await ask({ path: 'ContentComment', data: { contentId: post.id, CommentCont } })
  // The 8 learnt before plus the one just sent; the body has no `CommentID`, so it counts for the
  // post.
  expect(relations.get(comments).count).toBe(9)
  // The unfollowing may have reached the server before the connection broke, so neither state may
  // be claimed afterwards.
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('lost'))
  await ask({ path: 'UserFavoriteDelete', data: { FavoriteType: '9', FavoriteID: 1002 } })
  expect(relations.knows(author)).toBe(false)
})

// `patch` has a good reply waiting and fails all the same, because the method is turned down
// before anything is sent.
test.each([
  ['post', new Response(null, { status: 204 }), { statusCode: 204, msg: '未知错误' }],
  ['put', new Response('{}', { status: 404 }), { statusCode: null, msg: '网络异常' }],
  ['delete', new TypeError('lost'), { statusCode: null, msg: '网络异常' }],
  ['patch', ok(), { statusCode: null, msg: '未知错误' }],
])('a %s that goes wrong is answered with a status', async (method, reply, status) => {
  answer(reply)
  expect(await ask({ method })).toEqual([{}, 'k', { ...echo, ...status }])
})

test('any key comes back unchanged, and any body', async () => {
  answer(Response.json([1]))
  // Quotes, a backslash and a line break would show any escaping or trimming on the way.
  const key = `');alert("\\\n`
  expect(await ask({ key })).toEqual([[1], key])
})

test('membership products name the platform, unless the page brings headers; a get has no body', async () => {
  const sent = answer()
  await ask({ path: 'VIPProductList', data: { a: 1 } })
  await ask({ path: 'VIPProductList', data: { a: 1 }, method: 'get', headers: {} })
  // Even an empty headers object counts as the page's own, so the second request gets no `source`.
  expect(sent.map(({ headers, body }) => [headers.get('source'), body])).toEqual([
    ['1', { a: 1 }],
    [null, null],
  ])
})

// Four spellings of a step upwards. Resolving the URL reveals the first three; an encoded slash
// survives that and is matched separately.
test.each(['../sandbox/signIn', 'a/%2e%2e/%2E%2E/x', '..\\x', '..%2fx'])(
  'the path %s is not sent',
  async (path) => {
    const sent = answer()
    expect((await ask({ path }))[2]).toMatchObject({ statusCode: null, msg: '请求地址无效' })
    expect(sent).toEqual([])
  },
)

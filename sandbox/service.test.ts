/*
 * Checks the service from outside, over HTTP and the push socket. Each test calls `startService`
 * itself and takes from it what it needs: `call` for endpoints, `control` to change the service's
 * state, `connect` for a socket, or `world` to reach the state directly. The API tests look at the
 * `code` inside the reply's envelope, while the storage tests look at the HTTP status.
 */
import { once } from 'node:events'
import { describe, expect, test, vi } from 'vitest'
import { APP_ORIGIN, startService } from './test_client.ts'

describe('API', () => {
  test('answers a signed request in the envelope, with a request id of its own', async () => {
    const { call, origin } = await startService()
    // The same call twice, so that a request id derived from the request alone would be caught.
    const [first, second] = [await call('StartUp'), await call('StartUp')]
    expect(first).toMatchObject({ code: 200, status: 1 })
    expect(first.data.configData).toMatchObject({
      privacyClauseUrl: `http://web.localhost:${new URL(origin).port}/web/privacy.html`,
    })
    expect(first.requestID).not.toBe(second.requestID)
  })

  // One header is changed at a time, so each case shows that this header counts. An added token is
  // refused here, whereas the session test passes its token as an option and is accepted.
  test.each([{ sign: '' }, { timestamp: '1' }, { deviceid: 'other' }, { token: 'added' }, { product: '' }])(
    'refuses a request whose headers were changed to %o',
    async (changed) => {
      const { call } = await startService()
      const headers = Object.fromEntries(Object.entries(changed))
      expect(await call('StartUp', {}, { headers })).toMatchObject({ code: 412, status: 0, data: null })
    },
  )

  test('serves an app on another origin that it has been told, and no other', async () => {
    const { origin } = await startService()
    const allowed = async (from: string) => {
      const reply = await fetch(`${origin}/api/StartUp`, { method: 'OPTIONS', headers: { origin: from } })
      return reply.headers.get('access-control-allow-origin')
    }
    // A missing header reads as null, which is how a browser is told that the origin is not
    // allowed.
    expect([await allowed(APP_ORIGIN), await allowed('https://evil.test')]).toEqual([APP_ORIGIN, null])
    // The space before and the quote after keep a longer origin that merely contains this one from
    // matching.
    expect(await (await fetch(`${origin}/web/tovaweb/`)).text()).toContain(` ${APP_ORIGIN}"`)
  })

  test('gives 400 without a needed user, and to any call once the session has expired', async () => {
    const { call, control } = await startService()
    const token = String((await control('signIn')).data.accessToken)
    // The same call without and with the token, so the 400 can only come from the missing user.
    expect((await call('UserActivityEvent', { code: 66 })).code).toBe(400)
    expect((await call('UserActivityEvent', { code: 66 }, { token })).code).toBe(200)
    await control('expireSessions')
    // `StartUp` needs no user, as the first test shows, so this 400 is due to the expired token
    // alone.
    expect((await call('StartUp', {}, { token })).code).toBe(400)
  })

  // Every plain object inherits `constructor`, so a lookup that did not ask for own keys would
  // find a function here instead of giving 404.
  test.each(['Nothing/Here', 'constructor'])('names the unknown endpoint %s in the log', async (endpoint) => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
    const { call } = await startService()
    expect(await call(endpoint)).toMatchObject({ code: 404, status: 0 })
    expect(warn).toHaveBeenCalledWith(expect.stringContaining(endpoint))
  })

  test.each(['MatchInfo', 'MatchDetail', 'MatchUserInfo'])(
    '%s guards a protected match',
    async (endpoint) => {
      const { call, world } = await startService()
      const match = { MatchID: world.showcase.protected.id, sportType: 0, tabId: '2' }
      const ask = (AccessPassword: string | null) => call(endpoint, { ...match, AccessPassword })
      // No password and a wrong one have different codes, 403 and 401, and neither reply may carry
      // data.
      expect(await ask(null)).toMatchObject({ code: 403, data: null })
      expect(await ask('0000')).toMatchObject({ code: 401, msg: '密码错误', data: null })
      expect((await ask('1234')).code).toBe(200)
    },
  )
})

describe('push socket', () => {
  test('lets in only a key that it has issued', async () => {
    const { connect } = await startService()
    await expect(connect('made-up')).rejects.toThrow('401')
    // `toEqual` allows no further fields, and `RegStatus` is the string 'true', not a boolean.
    expect((await connect()).registration).toEqual({ sessionid: expect.any(String), RegStatus: 'true' })
  })

  test('pushes only to the groups that a session is in, and survives nonsense', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    const { connect, world } = await startService()
    const [member, stranger] = [await connect(), await connect()]
    // Sent first on the member's socket, so the pushes expected below also prove that it stayed
    // open.
    member.socket.send('not JSON')
    await member.send('JoinGroup', ['FBScore', 'FBMatchStat'], 7)
    await member.send('QuitGroup', ['FBMatchStat'], 7)
    // Joined on the server by session id, without a message from the client, so both ways into a
    // group are covered.
    world.hub.join(String(member.registration.sessionid), 'ChatRoom', '70')

    // Four pushes, of which two may arrive: nobody joined `FBScore` 8, and the member has left
    // `FBMatchStat`.
    world.hub.push('FBScore', 7, { heard: 1 })
    world.hub.push('FBScore', 8, {})
    world.hub.push('FBMatchStat', 7, {})
    world.hub.push('ChatRoom', '70', { heard: 2 })
    // Without this wait, the stranger's empty list would prove nothing, as a push could still be
    // on its way.
    await Promise.all([member.settle(), stranger.settle()])

    // The number 7 comes back as the string '7', and the order of the pushes is kept.
    expect(member.pushes).toEqual([
      { action: 'FBScore', dataID: '7', data: { heard: 1 } },
      { action: 'ChatRoom', dataID: '70', data: { heard: 2 } },
    ])
    expect(stranger.pushes).toEqual([])
  })

  test('a dropped socket loses its groups', async () => {
    const { connect, control, world } = await startService()
    const { socket, send, registration } = await connect()
    await send('JoinGroup', ['FBScore'], 7)
    // The listener is set before the drop is asked for, as the array is evaluated from left to
    // right. The other way round, the close could be missed.
    await Promise.all([once(socket, 'close'), control('dropSockets')])
    expect(world.hub.memberCount('FBScore', 7)).toBe(0)
    // Joining by the old session id must fail too, so the session itself is gone and not just its
    // groups.
    expect(world.hub.join(String(registration.sessionid), 'ChatRoom', '70')).toBe(false)
  })
})

describe('storage', () => {
  test('serves a drawn picture with an ETag, whatever the query', async () => {
    const { origin } = await startService()
    // The name holds markup and a character outside ASCII, to show that it is decoded but never
    // put into the SVG as a tag.
    const url = `${origin}/storage/team/${encodeURIComponent('<b>队')}.svg`
    const picture = await fetch(`${url}?width=100`)
    expect(await picture.text()).not.toContain('<b')
    // If the header were missing, the empty string would differ from the null read in the next
    // check, and the test would fail.
    const etag = picture.headers.get('etag') ?? ''
    expect((await fetch(url, { method: 'HEAD' })).headers.get('etag')).toBe(etag)
    // The tag came from the address with a query and is sent to the one without, so both must
    // count as the same picture.
    expect((await fetch(url, { headers: { 'if-none-match': etag } })).status).toBe(304)
  })

  // "%2F" is not resolved by `fetch`, so the server itself meets the climb out of the folder.
  // "%E0" alone is not valid UTF-8 and cannot be decoded, `toString` is an inherited key, and
  // "/apiary.js" merely begins like "/api".
  test.each([
    ['/storage/guide/android/v1/1.jpg', 200],
    ['/web/terms.html', 200],
    ['/storage/stickers/..%2Fguide%2F1.png', 404],
    ['/storage/%E0/a.svg', 404],
    ['/storage/stickers/球进了.png', 200],
    ['/storage/toString/a.svg', 404],
    ['/apiary.js', 418],
  ])('%s gives %i', async (path, status) => {
    const { origin } = await startService()
    expect((await fetch(origin + path)).status).toBe(status)
  })
})

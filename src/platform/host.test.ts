/*
 * Checks the line between app and host from both directions. The tests of the protocol itself use
 * a bare `Messenger` and compare the messages it posts; the last two send system calls through a
 * fake host to the app's own handlers. The first test needs the messenger that the channels share
 * to be still without a host.
 */
import { fakeHost } from '@test/fake_host'
import { expect, test, vi } from 'vitest'
import { G } from '@/utils/g'
import { SYSTEM_CHANNEL } from './channel_names'
import { HostError, Messenger, MethodChannel } from './host'
import { Route, rootNavigator } from './navigator'
import { answerSystemCalls } from './system'

function line() {
  const messenger = new Messenger()
  const posted: unknown[] = []
  // Parsed again, so that the tests compare what really crosses as JSON.
  messenger.post = (text) => posted.push(JSON.parse(text))
  return { messenger, posted, send: (message: object) => messenger.receive(JSON.stringify(message)) }
}

test('without a host a call fails with a host error', async () => {
  await expect(new MethodChannel('c').invoke('m')).rejects.toMatchObject({ code: 'no_host' })
  expect(await new MethodChannel('c').tryInvoke('m')).toBeUndefined()
})

test('calls go out as documented and find their answers in any order, whatever else arrives', async () => {
  const { messenger, posted, send } = line()
  // The bytes 0 and 255 are "AP8=" in base64. The undefined name has to arrive as null, where
  // plain JSON would drop the key.
  const first = messenger.call('c', 'save', { bytes: new Uint8Array([0, 255]), name: undefined })
  const second = messenger.call('c', 'dir')
  expect(posted).toEqual([
    { type: 'call', id: 1, channel: 'c', method: 'save', args: { bytes: { $bytes: 'AP8=' }, name: null } },
    { type: 'call', id: 2, channel: 'c', method: 'dir', args: null },
  ])

  // The first two can't be parsed. `{"id":1}` names a waiting call but has no type, so it must not
  // settle it, and nobody waits for 9.
  for (const junk of ['', '{', 'null', '[1]', '{"id":1}', '{"type":"result","id":9}']) messenger.receive(junk)
  send({ type: 'error', id: 2, code: 'unknown_path', message: 'why' })
  send({ type: 'result', id: 1, value: [{ $bytes: 'AP8=' }] })
  await expect(second).rejects.toEqual(new HostError('unknown_path', 'why'))
  expect(await first).toEqual([new Uint8Array([0, 255])])
})

test('a host that keeps silent runs into the time limit', async () => {
  await expect(line().messenger.call('c', 'm', undefined, 5)).rejects.toMatchObject({ code: 'timeout' })
})

test('calls wait for their handler, keep their order and are answered once', async () => {
  const { messenger, posted, send } = line()
  send({ type: 'call', id: 1, channel: 'c', method: 'a' })
  // Without an id the handler still runs, but nothing is posted back.
  send({ type: 'call', channel: 'c', method: 'unanswered' })
  send({ type: 'call', id: 2, channel: 'c', method: 'bad' })
  // Setting any handler goes through the parked calls again; those for "c" find none and are
  // parked anew in the same order.
  messenger.setHandler('other', () => 'wrong')

  const heard: string[] = []
  const handler = async (method: string) => {
    heard.push(method)
    if (method === 'bad') throw new Error('no')
    return method
  }
  messenger.setHandler('c', handler)
  // The parked calls were taken by the first handler, so a second one must not hear them again.
  messenger.setHandler('c', handler)
  // Handlers are called before `setHandler` returns, but their answers are awaited, which is why
  // the posts are polled for.
  expect(heard).toEqual(['a', 'unanswered', 'bad'])
  await expect
    .poll(() => posted)
    .toEqual([
      { type: 'result', id: 1, value: 'a' },
      { type: 'error', id: 2, code: 'error', message: 'no' },
    ])
})

test('the host stores and fetches files, long ones in pieces', async () => {
  const host = fakeHost('android')
  answerSystemCalls(vi.fn())
  const call = (method: string, args: object) =>
    host.call(SYSTEM_CHANNEL, method, { path: '/tmp/a.mp4', ...args })
  // Base64 is built in steps of 32768 bytes, ten for this length. As that is no multiple of 251,
  // steps in the wrong order would show.
  const bytes = Uint8Array.from({ length: 300_000 }, (_, at) => at % 251)
  await call('writeFile', { bytes })
  expect(Buffer.compare((await call('readFile', {})) as Uint8Array, bytes)).toBe(0)

  // Each address answers with itself as content, so the two writes below make "/one/two".
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    async (url) => new Response(String(url), { status: url === '/gone' ? 404 : 200 }),
  )
  await call('writeFile', { url: '/one' })
  await call('writeFile', { url: '/two', append: true })
  for (const wrong of [{ url: '/gone' }, {}, { path: 7, url: '/one' }])
    await expect(call('writeFile', wrong)).rejects.toThrow()
  // `to` is exclusive and may lie past the end: 1 to 6 of "/one/two" is "one/t". That the text is
  // intact also shows that the failed writes left the file alone.
  for (const [from, to, text] of [
    [1, 6, 'one/t'],
    [6, 99, 'wo'],
    [8, undefined, ''],
  ]) {
    expect(Buffer.from((await call('readFile', { from, to })) as Uint8Array).toString()).toBe(text)
  }
  await expect(call('readFile', { path: '/tmp/none' })).rejects.toThrow('No such file')
})

test('Back closes a page, and leaves the app only from the last one', async () => {
  const host = fakeHost('android')
  answerSystemCalls(G.goBack)
  void rootNavigator.push(new Route(null))
  void rootNavigator.push(new Route(null))
  await host.call(SYSTEM_CHANNEL, 'back')
  // The first Back leaves one page, which can't be popped, and has not yet asked the host to
  // finish.
  expect([rootNavigator.canPop(), host.sent('finish')]).toEqual([false, []])
  await host.call(SYSTEM_CHANNEL, 'back')
  expect(host.sent('finish')).toHaveLength(1)
})

import { fakeHost } from '@test/fake_host'
import { expect, test, vi } from 'vitest'
import { SYSTEM_CHANNEL } from './channel_names'
import { files } from './files'
import { HostError, Messenger, MethodChannel } from './host'
import { Route, rootNavigator } from './navigator'
import { answerSystemCalls } from './system'

function line() {
  const messenger = new Messenger()
  const posted: unknown[] = []
  messenger.post = (text) => posted.push(JSON.parse(text))
  return { messenger, posted, send: (message: object) => messenger.receive(JSON.stringify(message)) }
}

test('without a host a call fails with a host error', async () => {
  await expect(new MethodChannel('c').invoke('m')).rejects.toMatchObject({ code: 'no_host' })
  expect(await new MethodChannel('c').tryInvoke('m')).toBeUndefined()
})

test('calls go out as documented and find their answers in any order, whatever else arrives', async () => {
  const { messenger, posted, send } = line()
  const first = messenger.call('c', 'save', { bytes: new Uint8Array([0, 255]), name: undefined })
  const second = messenger.call('c', 'dir')
  expect(posted).toEqual([
    { type: 'call', id: 1, channel: 'c', method: 'save', args: { bytes: { $bytes: 'AP8=' }, name: null } },
    { type: 'call', id: 2, channel: 'c', method: 'dir', args: null },
  ])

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
  send({ type: 'call', channel: 'c', method: 'unanswered' })
  send({ type: 'call', id: 2, channel: 'c', method: 'bad' })
  messenger.setHandler('other', () => 'wrong')

  const heard: string[] = []
  const handler = async (method: string) => {
    heard.push(method)
    if (method === 'bad') throw new Error('no')
    return method
  }
  messenger.setHandler('c', handler)
  messenger.setHandler('c', handler)
  expect(heard).toEqual(['a', 'unanswered', 'bad'])
  await expect
    .poll(() => posted)
    .toEqual([
      { type: 'result', id: 1, value: 'a' },
      { type: 'error', id: 2, code: 'error', message: 'no' },
    ])
})

test('the host can store and fetch a large file', async () => {
  const host = fakeHost('android')
  answerSystemCalls()
  const bytes = Uint8Array.from({ length: 1_000_000 }, (_, at) => at % 251)
  await host.call(SYSTEM_CHANNEL, 'writeFile', { path: '/tmp/a.jpg', bytes })
  expect(await files.size('/tmp/a.jpg')).toBe(bytes.length)
  const back = await host.call(SYSTEM_CHANNEL, 'readFile', { path: '/tmp/a.jpg' })
  expect(Buffer.compare(back as Uint8Array, bytes)).toBe(0)
  await expect(host.call(SYSTEM_CHANNEL, 'readFile', { path: '/tmp/none' })).rejects.toThrow('No such file')
})

test('Back closes a page, and leaves the app only from the last one', async () => {
  const exitApp = vi.fn()
  const host = fakeHost('android', { exitApp })
  answerSystemCalls()
  void rootNavigator.push(new Route(null))
  void rootNavigator.push(new Route(null))
  await host.call(SYSTEM_CHANNEL, 'back')
  expect([rootNavigator.canPop(), exitApp.mock.calls.length]).toEqual([false, 0])
  await host.call(SYSTEM_CHANNEL, 'back')
  expect(exitApp).toHaveBeenCalledOnce()
})

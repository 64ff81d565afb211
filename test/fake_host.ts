import { onTestFinished } from 'vitest'
import { connectHost, HostError, Messenger, Platform } from '@/platform/host'

/** Connects a host for this test. It answers by method name, with null where `answers` has nothing. */
export function fakeHost(
  platform: 'android' | 'ios',
  answers: Record<string, (args: never) => unknown> = {},
) {
  const calls: [method: string, args: unknown][] = []
  const messenger = new Messenger()
  let gone = false
  messenger.post = connectHost({
    describe: () => JSON.stringify({ platform }),
    postMessage(text) {
      if (gone) throw new HostError('no_host')
      const { type, channel } = JSON.parse(text)
      if (type === 'call') {
        messenger.setHandler(channel, (method, args) => {
          calls.push([method, args])
          return answers[method]?.(args as never)
        })
      }
      messenger.receive(text)
    },
  })
  onTestFinished(() => {
    gone = true
    Object.assign(Platform, { isAndroid: true, isIOS: false })
  })
  return {
    calls,
    /** The arguments of every call of that method so far. */
    sent: (method: string) => calls.filter(([name]) => name === method).map(([, args]) => args),
    /** Calls the app. */
    call: (channel: string, method: string, args?: unknown) => messenger.call(channel, method, args),
  }
}

/*
 * Drives NativeSocketTool against a fake host, with fake timers and with the key request and the
 * push handlers mocked. Frames go in through receiveSocketMsg; what comes out is read from two
 * records: calls, which lists the messages to the host, and handled, which lists batches, rejoins
 * and refetches in the order they happened. The tool keeps its state in static fields, so each
 * test begins with start(), which loads the modules anew.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'

/**
 * Hoisted because vi.mock factories are moved above the imports and could not reach ordinary
 * constants. Tests empty handled in place, since the mocks hold on to this very array.
 */
const { getWebSocketKey, handled } = vi.hoisted(() => ({
  getWebSocketKey: vi.fn<() => Promise<string | undefined>>(),
  handled: [] as unknown[],
}))

vi.mock('@/request/request_tool', () => ({
  RequestTool: class {
    chat = { getWebSocketKey }
  },
}))
vi.mock('./score_push_req_service', () => ({
  ScorePushReqService: class {
    updateScore = (batch: unknown) => handled.push(batch)
    joinSocket = () => handled.push('rejoin')
  },
}))

const REGISTRATION = '{"sessionid":"s1","RegStatus":"true"}'

/** A new run of the app. A host that `refuses` fails every call and quotes its arguments. */
async function start(platform = 'android', { refuses = false } = {}) {
  // Without the reset, queues, timers and the registration would carry over from the test before.
  // The imports follow it, so that the tool, the host and the event bus all come from the same new
  // set of modules.
  vi.resetModules()
  const { NativeSocketTool: socket } = await import('./native_socket_tool')
  const { connectHost } = await import('@/platform/host')
  const { RequestURLCached } = await import('@/request/request_url_cached')
  const { SocketReconnectedEBModel } = await import('@/common/events')
  const { G } = await import('@/utils/g')
  vi.stubGlobal('location', new URL('http://push.test'))
  RequestURLCached.init()
  RequestURLCached.apiConfig.socketUrl = 'ws://push.test'
  G.eventBus.on(SocketReconnectedEBModel, () => handled.push('refetch'))

  const calls: unknown[][] = []
  const answer = connectHost({
    describe: () => JSON.stringify({ platform }),
    postMessage(message) {
      const { id, method, args } = JSON.parse(message)
      calls.push([method, args])
      // Answers while postMessage is still running. A refusal carries the whole message back, and
      // so the address with the key, which the logging test relies on.
      answer(JSON.stringify(refuses ? { type: 'error', id, message } : { type: 'result', id, value: null }))
    },
  })
  async function receive(...frames: string[]) {
    for (const frame of frames) socket.receiveSocketMsg(frame)
    // One turn of the pump takes 16 ms. The first turn also imports the handlers, which advancing
    // the timers does not wait for, hence the next line. Without frames this just lets a turn
    // pass.
    await vi.advanceTimersByTimeAsync(16)
    await vi.dynamicImportSettled()
  }
  return { socket, calls, receive }
}

beforeEach(() => {
  vi.useFakeTimers()
  handled.length = 0
  getWebSocketKey.mockReset().mockResolvedValue('secret-key')
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

describe('the push socket', () => {
  it.each([
    [
      'android',
      [
        ['ws_init', 'ws://push.test/%7B%22Action%22:%22Android%22%7D/secret-key'],
        ['ws_send', 'early'],
        ['ws_send', 'late'],
        ['ws_release', null],
      ],
    ],
    [
      'ios',
      [
        ['ws', { type: 0, msg: 'ws://push.test/%7B%22Action%22:%22IOS%22%7D/secret-key' }],
        ['ws', { type: 2, msg: 'early' }],
        ['ws', { type: 2, msg: 'late' }],
        ['ws', { type: 1, msg: '' }],
      ],
    ],
  ])('opens, writes and closes through the %s host', async (platform, expected) => {
    const { socket, calls, receive } = await start(platform)
    socket.sendSocketMsg('early')
    await socket.initSocket()
    await receive(REGISTRATION)
    socket.sendSocketMsg('late')
    await receive()
    socket.releaseSocket()
    // Stays in the queue, because releaseSocket has ended the registration and the pump does not
    // wake without one.
    socket.sendSocketMsg('too late')
    await receive()
    expect(calls).toEqual(expected)
  })

  // Only a string sessionid together with the string "true" registers; a boolean true does not. An
  // empty array is no batch and an empty frame is ignored, so resMsgs stays empty throughout.
  it.each([
    [REGISTRATION, 's1'],
    ['{"sessionid":"s1","RegStatus":true}', undefined],
    ['{"sessionid":"s1","RegStatus":"false"}', undefined],
    ['{"sessionid":null,"RegStatus":"true"}', undefined],
    ['{"sessionid":7,"RegStatus":"true"}', undefined],
    ['[]', undefined],
    ['', undefined],
  ])('takes %s as the session %s', async (frame, sessionID) => {
    const { socket, receive } = await start()
    await receive(frame)
    expect([socket.isRegistered, socket.sessionID, socket.resMsgs]).toEqual([
      Boolean(sessionID),
      sessionID,
      [],
    ])
  })

  it('keeps batches while it is not registered, and asks for a refetch only after a gap', async () => {
    const { socket, receive } = await start()
    await receive('[1]')
    expect(handled).toEqual([])
    await receive(REGISTRATION)
    expect(handled.splice(0)).toEqual([[1], 'rejoin'])

    socket.receiveSocketMsg('[2]')
    // The loss comes before the pump's turn for [2]. That turn finds no registration and leaves
    // the batch queued, so [2] and [3] are both handled, in order, after the next one.
    socket.reloadSocket()
    await receive('[3]')
    expect([handled, socket.sessionID]).toEqual([[], 's1'])
    await receive(REGISTRATION)
    expect(handled).toEqual([[2], [3], 'rejoin', 'refetch'])
  })

  it('lets a question wait until the join before it has been sent', async () => {
    const { socket, calls, receive } = await start()
    await receive(REGISTRATION)
    socket.sendSocketMsg('join')
    // Copies calls at the moment the promise settles, so a join sent any later would be missing
    // from the copy.
    const sent = socket.allSent().then(() => [...calls])
    await receive()
    expect(await sent).toEqual([['ws_send', 'join']])
  })

  it('has one pump, which turns once a frame and sleeps when idle', async () => {
    const { socket, receive } = await start()
    // Two registrations within one turn lead to a single rejoin, since they only set a flag that
    // the turn clears.
    await receive(REGISTRATION, REGISTRATION)
    expect(vi.getTimerCount()).toBe(0)
    for (const frame of ['[1]', '[2]', '[{}]']) socket.receiveSocketMsg(frame)
    expect([handled, vi.getTimerCount()]).toEqual([['rejoin'], 1])
    await receive()
    expect(handled).toEqual(['rejoin', [1], [2], [{}]])
  })

  it('reconnects once, ten seconds after the first of several losses', async () => {
    const { socket, calls } = await start()
    // Losses fall at 0, 3333 and 6666 ms, and the loop ends at 9999. The timer of the first is
    // kept, so one more millisecond opens the socket; restarting it each time would put that off
    // until 16666.
    for (const _ of [1, 2, 3]) {
      socket.reloadSocket()
      await vi.advanceTimersByTimeAsync(3333)
    }
    expect(calls).toHaveLength(0)
    await vi.advanceTimersByTimeAsync(1)
    expect([calls.length, vi.getTimerCount()]).toEqual([1, 0])
  })

  it('asks for a key every ten seconds until it gets one', async () => {
    const { socket, calls } = await start()
    // The first request fails at 0 s and the second brings no key at 10 s, so the third, at 20 s,
    // is the first to reach the host. The minute after that shows that success ends the asking.
    getWebSocketKey.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(undefined)
    await socket.initSocket()
    await vi.advanceTimersByTimeAsync(19_999)
    expect(calls).toHaveLength(0)
    await vi.advanceTimersByTimeAsync(60_000)
    expect([calls.length, getWebSocketKey.mock.calls.length]).toEqual([1, 3])
  })

  it('asks a host that refuses it again, in growing pauses until it is time to ask at once', async () => {
    const { socket, calls } = await start('android', { refuses: true })
    const openings = async (seconds: number) => {
      calls.length = 0
      await vi.advanceTimersByTimeAsync(seconds * 1000)
      return calls.length
    }
    await socket.initSocket()
    // The first refusal, at 0 s, leads to a pause of 10 s and the next to one of 20 s, so the host
    // is asked at 10 and 30 s. The windows end at 9, 11, 29 and 31 s.
    expect([await openings(9), await openings(2), await openings(18), await openings(2)]).toEqual([
      0, 1, 0, 1,
    ])
    await openings(3600)
    // By now the pause has stopped growing at 10 s times 2 to the 5th, which is 320 s, and 3200 s
    // hold exactly ten of these.
    expect(await openings(3200)).toBe(10)
    socket.reopenSocket()
    // reopenSocket asks at once and sets the count of refusals back to zero, so the following
    // pause is 10 s again.
    expect([await openings(9), await openings(2)]).toEqual([1, 1])
  })

  it('opens a new one at once in place of one in doubt, and only the last of several', async () => {
    const { socket, calls, receive } = await start()
    socket.reopenSocket()
    await receive()
    expect(calls).toEqual([])
    await socket.initSocket()
    await receive(REGISTRATION)
    handled.length = 0
    socket.reopenSocket()
    // Both calls wait for a key. The first then sees that a later attempt has begun and gives up,
    // so the host gets one opening here, the second in all.
    socket.reopenSocket()
    expect(socket.isRegistered).toBe(false)
    // Only now does the host report the old one as lost.
    socket.reloadSocket()
    await receive(REGISTRATION)
    expect([calls.length, socket.reloadTimer, handled]).toEqual([2, undefined, ['rejoin', 'refetch']])
  })

  it('reports unreadable frames without logging them or the key', async () => {
    const logged: unknown[] = []
    for (const level of ['log', 'warn', 'error'] as const) {
      vi.spyOn(console, level).mockImplementation((...parts) => logged.push(parts.join(' ')))
    }
    const { socket, receive } = await start('android', { refuses: true })
    await socket.initSocket()
    await receive(REGISTRATION, 'secret words', '"secret words"', '[{"chatMsg":"secret words"}]')
    // The two are the frame that is not JSON and the one that is a bare string. The array is
    // handled as a batch, and the refused opening is not logged. The key contains "secret" too, so
    // one check covers both.
    expect(logged).toHaveLength(2)
    expect(logged.join()).not.toContain('secret')
  })
})

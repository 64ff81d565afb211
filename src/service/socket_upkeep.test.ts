/*
 * Runs keepSocketAlive on fake timers, with `page` in place of the document and spies in place of
 * the score request and the reopening. `asked()` also clears the counts, so each expectation
 * covers just what happened since the one before. As reopening is mocked, it changes nothing about
 * the socket's silence or registration.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { RequestURLCached } from '@/request/request_url_cached'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { NativeSocketTool } from './native_socket_tool'
import { ScorePushReqService } from './score_push_req_service'
import { keepSocketAlive } from './socket_upkeep'

/**
 * One page serves all tests and keeps its `hidden` from the test before; keepSocketAlive starts no
 * interval while it is true.
 */
const page = Object.assign(new EventTarget(), { hidden: false })
const askWithoutPushes = vi.fn(async () => false)
const reopenSocket = vi.fn()

/** How often the server was asked for scores, and the host for a new socket, since the last look. */
function asked() {
  const counts = [askWithoutPushes.mock.calls.length, reopenSocket.mock.calls.length]
  askWithoutPushes.mockClear()
  reopenSocket.mockClear()
  return counts
}

function hide(isHidden: boolean) {
  page.hidden = isHidden
  page.dispatchEvent(new Event('visibilitychange'))
}

let stop: () => void

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('document', page)
  NetStateTool.currentState = 'wifi'
  vi.spyOn(ScorePushReqService.prototype, 'askWithoutPushes').mockImplementation(askWithoutPushes)
  vi.spyOn(NativeSocketTool, 'reopenSocket').mockImplementation(reopenSocket)
  NativeSocketTool.isRegistered = false
  NativeSocketTool.receiveSocketMsg('[]')
  NativeSocketTool.isRegistered = true
  stop = keepSocketAlive()
  asked()
})
afterEach(() => {
  stop()
  expect(vi.getTimerCount()).toBe(0)
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it('asks for scores while nothing comes, and opens a new socket once they have moved on without it', async () => {
  // Each check falls 30 s after a message, half of CHECK_MS, so five checks pass without a
  // question.
  for (let second = 0; second < 300; second += 30) {
    NativeSocketTool.receiveSocketMsg('[]')
    await vi.advanceTimersByTimeAsync(30_000)
  }
  expect(asked()).toEqual([0, 0])
  // The phone's clock is set back, which makes the silence no shorter.
  vi.setSystemTime(Date.now() - 3_600_000)
  await vi.advanceTimersByTimeAsync(120_000)
  expect(asked()).toEqual([2, 0])
  askWithoutPushes.mockResolvedValue(true)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked()).toEqual([1, 1])
  askWithoutPushes.mockResolvedValue(false)
  // The host has never answered.
  NativeSocketTool.isRegistered = false
  // Nothing was missed this time, but a host that is neither registered nor waiting to reload
  // counts as stuck, which is enough to reopen.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked()).toEqual([1, 1])
  hide(true)
  expect(vi.getTimerCount()).toBe(0)
})

it('opens a new socket on return, unless the user was away for a moment or the old one was heard since', async () => {
  // Both absences last 5 s, too short to reopen. On the first return the silence is 5 s, on the
  // second 65 s, which is past CHECK_MS, so the scores are asked for.
  for (const scoresAsked of [0, 1]) {
    hide(true)
    await vi.advanceTimersByTimeAsync(5000)
    hide(false)
    expect(asked()).toEqual([scoresAsked, 0])
    await vi.advanceTimersByTimeAsync(55_000)
  }
  asked()
  NativeSocketTool.isRegistered = false
  for (const seconds of [5, 600]) {
    hide(true)
    await vi.advanceTimersByTimeAsync(seconds * 1000)
    hide(false)
    expect(asked()).toEqual([0, 1])
    NativeSocketTool.isRegistered = true
  }
  hide(true)
  // While the phone sleeps only its clock goes on.
  vi.setSystemTime(Date.now() + 600_000)
  // No timer has advanced, so the absence has to come from the clock's jump forward, though
  // setting it back shortens no silence.
  hide(false)
  expect(asked()).toEqual([0, 1])
})

it('opens a new socket on another network, in the background only on return', () => {
  NetStateTool.currentState = 'none'
  expect(asked()).toEqual([0, 0])
  // Leaving 'none' for 'other' is a move and reopens; 'other' to 'mobile' merely names the
  // network, so the count stays at one.
  for (const network of ['other', 'mobile'] as const) NetStateTool.currentState = network
  expect(asked()).toEqual([0, 1])
  hide(true)
  NetStateTool.currentState = 'wifi'
  expect(asked()).toEqual([0, 0])
  // No time has passed in hiding: the remembered move alone reopens the socket.
  hide(false)
  expect(asked()).toEqual([0, 1])
})

it('opens a new socket when the API host is lost that it was on', () => {
  NativeSocketTool.socketUrl = RequestURLCached.apiConfig.socketUrl = 'wss://first.test/socket'
  RequestURLCached.hostLoss.notifyListeners()
  expect(asked()).toEqual([0, 0])
  RequestURLCached.apiConfig.socketUrl = 'wss://second.test/socket'
  RequestURLCached.hostLoss.notifyListeners()
  expect(asked()).toEqual([0, 1])
})

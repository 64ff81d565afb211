/*
 * Puts sendOnce through a first try whose answer is lost, then checks whether the next try
 * searches, asks, sends or stays silent. Doubts pass between calls through the `in_doubt`
 * preference, and for form objects also through the object's identity, so tests reuse or swap
 * either on purpose. The dialog declines unless a test says otherwise: a question then shows as an
 * undefined answer, with its text in `questions()`.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { UnsureError } from '@/platform/readable_error'
import { Reply } from '@/request/reply'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { sendOnce } from './send_once'

const USER = UserDataModel.of({ id: 'somebody' })
const MAYBE = '上次可能已成功，仍要提交吗？'
const DONE = '上次已成功，仍要提交吗？'
/**
 * Once 15 s have passed such a request can't arrive any more, so a search that then finds nothing
 * means it failed. `timedOut` sets no such bound.
 */
const lost = () => Promise.reject(Object.assign(new UnsureError(), { arrivesWithin: 15_000 }))
const timedOut = () => Promise.reject(new UnsureError())
const isThere = async () => 'found'
const isNot = async () => undefined
/** As it was when a slow answer set out. */
const wasNot = async () => void later(16_000)
/**
 * A failed search isn't an empty one: _findOutcome makes it `unknown` however old the doubt is,
 * while `isNot` becomes `failed` in time.
 */
const isOutOfReach = () => Promise.reject(new Error('no route'))
const questions = () => vi.mocked(G.showConfirmDialog).mock.calls.map(([question]) => question)

beforeEach(() => {
  preferences.remove('in_doubt')
  vi.spyOn(G, 'showConfirmDialog').mockClear().mockResolvedValue(undefined)
})

/**
 * `now` is taken before the spy replaces it, or the mock would call itself. `wasNot` calls this in
 * mid-search: _findOutcome works out `isOpen` before it awaits `find`, so the 16 s that pass
 * meanwhile don't turn an empty answer into `failed`.
 */
function later(ms: number) {
  const { now } = Date
  const clock = vi.spyOn(Date, 'now').mockImplementation(() => now() + ms)
  onTestFinished(() => clock.mockRestore())
}

type Step = () => Promise<string | undefined>

/**
 * Without `nextForm` both tries share one form object, which `_sentFrom` knows by identity; a new
 * `{}` is another form. The first try can't look for its outcome, so it has to reject and leave
 * its doubt.
 */
async function after(
  loss: Step,
  find: Step,
  { form = {}, nextForm = form as object | 'bar', wait = 0 } = {},
) {
  const send = vi.fn(async () => 'sent')
  await expect(sendOnce({ deed: 'gift', form, send: loss, find: isOutOfReach })).rejects.toThrow(UnsureError)
  if (wait > 0) later(wait)
  return { answer: await sendOnce({ deed: 'gift', form: nextForm, send, find }), send }
}

// For a bar, what is found at once answers the same message, but after 120 s, past the minute, the
// user is asked. At 4,000,000 ms the doubt is older than LIFE_MS (3,600,000), so the request goes
// out without a search.
test.each<[string, Step, Step, object, unknown, string[]]>([
  ['the same form, and it is there', lost, isThere, {}, 'found', []],
  ['another form, and it is there', lost, isThere, { nextForm: {} }, undefined, [DONE]],
  ['a bar at once, and it is there', lost, isThere, { nextForm: 'bar' }, 'found', []],
  ['a bar later, and it is there', lost, isThere, { nextForm: 'bar', wait: 120_000 }, undefined, [DONE]],
  ["the connection broke, and it isn't there yet", lost, isNot, {}, undefined, [MAYBE]],
  ["the connection broke, and it wasn't there yet", lost, wasNot, {}, undefined, [MAYBE]],
  ["the connection broke, and it isn't there after 15 s", lost, isNot, { wait: 16_000 }, 'sent', []],
  ["it was given up, and isn't there yet", timedOut, isNot, {}, undefined, [MAYBE]],
  ["it was given up, and isn't there after a minute", timedOut, isNot, { wait: 61_000 }, 'sent', []],
  ['nobody can tell', lost, isOutOfReach, { wait: 61_000 }, undefined, [MAYBE]],
  ['hours are over', lost, isOutOfReach, { wait: 4_000_000 }, 'sent', []],
])('the next try after a lost answer: %s', async (_, loss, find, options, outcome, asked) => {
  const { answer, send } = await after(loss, find, options)
  expect([answer, send.mock.calls.length, questions()]).toEqual([outcome, Number(answer === 'sent'), asked])
})

test.each<[string, () => Promise<unknown>]>([
  ['is refused', async () => new Reply({ code: 200, status: 0 })],
  ['fails', () => Promise.reject(new Error('HTTP 404'))],
  ['is lost too', lost],
])('a try that %s ends no doubt about an earlier one, a success does', async (_, next) => {
  const deed = { deed: 'gift', find: isOutOfReach }
  await expect(sendOnce({ ...deed, send: lost })).rejects.toThrow()
  vi.mocked(G.showConfirmDialog).mockResolvedValue(true)
  // Refused or failed, this try withdraws its own doubt and leaves the earlier one; lost, its
  // doubt replaces the earlier one. Either way the third try has one to ask about, and its success
  // clears that, so the fourth goes out unasked.
  await sendOnce<unknown>({ ...deed, send: next }).catch(() => {})
  await sendOnce({ ...deed, send: async () => Reply.done })
  await sendOnce({ ...deed, send: async () => Reply.done })
  expect(questions()).toEqual([MAYBE, MAYBE])
})

test('a form whose first try is found is done, also after a second one was refused', async () => {
  const deed = { deed: 'gift', form: {} }
  await expect(sendOnce({ ...deed, send: lost })).rejects.toThrow()
  vi.mocked(G.showConfirmDialog).mockResolvedValue(true)
  // `false` counts as not done and removes just this try's doubt. The form still points to the
  // first, so the third try takes what is found as its answer and doesn't call `send`.
  await sendOnce<unknown>({ ...deed, send: async () => false })
  expect([await sendOnce({ ...deed, send: lost, find: isThere }), questions()]).toEqual(['found', [MAYBE]])
})

test('without a network the user hears only that, and every doubt stays', async () => {
  await expect(sendOnce({ deed: 'gift', send: lost })).rejects.toThrow()
  NetStateTool.currentState = 'none'
  onTestFinished(() => (NetStateTool.currentState = undefined))
  const steps = {
    prepare: vi.fn(async () => true as const),
    send: vi.fn(async () => 'sent'),
    find: vi.fn(isThere),
  }
  await sendOnce({ deed: 'gift', ...steps })
  expect([toastOverlay.value?.message, questions()]).toEqual(['当前无法连接到网络!', []])
  for (const step of Object.values(steps)) expect(step).not.toHaveBeenCalled()
  NetStateTool.currentState = 'wifi'
  expect(await sendOnce({ deed: 'gift', ...steps })).toBe('found')
})

test.each<[string, () => unknown, () => unknown]>([
  ['session', () => (CacheUserTool.user = undefined), () => (CacheUserTool.user = USER)],
  ['network', () => (NetStateTool.currentState = 'none'), () => (NetStateTool.currentState = 'wifi')],
])(
  'a %s that ends during the search brings no question, and the outcome once it is back',
  async (_, end, mend) => {
    CacheUserTool.user = USER
    onTestFinished(() => (CacheUserTool.user = NetStateTool.currentState = undefined))
    await expect(sendOnce({ deed: 'gift', send: lost })).rejects.toThrow()
    const send = vi.fn(async () => 'sent')
    // `end()` runs inside the search, which then fails as `unknown`. That would lead to a question
    // if isCutOff weren't checked again after the wait.
    const endsIt = () => Promise.reject(new Error(String(end())))
    expect([await sendOnce({ deed: 'gift', send, find: endsIt }), questions()]).toEqual([undefined, []])
    mend()
    expect([await sendOnce({ deed: 'gift', send, find: isThere }), send.mock.calls]).toEqual(['found', []])
  },
)

test('what was left or failed before it went out leaves no doubt, nor does what another user has sent', async () => {
  const send = vi.fn(async () => 'sent')
  expect(await sendOnce({ deed: 'clip', prepare: async () => undefined, send })).toBeUndefined()
  void sendOnce({ deed: 'clip', prepare: () => new Promise(() => {}), send })
  // Even an UnsureError leaves no doubt here, since `prepare` runs before one is written. Had any
  // of these three left one, the try below would ask, be declined and resolve instead of
  // rejecting.
  await expect(sendOnce({ deed: 'clip', prepare: () => lost(), send })).rejects.toThrow()
  await expect(sendOnce({ deed: 'clip', send: lost })).rejects.toThrow()
  CacheUserTool.user = UserDataModel.of({ id: 'another' })
  onTestFinished(() => (CacheUserTool.user = undefined))
  expect([await sendOnce({ deed: 'clip', send }), questions()]).toEqual(['sent', []])
})

test('no toast lies over the question', async () => {
  await expect(sendOnce({ deed: 'gift', send: lost })).rejects.toThrow()
  toastOverlay.show('未能确认是否成功')
  await sendOnce({ deed: 'gift', send: lost })
  expect([questions(), toastOverlay.value]).toEqual([[MAYBE], undefined])
})

test('two tabs that both show the price place one order', async () => {
  let agree = () => {}
  const agreed = new Promise<true>((resolve) => (agree = () => resolve(true)))
  const send = vi.fn(() => new Promise<string>(() => {}))
  const order = { deed: 'clip', prepare: () => agreed, send, find: isNot }
  void sendOnce(order)
  const second = sendOnce(order)
  // Both calls go on in the order they began. The first writes its doubt without another wait, so
  // the second, which reads the doubts again after `prepare`, finds it and asks.
  agree()
  expect([await second, send.mock.calls.length, questions()]).toEqual([undefined, 1, [MAYBE]])
})

test('what the phone has ended the app over is looked for in the next run; unreadable doubts are none', async () => {
  void sendOnce({ deed: 'cut off', send: () => new Promise(() => {}) })
  await vi.waitUntil(() => preferences.getJson('in_doubt'))
  vi.resetModules()
  const next = await import('./send_once')
  const send = vi.fn(async () => 'again')
  expect(await next.sendOnce<string>({ deed: 'cut off', send, find: isThere })).toBe('found')
  // An object is no list, null is dropped, and 7 and 'x' give an age of NaN, which is below no
  // limit. The last is fresh but names no deed, so it matches none.
  for (const saved of [{ a: 1 }, [null, 7, { since: 'x' }, { since: Date.now() }]]) {
    preferences.setJson('in_doubt', saved)
    expect(await next.sendOnce({ deed: 'cut off', send })).toBe('again')
  }
})

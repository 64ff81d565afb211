/*
 * Checks when a Loader asks again, what it keeps showing meanwhile and what it hands to a form.
 * Most tests queue replies, mount a loader, then change the network, the user, the tab or a saved
 * thing, and count the requests that follow. The user and the network state are shared by the
 * tests, so one that signs somebody in signs them out at its end.
 */
import { answer, ok } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import type { Json } from '@/platform/model'
import { Provider, ValueNotifier } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { UserModelNoti } from '@/provider/user_model_noti'
import { changing } from '@/request/changes_settled'
import { HttpClient } from '@/request/http_client'
import { Refusal } from '@/request/reply'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { Loader, type LoaderOptions } from './loader'

/**
 * The id doubles as the access token. Without one the user is signed out.
 */
const signIn = (id?: string) => {
  Provider.of(UserModelNoti).user = id ? UserDataModel.of({ id, accessToken: id }) : undefined
}

/** A record of two calls, the second of which may fail. */
function loadBoth(options?: Partial<LoaderOptions<unknown[]>>) {
  const call = async () => (await new HttpClient('app').post('Part')).accepted().data
  // The calls run one after the other. A lost first call rejects the whole request before the
  // second is sent; a lost second call leaves '' in its place, so the load succeeds with a part
  // missing.
  const request = async () => [await call(), await call().catch(() => '')]
  const tab = new ValueNotifier(true)
  const loader = new Loader<unknown[]>({ request, ...options }).mount(undefined, tab)
  onTestFinished(() => loader.unmount())
  return {
    loader,
    // Hides the tab and shows it again, which makes the loader check whether something is worth
    // asking for.
    showAgain() {
      tab.value = false
      tab.value = true
    },
    shows: (...parts: unknown[]) => vi.waitFor(() => expect(loader.value).toEqual(parts)),
  }
}

test('a part that got no answer is asked for when that may help, and once it has come no more', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  NetStateTool.currentState = 'wifi'
  const lost = new Error('lost')
  // Eight replies are four loads of two calls; only the last load gets both parts.
  const sent = answer(ok(1), lost, ok(1), lost, ok(1), lost, ok(1), ok(2))
  const { loader, showAgain, shows } = loadBoth()
  // The value is [1, ''] after each incomplete load, so the number of calls is what tells the
  // loads apart.
  const asked = (calls: number) =>
    vi.waitFor(() => expect([sent.length, loader.value]).toEqual([calls, [1, '']]))
  await asked(2)
  showAgain()
  await asked(4)
  // Coming back to the tab without a network sends nothing. The load begins with 'mobile', and
  // 'wifi' arrives while it runs, which marks it to be tried once more after its loss.
  NetStateTool.currentState = 'none'
  showAgain()
  NetStateTool.currentState = 'mobile'
  // The load that has just begun fails too.
  NetStateTool.currentState = 'wifi'
  await shows(1, 2)
  signIn('5')
  showAgain()
  // With both parts there, neither the new user nor the return to the tab costs a ninth call.
  expect(sent).toHaveLength(8)
  signIn()
})

test('what needs a user waits for one, and asks nobody to sign in', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // The login never finishes, so nothing goes on until the test signs the user in itself.
  const openLogin = vi.spyOn(G, 'launchLogin').mockReturnValue(new Promise(() => {}))
  signIn('5')
  const sent = answer({ code: 400 }, ok(1), ok(2))
  const { loader, showAgain, shows } = loadBoth()
  await vi.waitFor(() => expect([loader.phase, CacheUserTool.user]).toEqual(['failed', undefined]))
  showAgain()
  NetStateTool.currentState = 'mobile'
  // One call was sent, as the refused first part kept the second from being asked for, and the
  // login opened once. Neither the tab nor the network may raise either count.
  expect([sent.length, openLogin.mock.calls.length]).toEqual([1, 1])
  signIn('5')
  await shows(1, 2)
  signIn()
})

test('who signs in keeps what they saw as a visitor when the next load is refused, and reads nothing of it', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const busy = Object.assign(new Refusal(), { words: '服务器忙' })
  // A load that somebody asked for would tell the refusal and turn it into the empty list of
  // `refused`. The refresh after a visitor signs in is quiet, so it does neither and the old value
  // stays.
  const request = vi.fn().mockResolvedValueOnce(['队长']).mockRejectedValue(busy)
  const loader = new Loader<string[]>({ request, refused: [], isPersonal: true }).mount()
  onTestFinished(() => loader.unmount())
  await vi.waitFor(() => expect(loader.phase).toBe('ready'))
  toastOverlay.cancel()
  signIn('5')
  await vi.waitFor(() => expect([request.mock.calls.length, loader.isReloading]).toEqual([2, false]))
  expect([loader.value, toastOverlay.value]).toEqual([['队长'], undefined])
  signIn()
})

test('a lost server is asked again after one minute, two and four; one that refuses is left alone', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const callsAfterEachMinute = async (reply: Error | Json) => {
    const sent = answer(...Array.from({ length: 9 }, () => reply))
    const { loader } = loadBoth()
    const calls = []
    for (let minute = 0; minute < 6; minute++) {
      await vi.advanceTimersByTimeAsync(60_000)
      calls.push(sent.length)
    }
    // Otherwise this loader could still ask during the next run and take its replies.
    loader.unmount()
    return calls
  }
  // Starting at half past the minute, each step of 60 seconds crosses one full minute in its
  // middle, clear of the moments when the calls are counted.
  vi.setSystemTime(new Date('2030-01-01T12:00:30'))
  // The first load and its retry make 2, the second minute makes 3 and the fourth makes 4. Each
  // load costs one reply, as its first call fails.
  expect(await callsAfterEachMinute(new Error('lost'))).toEqual([2, 3, 3, 4, 4, 4])
  expect(await callsAfterEachMinute({ code: 500 })).toEqual([1, 1, 1, 1, 1, 1])
})

test('a form that lacks something keeps what is being changed', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const lost = new Error('lost')
  // The first load fails on one reply. The second gets '' and a loss, which isEmpty counts as
  // empty. The third gets 1 and a loss and is ready, so the next return to the tab leaves it alone
  // although a part is missing.
  const sent = answer(lost, ok(''), lost, ok(1), lost)
  const { loader, showAgain, shows } = loadBoth({ isEdited: 'team', isEmpty: ([record]) => !record })
  for (const phase of ['failed', 'empty']) {
    await vi.waitFor(() => expect(loader.phase).toBe(phase))
    showAgain()
  }
  await shows(1, '')
  showAgain()
  expect(sent).toHaveLength(5)
})

test('a form loads after what is being saved of its kind, and waits for nothing else', async () => {
  // This change never settles, so a loader that waited for every kind would hang here.
  void changing('player', new Promise(() => {}))
  let save = () => {}
  void changing('team', new Promise<void>((resolve) => (save = resolve)))
  const load = (isEdited: 'team' | 'album') => {
    const request = vi.fn(async () => 'loaded')
    new Loader({ request, isEdited }).mount()
    return request
  }
  const [team, album] = [load('team'), load('album')]
  await vi.waitFor(() => expect(album).toHaveBeenCalled())
  expect(team).not.toHaveBeenCalled()
  save()
  await vi.waitFor(() => expect(team).toHaveBeenCalled())
})

test('a form is opened with nothing that is known to be old', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const request = vi.fn().mockResolvedValueOnce('春训')
  const loader = new Loader({ request, shows: 'album' }).mount()
  // The first load is still under way. The form waits for it and doesn't start another, so the
  // single prepared answer is enough.
  expect(await loader.upToDate('album')).toBe('春训')
  request.mockRejectedValue(new Error('lost'))
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'album' }))
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(2))
  // The refresh behind the event has failed, so the change is still missing from the value. The
  // form tries once more itself, and gets nothing rather than '春训'.
  expect(await loader.upToDate('album')).toBeUndefined()
  request.mockResolvedValue('夏训')
  expect(await loader.upToDate('album')).toBe('夏训')
})

test('no form waits for what is written into the value once it is saved, and no earlier reply takes it back', async () => {
  // Holds the resolver of each request, so the test decides when and in which order loads end.
  const replies: ((name: string) => void)[] = []
  const request = () => new Promise<string>((resolve) => replies.push(resolve))
  const loader = new Loader({ request, shows: 'album' }).mount()
  const asks = (times: number) => vi.waitFor(() => expect(replies).toHaveLength(times))
  // The event has to come before the write, because didWrite marks the latest change heard of that
  // isn't written yet. Without a name the change stays unmarked.
  const save = async (name?: string) => {
    G.eventBus.fire(OwnThingEBModel.of({ kind: 'album' }))
    await Promise.resolve()
    if (!name) return
    loader.value = name
    loader.didWrite()
  }
  replies[0]('春训')
  await loader.upToDate('album')
  for (const name of ['夏训', '秋训']) {
    await save(name)
    expect(await loader.upToDate('album')).toBe(name)
  }
  // This load began before '秋训' was written, so its reply is dropped and a third request is sent.
  replies[1]('夏训')
  await asks(3)
  expect(loader.value).toBe('秋训')

  // Nobody knows what came of this one.
  await save()
  const form = loader.upToDate('album')
  // The third load began before the last change, so its reply doesn't satisfy the form, which
  // waits for the fourth.
  replies[2]('秋训')
  await asks(4)
  replies[3]('冬训')
  expect(await form).toBe('冬训')
  loader.unmount()
})

test('the form of one thing among others waits for no change of those', async () => {
  const replies: ((names: object[]) => void)[] = []
  const request = () => new Promise<object[]>((resolve) => replies.push(resolve))
  const loader = new Loader({ request, shows: 'match' }).mount()
  onTestFinished(() => loader.unmount())
  replies[0]([{ matchID: 1 }, { matchID: 2 }])
  await loader.upToDate('match')
  const change = (id?: string) => G.eventBus.fire(OwnThingEBModel.of({ kind: 'match', id }))
  change('1')
  // The list is already reloading for match 1, but match 2 is untouched by that and is handed out
  // at once.
  expect(await loader.upToDate('match', 2)).toHaveLength(2)
  const form = loader.upToDate('match', 1)
  await vi.waitFor(() => expect(replies).toHaveLength(2))
  replies[1]([{ matchID: 1 }])
  expect(await form).toHaveLength(1)

  // Told after the list has it already.
  loader.didWrite()
  // With no change pending, didWrite had nothing to mark, and it doesn't count for this later one:
  // the form waits for the third reply.
  change('1')
  await vi.waitFor(() => expect(replies).toHaveLength(3))
  const next = loader.upToDate('match', 1)
  replies[2]([])
  expect(await next).toEqual([])
})

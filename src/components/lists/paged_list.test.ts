/*
 * Checks what `PagedList` shows while its loads succeed, fail, are refused, overtake each other or
 * find no network, and ends with the plain `Loader`. `open` mounts a list, which asks for its
 * first page at once, and holds the request until the test calls `answer`. So a test decides the
 * order of the replies and then compares phase, rows and footer. Network state and toast are
 * shared between tests, hence the reset after each.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { Refusal } from '@/request/reply'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { Loader } from './loader'
import { type Page, PagedList, type PagedListOptions, type PageStart } from './paged_list'

type Answer = number[] | Page<number> | undefined | Error
/**
 * A timer fires after all queued promise callbacks, so a reply has gone right through the list by
 * then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}))
afterEach(() => {
  NetStateTool.currentState = undefined
  toastOverlay.cancel()
})

/** A list whose requests wait until the test answers them, the latest by default. */
function open(options: Partial<PagedListOptions<number>> = {}) {
  const asked: PageStart<number>[] = []
  // Answered entries stay in, so index 1 is the second request ever sent and -2 the last but one.
  const waiting: ((reply: Answer) => void)[] = []
  const list = new PagedList<number>({
    keyOf: (item) => item,
    request: (start) =>
      new Promise((resolve, reject) => {
        asked.push(start)
        waiting.push((reply) => (reply instanceof Error ? reject(reply) : resolve(reply)))
      }),
    ...options,
  }).mount()
  const answer = (reply: Answer, index = -1) => {
    waiting.at(index)?.(reply)
    return settled()
  }
  const load = (how: 'loadMore' | 'refresh' | 'reload', reply: Answer) => {
    // Not awaited, as the reply comes only in the next line. The request must go out within this
    // call, since `answer` takes the latest at once.
    void list[how]()
    return answer(reply)
  }
  return { list, asked, answer, load, seen: () => [list.phase, list.items, list.controller.footerStatus] }
}

it('asks for a failed page again, shows a repeated row once, and starts anew after the end', async () => {
  const { asked, answer, load, seen } = open()
  await answer([1, 2])
  await load('loadMore', new Error('down'))
  expect(seen()).toEqual(['ready', [1, 2], 'failed'])
  await load('loadMore', [2, 3])
  await load('loadMore', [])
  expect(seen()).toEqual(['ready', [1, 2, 3], 'noMore'])
  await load('refresh', [9])
  expect(seen()).toEqual(['ready', [9], 'idle'])
  // The second `2:2` is the failed page asked for again: a failure leaves the next start alone.
  // `3:3` follows from the page [2, 3], though its 2 was dropped.
  expect(asked.map(({ page, last }) => `${page}:${last ?? ''}`)).toEqual(['1:', '2:2', '2:2', '3:3', '1:'])
})

it('keeps rows and place after a failed refresh; an empty one clears them and a failed reload shows', async () => {
  const { list, asked, answer, load, seen } = open()
  await answer([1])
  await load('refresh', undefined)
  expect([...seen(), toastOverlay.value?.message]).toEqual(['ready', [1], 'idle', '加载失败'])
  void list.refresh()
  toastOverlay.show('the server says why')
  await answer(undefined)
  expect(toastOverlay.value?.message).toBe('the server says why')
  await load('loadMore', [2])
  expect(asked.at(-1)?.page).toBe(2)
  await load('reload', new Error('down'))
  expect(seen()).toEqual(['failed', [], 'idle'])
  await load('reload', [1])
  await load('refresh', [])
  expect(seen().slice(0, 2)).toEqual(['empty', []])
})

it('lets whoever waits for an overtaken load go on with the latest', async () => {
  const { list, answer } = open()
  await answer([1])
  const ended: string[] = []
  void list.refresh().then(() => ended.push('refresh'))
  void list.reload().then(() => ended.push('reload'))
  // This answers the refresh, which the reload has overtaken, so neither promise ends until the
  // reload gets its [3].
  await answer([2], -2)
  expect(ended).toEqual([])
  await answer([3])
  expect([list.items, ended.sort()]).toEqual([[3], ['refresh', 'reload']])
})

it('drops what a refresh or another query has overtaken', async () => {
  const { list, asked, answer, seen } = open({ query: ['a'] })
  await answer([1])
  void list.loadMore()
  void list.refresh()
  // Sends nothing while the refresh runs, so the three requests are the first page, one `loadMore`
  // and the refresh.
  await list.loadMore()
  expect(asked).toHaveLength(3)
  await answer([5])
  await answer([2], 1)
  expect(seen()).toEqual(['ready', [5], 'idle'])

  void list.loadMore()
  const old = list.props
  list.props = { ...old, query: ['b'] }
  list.didUpdateProps(old)
  await answer([6], -2)
  expect(list.phase).toBe('loading')
  await answer([7])
  // An equal query in a new array is no change, or the phase would be `loading`.
  list.didUpdateProps({ ...old, query: ['b'] })
  expect(seen()).toEqual(['ready', [7], 'idle'])
})

// Each case is a second page, after row 1 and cursor `a`. A cursor that repeats, or is there but
// undefined, ends the list, as does a page with no unseen row, such as [1]. Missing `items` are a
// failure.
it.each<[Answer, string]>([
  [{ items: [2], cursor: 'b' }, 'idle'],
  [{ items: [2], cursor: 'a' }, 'noMore'],
  [{ items: [2], cursor: undefined }, 'noMore'],
  [{ items: [], cursor: 'b' }, 'noMore'],
  [{ items: [2], hasMore: false }, 'noMore'],
  [[1], 'noMore'],
  [{ items: undefined }, 'failed'],
])('after the page %j the footer is %s', async (page, footer) => {
  const { list, asked, answer, load } = open()
  await answer({ items: [1], cursor: 'a' })
  await load('loadMore', page)
  expect([asked[1].cursor, list.controller.footerStatus]).toEqual(['a', footer])
})

it('reads past pages that show nothing, and goes on when its last row is removed', async () => {
  const { list, answer, seen } = open({ where: (item) => item > 0 })
  await answer([-1])
  // Without `hasMore` an empty page would end the list; with it the same load asks for a third
  // page.
  await answer({ items: [], hasMore: true })
  expect(list.phase).toBe('loading')
  await answer([-2, 3])
  expect(seen()).toEqual(['ready', [3], 'idle'])
  // No row is left but a next page is known, so the list reloads from page 1.
  list.remove((item) => item === 3)
  await answer([4])
  expect(list.items).toEqual([4])
})

it.each([
  ['fails', undefined, ['ready', [1, 2], 'failed'], [1, 2]],
  ['counts as no rows', [], ['ready', [1, 2], 'noMore'], []],
])(
  'a refusal %s for whoever asked, and reads its words; else it changes nothing',
  async (_, refused, ended, refreshed) => {
    const { list, answer, load, seen } = open({ refused })
    const busy = Object.assign(new Refusal(), { words: '服务器忙' })
    await answer([1])
    await load('loadMore', [2])
    void list.refreshQuietly()
    // Two rows are shown and this page brings one, so the quiet refresh reads a second page, which
    // is then refused.
    await answer([1])
    await answer(busy)
    expect([...seen(), toastOverlay.value]).toEqual(['ready', [1, 2], 'idle', undefined])
    await load('loadMore', busy)
    expect([seen(), toastOverlay.value?.message]).toEqual([ended, '服务器忙'])
    toastOverlay.cancel()
    await load('refresh', busy)
    expect([list.items, toastOverlay.value?.message]).toEqual([refreshed, '服务器忙'])
  },
)

it.each([
  ['failed', undefined],
  ['empty', []],
])(
  'what shows as %s since it was refused loads again behind it when the user comes back',
  async (phase, refused) => {
    const { list, asked, answer, load } = open({ refused })
    const busy = Object.assign(new Refusal(), { words: '服务器忙' })
    await answer(busy)
    toastOverlay.cancel()
    // Whether the quiet load is refused or fails, the phase stays, no toast appears and the next
    // return tries again.
    for (const refusal of [busy, undefined]) {
      list.didReturn()
      expect(list.phase).toBe(phase)
      await answer(refusal)
      expect([list.phase, toastOverlay.value]).toEqual([phase, undefined])
    }
    list.didReturn()
    await answer([1])
    expect(list.items).toEqual([1])
    await load('reload', [])
    list.didReturn()
    // One first load, three returns and one reload make 5. The last return adds none, as the
    // server itself answered with no rows.
    expect(asked, 'what is truly empty').toHaveLength(5)
  },
)

it('sends nothing while offline, and loads by itself when the network is back', async () => {
  NetStateTool.currentState = 'none'
  const { list, asked, answer, seen } = open()
  await settled()
  expect(list.phase).toBe('offline')
  NetStateTool.currentState = 'wifi'
  await answer([1])
  NetStateTool.currentState = 'none'
  list.controller.beginRefresh()
  await list.refresh()
  await list.loadMore()
  expect(seen()).toEqual(['ready', [1], 'failed'])
  expect([asked.length, list.controller.isRefresh, toastOverlay.value?.message]).toEqual([
    1,
    false,
    '没有网络',
  ])
  list.unmount()
})

it('a record has the same phases, and as a part of a state it redraws it and ends with it', async () => {
  // One reply per request: the first load fails, the reload is empty, a refresh brings `a`, the
  // next fails and keeps it, and the last comes after the unmount and is dropped.
  const replies = [undefined, [], ['a'], undefined, ['late']]
  class Screen extends ViewState {
    readonly names = this.part(new Loader<string[]>({ request: async () => replies.shift() }))
  }
  const screen = new Screen({}).mount()
  const phases = new Set<string>()
  screen.addListener(() => phases.add(screen.names.phase))
  await settled()
  await screen.names.reload()
  await screen.names.refresh()
  await screen.names.refresh()
  void screen.names.refresh()
  screen.unmount()
  await settled()
  expect([[...phases], screen.names.value]).toEqual([['failed', 'loading', 'empty', 'ready'], ['a']])
})

/*
 * Tests search from the stored history and the suggestions through the start page to the results
 * and their paging. State objects are mounted without rendering any component, and are driven
 * through the same input methods the pages call. Replies come from spies, from queued answers or
 * from a local service, depending on whether the test needs control over timing, over content, or
 * a whole server.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { afterEach, expect, test, vi } from 'vitest'
import { OrganiType } from '@/common/organization_enums'
import { PagedList } from '@/components/lists/paged_list'
import { SearchHotWordsViewModel } from '@/models/content/search_hot_words_view_model'
import { rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { RequestSearch } from '@/request/request_search'
import { RequestTool } from '@/request/request_tool'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { SearchPageRouter } from '@/routes/entity/page_routers'
import { SearchInputState, splitByKeyword } from './input/search_input_state'
import { matchResults } from './results/search_results'
import { SearchState } from './results/search_state'
import { searchHistory } from './search_history'
import { SearchIndexState } from './start/search_index_state'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  // The history is kept in the preferences, outside the state objects, so it would leak into the
  // next test.
  preferences.remove('search_history')
})

const suggestion = (word: string, searchType?: number) => SearchHotWordsViewModel.of({ word, searchType })
const results = (args: Partial<SearchPageRouter>) =>
  new SearchState({ args: SearchPageRouter.of(args), focusField() {} }).mount()

test('the history keeps ten distinct texts, newest first; a damaged one is empty', () => {
  // Eleven letters push out the a, then the second c moves to the front instead of being listed
  // twice.
  for (const text of 'abcdefghijkc') searchHistory.add(text)
  expect(searchHistory.read().join('')).toBe('ckjihgfedb')
  // In turn: broken JSON, JSON that is not a list, and a list whose entries are not strings.
  for (const damaged of ['{', '"a"', '[1,{}]']) {
    preferences.setString('search_history', damaged)
    expect(searchHistory.read()).toEqual([])
  }
})

// Matching ignores case but keeps the word's own letters, and special characters stand for
// themselves: a dot cuts 'a.b axb' once and does not match the x. A keyword that does not occur
// leaves the word whole.
test.each([
  ['xAbyab', 'ab', ['x', 'Ab', 'y', 'ab']],
  ['a.b axb', '.', ['a', '.', 'b axb']],
  ['U15(甲)[+]', '(甲)[+', ['U15', '(甲)[+', ']']],
  ['青禾联', '\\', ['青禾联']],
])('%s is cut around %s', (word, keyword, pieces) => {
  expect(splitByKeyword(word, keyword)).toEqual(pieces)
})

test('suggestions are asked for after a pause, and none come back once the field is empty', async () => {
  const replies: ((found: SearchHotWordsViewModel[]) => void)[] = []
  // Each request stays open until the test resolves it by hand, which lets a reply arrive late on
  // purpose.
  const ask = vi
    .spyOn(RequestSearch.prototype, 'getQueryHotWord')
    .mockImplementation(() => new Promise((resolve) => replies.push(resolve)))
  const input = new SearchInputState({ onSearch() {} }).mount()
  for (const text of ['青', '青禾']) input.onChange(text)
  // Two quick changes lead to a single request, for the last text.
  await expect.poll(() => ask.mock.calls).toEqual([['青禾']])
  replies[0]([suggestion('青禾联')])
  await expect.poll(() => input.suggestions[0]?.keyWords).toEqual(['青禾', '联'])

  // Calling loadData directly skips the pause, so the request is already out when the field is
  // emptied.
  const late = input.loadData('青')
  await expect.poll(() => replies.length).toBe(2)
  input.onChange('')
  replies[1]([suggestion('青训')])
  // The race gives the late reply a turn to be handled without hanging the test should loadData
  // stay pending.
  await Promise.race([late, new Promise(setImmediate)])
  expect(input.suggestions).toEqual([])
})

test('the start page refuses blanks, opens addresses, and gives way to the results of a cut keyword', async () => {
  await startLocalService()
  // The start page is mounted on the top route, '/searchIndex', with '/index' below it.
  const screens = fakeScreens('/index', '/searchIndex')
  const state = new SearchIndexState({}).mount(rootNavigator.top)
  await expect
    .poll(() => state.boards.map(({ kind }) => kind), { timeout: 10_000 })
    .toEqual(['comptionrank', 'matchrank'])

  state.input.onChange('  ')
  state.input.submit()
  // A blank text is refused with a toast, clears the field and leaves no trace in the history.
  expect([toastOverlay.value?.message, state.input.text, state.history]).toEqual(['搜索内容不能为空', '', []])

  state.input.submit(' https://example.com/a ')
  // The address is stored without its surrounding spaces, and no results page is opened for it.
  expect(state.history).toEqual(['https://example.com/a'])
  expect(screens.names()).not.toContain('/search')

  // One space and 37 characters make 38, so the two characters added to the suggestion below are
  // exactly what gets cut. The leading space counts and is kept.
  const keyword = ` ${'球'.repeat(37)}`
  state.input.onTapItem(suggestion(`${keyword}队队`, 4))
  // '/search' takes the place of '/searchIndex' and does not lie on top of it.
  expect(screens.names().slice(0, 2)).toEqual(['/index', '/search'])
  expect(rootNavigator.routes[1].arguments).toMatchObject({ keyword, hotWordSearchType: 4 })
  expect(searchHistory.read()[0]).toBe(keyword)
})

test('a suggestion leads to its tab, the keyboard keeps the tab, and an organisation has only one', () => {
  const tabOf = (state: SearchState) => state.tabs[state.index]
  // The suggestion type wins over tabIndex 3. Types 8 and 0 name no tab and end on the first one.
  const opened = [1, 2, 3, 7, 8, 0].map((hotWordSearchType) =>
    tabOf(results({ tabIndex: 3, hotWordSearchType })),
  )
  expect(opened).toEqual(['competition', 'match', 'streamer', 'news', 'match', 'match'])

  const state = results({ tabIndex: 4 })
  state.input.submit('https://example.com ')
  // On the results page an address is an ordinary keyword, kept with its trailing space, and tab 4
  // stays selected.
  expect([tabOf(state), state.keyword]).toEqual(['player', 'https://example.com '])

  const partners = results({ organization: OrganiPageRouter.of({ partnerKind: OrganiType.Team }) })
  // Type 5 means players, but this search has only the team tab, so the index falls back to 0.
  partners.input.onTapItem(suggestion('林雨', 5))
  expect([tabOf(partners), partners.hint, partners.keyword]).toEqual(['team', '搜索球队', '林雨'])
})

test('matches page on from the last day that has some, and end with a page that has none', async () => {
  const day = (displayDate: string, count: number) => ({ displayDate, matchInfos: Array(count).fill({}) })
  // The first reply gives cursor a, the second starts with b again and gives c, and the third has
  // no matches and ends the list.
  answer(ok([day('a', 1), day('b', 0)]), ok([day('b', 0), day('c', 2)]), ok([day('d', 0)]))
  const ask = vi.spyOn(RequestSearch.prototype, 'getSearchMatch')
  const list = new PagedList(matchResults('球')).mount()
  await expect.poll(() => list.phase).toBe('ready')
  // Two of these calls send a request; the third finds the list finished.
  for (let n = 0; n < 3; n++) await list.loadMore()
  // Day b came in two replies but is listed once, because the rows are keyed by date.
  expect(list.items.map(({ displayDate }) => displayDate)).toEqual(['a', 'b', 'c'])
  expect(ask.mock.calls.map(([, cursor]) => cursor)).toEqual([undefined, 'a', 'c'])

  const blank = new PagedList(matchResults('')).mount()
  await expect.poll(() => blank.phase).toBe('empty')
  // The count is still three: an empty keyword is answered with an empty list without asking the
  // server.
  expect(ask).toHaveBeenCalledTimes(3)
})

test('the local service has a second page of 球 in every tab, and finds a new team', async () => {
  const { world } = await startLocalService()
  const { search, find } = new RequestTool()
  const [days, news] = [
    await search.getSearchMatch('球', undefined),
    await search.getSearchCont('球', undefined),
  ]
  // Second pages are asked for in three ways: matches by the last day received, news by the
  // minTime of the first reply, and the rest by page number.
  const second = {
    matches: await search.getSearchMatch('球', days.at(-1)?.displayDate),
    competitions: (await search.getSearchCompetition('球', 2))?.list,
    streamers: await find.getAnchorList(2, { keyWords: '球' }),
    teams: await search.getSearchTeam('球', 2),
    players: await search.getSearchPlayer('球', 2),
    activities: await search.getSearchLiveProgram('球', 2),
    news: (await search.getSearchCont('球', news.minTime)).list,
  }
  // Keeps the tabs whose second page is empty or absent, so a failure names them.
  expect(Object.entries(second).filter(([, rows]) => !rows?.length)).toEqual([])
  world.teams.add({ name: 'FC(新)', sportType: 0 })
  // The lower-case query with an open bracket shows that the service ignores case and takes the
  // bracket literally.
  expect(await search.getSearchTeam('fc(', 1)).toMatchObject([{ teamName: 'FC(新)' }])
})

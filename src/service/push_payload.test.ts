/*
 * Sends notification payloads through `G.parsePush` and checks which screens lie open afterwards,
 * and with what arguments. Timers are faked, so delays pass only as a test advances them. The
 * later tests let the user navigate, open a dialog or lock the navigator while a notification is
 * still waiting.
 */
import { fakeScreens } from '@test/fake_screens'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { HeadList } from '@/models/content/content_detail_models'
import type { Json } from '@/platform/model'
import { rootNavigator, showDialog } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'
import './push_payload'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(StatUtil, 'visitRecord').mockImplementation(() => {})
})
afterEach(() => {
  CacheUserTool.user = undefined
  vi.useRealTimers()
})

/**
 * The extra second lets pending delays run out, so that a payload that opens nothing is told apart
 * from one that has not opened yet.
 */
async function open(payload: Json) {
  const screens = fakeScreens('/index', '/about')
  await G.parsePush(payload)
  await vi.advanceTimersByTimeAsync(1000)
  return screens
}

const CONTENT = { contentId: 'c', publishDate: '2026-01-02' }

// Ids arrive as strings or numbers. Those of matches and competitions must reach the screen as
// numbers, '5' as 5, while a circle's id stays a string.
test.each<[Json, string, unknown]>([
  [{ act: '1', ...CONTENT }, '/contentDetails', { id: 'c', publishDate: '2026-01-02' }],
  [
    { act: '3', matchId: '5', sportType: '0' },
    '/liveRoomMatchDetailMain',
    { matchInfo: { matchID: 5, sportType: 0 } },
  ],
  [{ act: 4, competitionID: 2, sportType: 1 }, '/competitionDetails', { competitionID: 2, sportType: 1 }],
  [{ act: '5', communityId: '9' }, '/circle', '9'],
])('%j opens its screen over what is open', async (payload, name, args) => {
  const screens = await open(payload)
  expect(screens.names()).toEqual(['/index', '/about', name])
  // Both sides are wrapped in an object because `toMatchObject` does not accept a bare string,
  // which is what the circle's argument is.
  expect({ args: screens.topArguments() }).toMatchObject({ args })
})

// Most rows break one rule of `findPushed`. The match id '0' passes its pattern, so the refusal
// comes only when the match page is to be started. The act ['5'] would turn into '5' if it were
// simply made a string.
test.each<Json>([
  { matchId: '5', sportType: '0' },
  { act: 'x' },
  { act: '9', communityId: '9' },
  { act: '1', contentId: 'c', publishDate: '' },
  { act: '3', matchId: '5x', sportType: '0' },
  { act: '3', matchId: '0', sportType: '1' },
  { act: '4', competitionID: '2' },
  { act: '5', communityId: { id: 9 } },
  { act: ['5'], communityId: '9' },
])('%j opens nothing', async (payload) => {
  expect((await open(payload)).names()).toEqual(['/index', '/about'])
})

test('a short video opens when its content arrives and the user is there; one that is gone or fails says so', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  // The first call fails, the second finds no content, and all later ones find the video; the
  // messages in the loop follow that order.
  const getContentDetail = vi
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(undefined)
  getContentDetail.mockResolvedValue({ headList: HeadList.of({ detailID: 'c', htmlTitle: '绝杀' }) })
  vi.spyOn(RequestTool.prototype, 'content', 'get').mockReturnValue({ getContentDetail } as never)

  for (const message of ['打开失败，请稍后重试', '该视频不存在或已删除']) {
    expect((await open({ act: '2', ...CONTENT })).names()).toEqual(['/index', '/about'])
    expect(toastOverlay.value?.message).toBe(message)
    // Clears the toast, or the next round could pass on the message of this one.
    toastOverlay.cancel()
  }
  const screens = await open({ act: '2', ...CONTENT })
  expect(screens.names()).toEqual(['/index', '/about', '/shortVideo'])
  expect(screens.topArguments()).toMatchObject([{ contentID: 'c', title: '绝杀' }])

  // Not awaited, so that the user can open another page while the content is being fetched. The
  // video must not cover that page, and opens once it is popped.
  const late = open({ act: '2', ...CONTENT })
  G.pushNamed('/mineOrder')
  await vi.advanceTimersByTimeAsync(1000)
  expect(rootNavigator.top?.name).toBe('/mineOrder')
  G.pop()
  expect((await late).names()).toEqual(['/index', '/about', '/shortVideo'])
})

test('nothing that else opens loses a notification, and a later one takes its place', async () => {
  const screens = fakeScreens('/index')
  const opened = G.parsePush({ act: '5', communityId: '1' })
  // The dialog opens while the notification is still being handled; the circle has to end up above
  // it.
  void showDialog(null)
  await opened
  expect(screens.names()).toEqual(['/index', 'dialog', '/circle'])

  rootNavigator.lock()
  // Both notifications wait behind the lock. After the unlock and the pop of circle '1', only '3'
  // opens: the later one has replaced '2', yet both promises settle.
  const pushed = ['2', '3'].map((communityID) => G.parsePush({ act: '5', communityId: communityID }))
  await vi.advanceTimersByTimeAsync(1000)
  expect(screens.topArguments()).toBe('1')
  rootNavigator.unlock()
  G.pop()
  await Promise.all(pushed)
  expect([screens.names(), screens.topArguments()]).toEqual([['/index', 'dialog', '/circle'], '3'])
})

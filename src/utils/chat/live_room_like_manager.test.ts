/*
 * Checks how likes are batched, held against pushed counts and put into text, with fake timers
 * that make the waits of 10 and 15 s pass at once. `setUp` gives each case its own manager, while
 * the request spy is shared and cleared before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { LiveRoomLikeManager } from './live_room_like_manager'

/**
 * `vi.mock` is hoisted above the imports, so the spy in its factory has to be hoisted too.
 */
const updateLikeCount = vi.hoisted(() => vi.fn())
vi.mock('@/request/request_tool', () => ({
  RequestTool: class {
    find = { updateLikeCount }
  },
}))

function setUp(pushed: number) {
  const likes = new LiveRoomLikeManager()
  const room = LiRoomDetailDataModel.of({ id: 'r', lastPlayTime: 'today', likeCount: pushed })
  const pushes = new LiveRoomLikeCountModelNoti()
  pushes.update(pushed, 'r')
  return { likes, room, shown: (endStr?: string) => likes.getLikeCount(room, pushes, { endStr }) }
}

beforeEach(() => {
  vi.useFakeTimers()
  updateLikeCount.mockClear()
})
afterEach(() => vi.useRealTimers())

it('sends the first like at once, and the rest for each room 10 s after the last', () => {
  const { likes, room } = setUp(0)
  likes.addLikes(1, room)
  likes.addLikes(2, room)
  vi.advanceTimersByTime(9000)
  likes.addLikes(3, room)
  // This room's first like waits as well, since the count of room `r` is still held, and it starts
  // the shared 10 s again.
  likes.addLikes(4, LiRoomDetailDataModel.of({ id: 'next' }))
  vi.advanceTimersByTime(9999)
  expect(updateLikeCount).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(1)
  expect(updateLikeCount.mock.calls.map(String)).toEqual(['1,r', '5,r', '4,next'])
})

it('holds the own count against an older push, for 15 s and within one broadcast', () => {
  const { likes, room, shown } = setUp(10)
  likes.addLikes(5, room)
  vi.advanceTimersByTime(14_999)
  expect(shown()).toBe('15')
  vi.advanceTimersByTime(1)
  // The push of 10 now wins, even over the 15 that stands in `room.likeCount`.
  expect(shown()).toBe('10')

  likes.addLikes(5, room)
  room.lastPlayTime = 'tomorrow'
  expect(shown()).toBe('10')
})

it.each([
  [10000, '10000赞'],
  [12999, '1.2万赞'],
])('shows %i as %s', (count, text) => {
  // 12999 / 10000 is 1.2999, which is cut to 1.2, not rounded to 1.3.
  expect(setUp(count).shown('赞')).toBe(text)
})

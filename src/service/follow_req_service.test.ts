/*
 * Runs follows and unfollows against a local service and judges them by the toast, the calls of
 * `onDone` and the recorded user activity. `control` steers that service: it signs a user in
 * before each test and can expire the sessions. The last test gets its failures from a mocked
 * fetch and a forced network state instead.
 */
import { startLocalService } from '@test/local_service'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { UserDataModel } from '@/models/account/user_data_model'
import { toastOverlay } from '@/platform/overlay'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { FollowReqService } from './follow_req_service'

let control: Awaited<ReturnType<typeof startLocalService>>['control']

beforeEach(async () => {
  control = (await startLocalService()).control
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
})

// The last column is the recorded activity: the competition gives 60 and '88_1', its id joined
// with sportType 1, while the player, followed with the same success, gives none. An undefined id
// ends in a toast before any request is made.
test.each([
  ['favoriteCreate', '88', FavType.competition, '关注成功', [[60, '88_1']]],
  ['favoriteCreate', '88', FavType.player, '关注成功', []],
  ['favoriteCreate', '0', FavType.match, '关注失败，比赛不存在', []],
  ['favoriteCreate', '', FavType.team, '关注的球队不存在', []],
  ['favoriteDelete', '88', FavType.competition, '取消关注成功', []],
  ['favoriteDelete', undefined, FavType.coach, '取消关注的教练不存在', []],
] as const)('%s of "%s", kind %i, says %s', async (action, id, type, message, events) => {
  const recorded = vi.spyOn(UserActivityEventUtil, 'userActivityEvent').mockImplementation(() => {})
  const onDone = vi.fn()
  await new FollowReqService()[action](id, type, onDone, { sportType: 1 })
  expect(toastOverlay.value?.message).toBe(message)
  expect(onDone).toHaveBeenCalledTimes(message.endsWith('成功') ? 1 : 0)
  expect(recorded.mock.calls).toEqual(events)
})

test('an expired session is announced once, in its own words', async () => {
  await control('expireSessions')
  vi.spyOn(G, 'launchLogin').mockResolvedValue(undefined)
  const toast = vi.spyOn(G, 'toast')
  await new FollowReqService().favoriteCreate('88', FavType.team)
  // A second entry would mean that `_tellOutcome` had added its own 关注失败.
  expect(toast.mock.calls).toEqual([['登录已失效，请重新登录！']])
})

test('a call that failed is told, but by its action when nobody knows what came of it', async () => {
  const onDone = vi.fn()
  // A bare 404 brings no message, so the toast falls back on the action.
  const fetching = vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response(null, { status: 404 }))
  await new FollowReqService().favoriteDelete('88', FavType.team, onDone)
  expect(toastOverlay.value?.message).toBe('取消关注失败')
  // From here on fetch keeps rejecting. `_orElse` passes an UnsureError on, since the unfollow may
  // have been done, so the promise rejects instead of telling a failure.
  fetching.mockRejectedValue(new TypeError('offline'))
  const unsure = new FollowReqService().favoriteDelete('88', FavType.team, onDone)
  await expect(unsure).rejects.toThrow('未能确认是否成功')

  NetStateTool.currentState = 'none'
  // The state is static and would keep later tests offline.
  onTestFinished(() => {
    NetStateTool.currentState = undefined
  })
  await expect(new FollowReqService().favoriteDelete('88', FavType.team, onDone)).rejects.toThrow()
  expect(toastOverlay.value?.message).toBe('当前无法连接到网络!')
  expect(onDone).not.toHaveBeenCalled()
})

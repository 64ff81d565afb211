/*
 * Drives the state of a follow button without drawing it, against a local service or a replaced
 * `fetch`. The first test is one sequence on a single button, so each expectation builds on the
 * sum and state that the step before has left.
 */
import { startLocalService } from '@test/local_service'
import { expect, it, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { UserDataModel } from '@/models/account/user_data_model'
import { G } from '@/utils/g'
import { FollowBtniewState, type FollowProps } from './follow_btniew_state'

function button(props: Partial<FollowProps> = {}) {
  const onChanged = vi.fn()
  const all = { favoriteId: '1002', favType: FavType.user, isFollow: undefined, onChanged, ...props }
  return { state: new FollowBtniewState(all).mount(), onChanged }
}

it('follows once for two taps and counts it; a failure or a closed button tells the owner nothing', async () => {
  const { control } = await startLocalService()
  // An undefined sum counts as 0, so the first follow must give 1.
  const user = Object.assign(UserDataModel.fromJson(await control('signIn')), { followManSum: undefined })
  CacheUserTool.user = user
  const { state, onChanged } = button()
  // Both taps see `isFollow` as false; if both were carried out, the sum would be 2.
  await Promise.all([state.onFollowClick(), state.onFollowClick()])
  expect([state.isFollow, user.followManSum]).toEqual([true, 1])

  const offline = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'))
  await state.onFollowClick()
  expect([state.isFollow, user.followManSum]).toEqual([true, 1])
  offline.mockRestore()

  // The request outlives the button: the unfollow still brings the sum from 1 to 0, but
  // `onChanged` keeps only its first call.
  const tap = state.onFollowClick()
  state.unmount()
  await tap
  expect([user.followManSum, onChanged.mock.calls]).toEqual([0, [[true]]])
})

it('signed out, it leads through the login to a refresh and follows nothing', async () => {
  CacheUserTool.user = undefined
  vi.spyOn(G, 'launchLogin').mockResolvedValue(undefined)
  const [refresh, fetched] = [vi.fn(), vi.spyOn(globalThis, 'fetch')]
  const { state } = button({ refresh })
  await state.onFollowClick()
  expect([state.isFollow, refresh.mock.calls, fetched.mock.calls]).toEqual([false, [[true]], []])
})

/*
 * Tests HotLiMoreState with prepared replies, which are used up in the order of the requests.
 * `open` mounts a state and waits for its first page, so a test has to line up its replies before
 * calling it.
 */
import { answer, ok } from '@test/replies'
import { expect, onTestFinished, test } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { Relations } from '@/provider/relations'
import { LiveMoreRouter } from '@/routes/entity/page_routers'
import { HotLiMoreState } from './hot_li_more_state'

/**
 * Each letter becomes a room: 'abc' gives the ids a, b and c, which `shown` joins again.
 */
const page = (ids: string, authorRanks?: object[]) =>
  ok({ authorRanks, list: [...ids].map((id) => ({ id })) })

async function open() {
  const state = new HotLiMoreState({ args: new LiveMoreRouter() }).mount()
  onTestFinished(() => state.unmount())
  await expect.poll(() => state.rooms.phase).toBe('ready')
  return { state, shown: () => state.rooms.items.map(({ id }) => id).join('') }
}

test('a room shows once, a page of known ones is not the end, and a shielded one stays out', async () => {
  // One loadMore uses two of these: 'bc' adds nothing new, so page 3 is asked and adds d. The last
  // reply answers the refresh.
  const sent = answer(page('abc', [{ authorID: '1' }]), page('bc'), page('cd'), page('ab'))
  const { state, shown } = await open()
  await state.rooms.loadMore()
  expect([shown(), state.anchors.length]).toEqual(['abcd', 1])
  expect(sent[2].body).toEqual({ liveType: 3, sportType: null, page: 3 })

  // The room leaves the shown rows at once, and the refresh that brings 'ab' filters it out again.
  Provider.of(FindShieldModelNoti).shieldLiveRoom('b')
  expect(shown()).toBe('acd')
  await state.rooms.refresh()
  expect([shown(), state.anchors.length]).toEqual(['a', 0])
})

test("the podium comes with the user's follows", async () => {
  CacheUserTool.user = UserDataModel.of({ id: '7' })
  // The second reply answers the question about follows that the first page sends.
  answer(page('a', [{ authorID: '1' }, { authorID: '2' }]), ok([{ id: '2', isFavorite: true }]))
  await open()
  const thing = { type: FavType.user, id: '2' }
  expect(Provider.of(Relations).get(thing).is).toBe(true)
})

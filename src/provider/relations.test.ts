/*
 * Tests how `Relations` combines replies, taps and changes of user that arrive out of order. A
 * moment taken from `nextMoment` and passed on later makes an answer a late one. The signed-in
 * user lives in the shared `UserModelNoti` and outlasts a test, while each test creates its own
 * `Relations`.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { FavoriteEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { UserDataModel } from '@/models/account/user_data_model'
import { nextMoment } from '@/platform/moment'
import { Provider } from '@/platform/notifier'
import { G } from '@/utils/g'
import { Relations } from './relations'
import { UserModelNoti } from './user_model_noti'

const team = { type: FavType.team, id: 7, sportType: 0 }
const signIn = (id?: string) => {
  Provider.of(UserModelNoti).user = id ? UserDataModel.of({ id }) : undefined
}

test('one thing has one entry, whoever names it; each sport has its own teams, but all share the users', () => {
  const relations = new Relations()
  relations.learn([
    { ...team, is: 1, count: 5 },
    { type: FavType.anchor, id: '9', sportType: 1, is: true },
    { type: FavType.user, id: undefined, is: true },
  ])
  // The number 7 and the string '7' lead to the same entry.
  expect(relations.get({ ...team, id: '7' })).toEqual({ is: true, count: 5 })
  expect(relations.get({ ...team, sportType: 1 }).is).toBeUndefined()
  // What was learned of the anchor, with a sport, is found under the user without one.
  expect(relations.get({ type: FavType.user, id: '9' }).is).toBe(true)
  expect(relations.get({ type: FavType.user, id: undefined }).is).toBeUndefined()
})

test('a change counts once, and no reply that was asked for before it undoes it', () => {
  const relations = new Relations()
  const redraw = vi.fn()
  relations.addListener(redraw)
  relations.learn([{ ...team, is: false, count: 5 }])
  const askedAt = nextMoment()
  // The second call finds the team followed already, so the count goes 5, 6 and then 6 + 1 - 1 =
  // 6.
  for (const _ of [1, 2]) relations.change(team, true)
  relations.learn([{ ...team, is: false, count: 5 }], askedAt)
  expect(relations.get(team)).toEqual({ is: true, count: 6 })
  // One redraw for the first reply and one for the first change; the repeat and the late reply
  // alter nothing.
  expect(redraw).toHaveBeenCalledTimes(2)
  relations.learn([{ ...team, is: false }])
  // The reply brought no count, so it is derived: 6 + 0 - 1 = 5.
  expect(relations.get(team)).toEqual({ is: false, count: 5 })
})

test('what a tap without an answer has done is announced once the server tells', async () => {
  const relations = new Relations()
  const onFollow = vi.fn()
  onTestFinished(G.eventBus.on(FavoriteEBModel, onFollow))
  relations.learn([{ ...team, is: false }])
  relations.doubt(team)
  // A count alone doesn't settle the doubt, so nothing is announced yet.
  relations.learn([{ ...team, count: 5 }])
  // True differs from the doubted false and is announced. By the time false arrives the doubt is
  // gone, so it fires nothing.
  for (const is of [true, false]) relations.learn([{ ...team, is }])
  await expect.poll(() => onFollow.mock.calls.length).toBeGreaterThan(0)
  expect(onFollow.mock.calls).toEqual([[expect.objectContaining({ ...team, id: '7', isFavorite: true })]])
})

test('the next user takes over nothing but the counts, not even from a late reply', () => {
  signIn('1')
  const relations = new Relations()
  relations.learn([{ ...team, is: true, count: 5 }])
  const askedAt = nextMoment()
  // The same id again is no change of identity, so nothing is cleared.
  signIn('1')
  expect(relations.get(team).is).toBe(true)
  signIn('2')
  // This reply and the change below carry a moment from before user 2 signed in, so both are
  // ignored.
  relations.learn([{ ...team, is: true }], askedAt)
  relations.change(team, false, askedAt)
  expect(relations.get(team)).toEqual({ count: 5 })
})

test('a page that hears of the next user first, and asks at once, is told of their relations', () => {
  const askedAt: number[] = []
  // Added before `Relations` adds its own listener, so this one asks before the old relations are
  // cleared.
  Provider.of(UserModelNoti).identity.addListener(() => askedAt.push(nextMoment()))
  const relations = new Relations()
  signIn('3')
  relations.learn([{ ...team, is: true }], askedAt[0])
  expect(relations.get(team).is).toBe(true)
})

/*
 * Runs `watchNextUser` through a table of sign-ins and sign-outs on the shared user provider. A
 * row gives the user at the start, the changes that follow the start of the watch, and how often
 * the callback must run. The search history is checked along with it: it must be empty in just the
 * rows where the callback ran.
 */
import { expect, test, vi } from 'vitest'
import { UserDataModel } from '@/models/account/user_data_model'
import { searchHistory } from '@/pages/search/search_history'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { watchNextUser } from './next_user'

const _in = (id: string) => (users: UserModelNoti) => {
  users.user = UserDataModel.of({ id })
}
const _end = (users: UserModelNoti) => users.logout()
const _out = (users: UserModelNoti) => users.signOut()

test.each<[string, begins: string | undefined, after: ((users: UserModelNoti) => void)[], told: number]>([
  ['the session ends', '1', [_end], 0],
  ['the same user comes back', '1', [_end, _in('1')], 0],
  ['somebody else comes', '1', [_end, _in('2')], 1],
  ['the user signs out, and comes back', '1', [_out, _in('1')], 1],
  ['a guest signs in', undefined, [_in('1')], 0],
  ['a guest signs in, and somebody else follows', undefined, [_in('1'), _end, _in('2')], 1],
])('searches and forms stay for their user only: %s', (_, begins, after, told) => {
  const users = Provider.of(UserModelNoti)
  // The provider outlives a row, so the user of the row before is signed out before this row's
  // search word is added.
  users.signOut()
  if (begins) _in(begins)(users)
  searchHistory.add('球鞋')
  const onNext = vi.fn()
  const stop = watchNextUser(onNext)
  for (const change of after) change(users)
  stop()
  expect(onNext).toHaveBeenCalledTimes(told)
  // `onNext` is a bare mock that clears nothing, so the history has to drop its word by itself.
  expect(searchHistory.read()).toEqual(told ? [] : ['球鞋'])
})

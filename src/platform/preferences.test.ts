/*
 * Runs `preferences` against `localStorage` in two cases: storage that refuses a write, and writes
 * that are put off. Both tests share the module's state, so each uses its own keys.
 */
import { expect, test, vi } from 'vitest'
import { toastOverlay } from './overlay'
import { preferences } from './preferences'

test('when storage is full the user is told and the value holds for the run', () => {
  preferences.setString('city', '杭州')
  const setItem = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  expect(preferences.setString('city', '成都')).toBe(false)
  expect(preferences.getString('city')).toBe('成都')
  expect(toastOverlay.value?.message).toContain('存储空间')

  // The write that now succeeds must also drop the refused value kept in memory, or the next read
  // would still answer that one.
  setItem.mockRestore()
  expect(preferences.setString('city', '西安')).toBe(true)
  expect(preferences.getString('city')).toBe('西安')
})

test('a copy that is written later can be read at once, and survives the run', () => {
  vi.useFakeTimers()
  preferences.setJsonSoon('rows', [1])
  preferences.setJsonSoon('rows', [1, 2])
  preferences.setJsonSoon('cities', ['杭州'])
  // Asks storage itself, as a read through `preferences` would write the value first.
  expect(localStorage.getItem('cities')).toBeNull()
  expect(preferences.getJson('rows')).toEqual([1, 2])
  preferences.remove('rows')
  vi.runAllTimers()
  expect(localStorage.getItem('rows')).toBeNull()
  expect(localStorage.getItem('cities')).toBe('["杭州"]')
})

/*
 * Checks the comparison of versions by itself, then findUpdate with a served reply and a set
 * channel and code.
 */
import { answer } from '@test/replies'
import { expect, test } from 'vitest'
import { G } from '@/utils/g'
import { findUpdate, isNewerVersion } from './app_update'

// The first unequal part decides: 2.3.10 against V2.4 gives 0, then -1, so the 10 no longer
// counts.
test.each([
  ['2.4', 'V2.3.1', true],
  ['2.3.1', 'V2.3', true],
  ['2.10.0', 'V2.9.9', true],
  ['2.3.10', 'V2.4', false],
  ['2.3.0', 'V2.3', false],
  ['new', 'V2.3', false],
])('%s is newer than %s: %s', (published, installed, isNewer) => {
  expect(isNewerVersion(published, installed)).toBe(isNewer)
})

test('Android hears of a higher code, on its own channel only', async () => {
  const file = { code: 200, status: 1, data: { Name: '2.4', Code: 8, content: 'a<br />b\r\nc' } }
  const check = (channel: string, verCode: number, served = file) => {
    answer(Response.json(served))
    G.setAndroidAppInfo({ channel, verCode })
    return findUpdate()
  }
  expect(await check('kvl', 7)).toMatchObject({ version: '2.4', lines: ['a', 'b', 'c'] })
  expect(await check('kvl', 8)).toBeUndefined()
  // Code 8 is still higher than 7 here, so only the channel can hold the update back.
  expect(await check('store', 7)).toBeUndefined()
  expect(await check('kvl', 7, { ...file, status: 0 })).toBeUndefined()
})

/*
 * Checks that the current user replaces an earlier sharer in the claim address, and that an
 * unknown cptype gets the general name.
 */
import { expect, test } from 'vitest'
import { readClaim } from './ticket_claim'

test.each([
  ['/t?shareid=7&cptype=4', '1', '/t?&cptype=4&shareid=1', '私有回放观赛券'],
  ['/t?cptype=9&shareid=7', '1', '/t?cptype=9&shareid=1', '观赛券'],
  ['/t?', '1', '/t?shareid=1', '观赛券'],
  ['/t?cptype=1&shareid=7', undefined, '/t?cptype=1&', '直播观赛券'],
])('%s shared by %s', (url, userID, claimUrl, kind) => {
  expect(readClaim(url, userID)).toMatchObject({ claimUrl, kind })
})

/*
 * Pins down the edges of both ways of paging: pages out of range, rows that share a cursor, and
 * cursors that are falsy.
 */
import { expect, test } from 'vitest'
import { pageByCursor, pageByNumber } from './paging.ts'

test.each([
  [undefined, [1, 2]],
  [0, [1, 2]],
  [3, [5]],
  [4, []],
])('page %s of five rows in twos is %j', (page, rows) => {
  expect(pageByNumber([1, 2, 3, 4, 5], page, 2)).toEqual(rows)
})

test('a cursor walks every row once, also where several share it', () => {
  const times = [9, 8, 8, 8, 5, 4, 0]
  // The second row of the first page is an 8, so all three eights come along.
  const after = (cursor?: number) => pageByCursor(times, cursor, (time) => time, 2)
  expect([after(), after(8), after(4), after(0)]).toEqual([[9, 8, 8, 8], [5, 4], [0], []])
})

test('an empty cursor asks for the first page', () => {
  expect(pageByCursor(['b', 'a'], '', String)).toEqual(['b', 'a'])
})

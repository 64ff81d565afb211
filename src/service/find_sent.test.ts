/*
 * Tries findAlike and findSince on small lists, to tell a record that is surely missing from one
 * that can't be ruled out.
 */
import { expect, test } from 'vitest'
import { findAlike, findSince } from './find_sent'

const SOUGHT = { name: '夏训', cover: '1.png' }
const other = { name: '秋训', cover: '2.png' }
type Row = Partial<typeof SOUGHT>

test('a record is found on a later page, and is surely missing when none in the list is like it', async () => {
  const listed = (pages: Row[][]) => findAlike<Row>(async (page) => pages[page - 1], SOUGHT)
  expect(await listed([[other], [SOUGHT]])).toBe(SOUGHT)
  expect(await listed([[other, {}], []])).toBeUndefined()
  // Only the name agrees, so the search reads on to the empty page and then fails, as it can't say
  // that there is none.
  await expect(listed([[{ ...SOUGHT, cover: '3.png' }], [other], []])).rejects.toThrow()
})

test('a list that fails midway or never ends tells nothing; what has no value is like nothing', async () => {
  await expect(findAlike<Row>(async (page) => (page === 1 ? [other] : undefined), SOUGHT)).rejects.toThrow()
  await expect(findAlike<Row>(async () => [other], SOUGHT)).rejects.toThrow()
  const isOnePage = async () => ({ items: [{ name: '秋训' }], hasMore: false })
  // Neither side has a cover. If two missing values counted as equal, this record would be partly
  // alike and the call would fail.
  expect(await findAlike<Row>(isOnePage, { name: '夏训', cover: undefined })).toBeUndefined()
})

test.each([
  ['has it', ['09:05 a', '09:01 b'], '09:05 a'],
  ['has only an older one', ['09:05 b', '08:59 a'], undefined],
  ['is empty', [], undefined],
  ["doesn't reach back so far", ['09:05 b', '09:01 b'], 'fails'],
  ["didn't load", undefined, 'fails'],
])('what was done since nine, when the list of the latest %s', (_, list, outcome) => {
  // The row of 08:59 proves that the list reaches back past nine. With 09:05 and 09:01 alone, an
  // older row may have been left out.
  const find = () =>
    findSince(
      list,
      Date.parse('2027-01-01 09:00'),
      (row) => `2027-01-01 ${row.slice(0, 5)}`,
      (row) => row.endsWith('a'),
    )
  if (outcome === 'fails') expect(find).toThrow()
  else expect(find()).toBe(outcome)
})

import { expect, test } from 'vitest'
import { findAlike } from './find_sent'

const SOUGHT = { name: '夏训', cover: '1.png' }
const other = { name: '秋训', cover: '2.png' }
type Row = Partial<typeof SOUGHT>

test.each<[string, (Row[] | undefined)[], unknown]>([
  ['on a later page', [[other], [SOUGHT]], SOUGHT],
  ['not there', [[other, {}], []], false],
  ['there with another cover', [[{ ...SOUGHT, cover: '3.png' }], [other], []], null],
])('a record that is %s', async (_, pages, outcome) => {
  expect(await findAlike<Row>(async (page) => pages[page - 1], SOUGHT)).toEqual(outcome)
})

test('a list that fails midway or never ends tells nothing; what has no value is like nothing', async () => {
  await expect(findAlike<Row>(async (page) => (page === 1 ? [other] : undefined), SOUGHT)).rejects.toThrow()
  await expect(findAlike<Row>(async () => [other], SOUGHT)).rejects.toThrow()
  const isOnePage = async () => ({ items: [{ name: '秋训' }], hasMore: false })
  expect(await findAlike<Row>(isOnePage, { name: '夏训', cover: undefined })).toBe(false)
})

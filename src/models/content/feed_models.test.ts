/*
 * Checks how feed models read JSON, come back from their stored forms and build share titles. The
 * tests that need a match share one `relatedData` record, whose home score lists further numbers
 * after the total.
 */
import { expect, test } from 'vitest'
import { DisDataModel } from './dis_data_model'
import { DisGroupModel, FindActivityModel, FindTopContentModel, SelSpecialDetailModel } from './feed_models'
import { WatHistNewsModel } from './wat_hist_news_model'

const relatedData = { homeTeamName: '红队', homeScore: '3,1,2', awayTeamName: '蓝队' }

// Only types 0 and 1 add the match, so type 2 keeps the bare title although both teams are known.
// The last row lacks the away team, which leaves the match line empty.
test.each([
  [{ relatedType: 1, relatedData }, '绝杀 红队3:0蓝队'],
  [{ relatedType: 2, relatedData }, '绝杀'],
  [{ relatedType: 0, relatedData: { homeTeamName: '红队' } }, '绝杀'],
])('the share title of %j', (json, title) => {
  expect(DisDataModel.fromJson({ title: '绝杀', ...json }).getShareTitle()).toBe(title)
})

test('a block of an unknown display type does not fail its page', () => {
  expect(DisGroupModel.fromJson({ displayType: 'new' }).displayType).toBeUndefined()
})

test("the discovery top block is read in the server's form and from the cache", () => {
  const top = FindTopContentModel.fromJson({ contents: { list: [{ displayType: 4 }] } })
  // Going through JSON text yields plain data, as a cache would hold it. The server nests the
  // blocks in `contents.list`, while the cached form has the array directly in `contents`, hence
  // the separate `fromJsonDecode`.
  const cached = JSON.parse(JSON.stringify(top))
  expect(cached).toEqual({ contents: [expect.objectContaining({ displayType: 4 })] })
  expect(FindTopContentModel.fromJsonDecode(cached)).toEqual(top)
})

test('an activity is cached as it came', () => {
  const json = { id: 1, data: { a: [2] } }
  expect(JSON.parse(JSON.stringify(FindActivityModel.fromJson(json)))).toEqual(json)
})

test('a special topic without its items is unreadable', () => {
  expect(() => SelSpecialDetailModel.fromJson({ subject: {} })).toThrow('subjectItems')
})

test('a history row brings back the item with its author and match', () => {
  const item = DisDataModel.of({ contentID: 'c', title: '绝杀', relatedType: 0, likeCount: 4 })
  // The row is flat: names and scores are set on it directly, and `userID` and `isFavorite` become
  // a nested `user` only in `toDisplayData`.
  const row = Object.assign(WatHistNewsModel.displayDataToThis(item), relatedData, {
    userID: 'u',
    isFavorite: true,
  })
  const stored = row.toJson()
  // The boolean is stored as 1 and has to come back as true below.
  expect(stored.isFavorite).toBe(1)

  const restored = WatHistNewsModel.fromJson(stored).toDisplayData()
  expect(restored).toMatchObject({ contentID: 'c', likeCount: 4, user: { id: 'u', isFavorite: true } })
  expect(restored.getShareTitle()).toBe('绝杀 红队3:0蓝队')
})

/*
 * Checks the parts of the short video page that work without a screen: reading a cover's ratio,
 * picking the videos out of the server's groups, following the series and laying out the columns.
 * The series runs against the local service, the picking against one canned reply. The layout is
 * fed plain heights, so each position can be worked out by hand.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { expect, test } from 'vitest'
import { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'
import { coverRatio, getVideoDataList } from './small_videos'
import { StaggeredLayout } from './staggered_layout'

// A fragment after the query must not spoil the height. A side that is missing, zero, not a number
// or infinite makes the whole ratio undefined.
test.each([
  ['http://a/b.jpg?w=720&h=1280#x', 1280 / 720],
  ['http://a/b.jpg?w=720', undefined],
  ['http://a/b.jpg?w=0&h=10', undefined],
  ['http://a/b.jpg?w=wide&h=10', undefined],
  ['http://a/b.jpg?w=1&h=Infinity', undefined],
  [undefined, undefined],
])('the cover %s has the ratio %s', (iconUrl, ratio) => {
  expect(coverRatio(DisDataModel.of({ iconUrl }))).toBe(ratio)
})

test("only a group's first item counts, and only with a video", async () => {
  const video = (title: string, videoUrl?: string) => ({ title, mediaList: [{ videoUrl }] })
  // The second group yields nothing although its second item has a video, since only the first one
  // is looked at. The last three have no usable item and must not throw.
  const groups = [[video('a', 'v'), video('b', 'v')], [video('c', ''), video('d', 'v')], [{}], [], undefined]
  answer(ok({ list: groups.map((displayDatas) => ({ displayDatas })) }))
  expect((await getVideoDataList(true)).map(({ title }) => title)).toEqual(['a'])
})

test('the series goes on to its end whatever the player asks for, and starts anew', async () => {
  const { world } = await startLocalService()
  const ids = async (isFirst: boolean) => (await getVideoDataList(isFirst)).map(({ contentID }) => contentID)
  const first = await ids(true)
  // Asks without isFirst, between two pages of the list. The full comparison below would show a
  // gap if this moved the series on.
  await new RequestTool().find.getSmallVideo()
  const seen = [...first]
  // An empty page marks the end of the series.
  for (let page = await ids(false); page.length > 0; page = await ids(false)) seen.push(...page)
  expect(seen).toEqual(world.contents.shortVideos.map(({ id }) => id))
  expect(await ids(true)).toEqual(first)
})

test('cards fill the shorter column, and one that is drawn stays in its own', () => {
  const layout = new StaggeredLayout<{ height: number }>()
  const items = [300, 100, 100, 150, 100].map((height) => ({ height }))
  const place = () => layout.place(items, ({ height }) => height)
  const spots = () => place().cells.map(({ column, top }) => `${column}:${top}`)
  // A tie goes to column 0. Column 1 then ends at 100, 200 and 350, so the fifth card finds column
  // 0 shorter, at 300.
  expect(spots()).toEqual(['0:0', '1:0', '1:100', '1:200', '0:300'])
  const { cells } = place()
  layout.measured(cells[2], 100)
  layout.measured(cells[1], 500)
  // The third card was drawn in column 1 and stays there at 500, though column 0 ends at 300. The
  // fourth and fifth were never drawn, so they move over to column 0.
  expect(spots()).toEqual(['0:0', '1:0', '1:500', '0:300', '0:450'])
  expect(place().height).toBe(600)
})

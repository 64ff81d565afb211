/*
 * Checks the anchor lists against a local service. The single test follows one path through it:
 * rank by city and sport, follow the first anchor, read the follow list, then load that anchor's
 * profile. The service keeps state between the steps, so the follow has to be sent before the
 * followed list is read.
 */
import { startLocalService } from '@test/local_service'
import { expect, test } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { sendFeedFollow } from '@/service/follow_req_service'
import { anchorFollow } from '../cards/card_actions'

/**
 * A reply without a list becomes an empty array, so the checks can filter and map it directly.
 */
const itemsOf = async (reply: Promise<Reply>) => (await reply).list(DisDataModel) ?? []

test('each city ranks its own anchors, sport 2 is every sport, a follow reads back, and a profile names the room', async () => {
  const { control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1006' }))
  const { home, user } = new RequestTool()
  const ranked = (cityID: string, sport: number) =>
    itemsOf(home.getMorePopularAnchorList({ cityID, page: 1, sportType: sport }))
  // Distinct and sorted, so the ranking's order doesn't matter: sports 1, 0, 1 give [0, 1].
  const sports = (items: DisDataModel[]) => [...new Set(items.map(({ sportType }) => sportType))].sort()
  const [hangzhou, ningbo] = [await ranked('330100', 2), await ranked('330200', 2)]
  expect(ningbo.filter(({ title }) => hangzhou.some((other) => other.title === title))).toEqual([])
  expect([sports(ningbo), sports(await ranked('', 1))]).toEqual([[0, 1], [1]])

  await sendFeedFollow(anchorFollow(ningbo[0]), true)
  const followed = await itemsOf(home.getMyFollowAnchorList({ page: 1, sportType: 2 }))
  expect(followed.map(({ title, isFlow }) => [title, isFlow])).toEqual([[ningbo[0].title, 1]])

  // Without these a tap on an anchor would not open their room.
  expect(await user.getUserPerson(ningbo[0].user?.id)).toMatchObject({
    canLive: true,
    roomID: expect.any(String),
  })
})

/*
 * Tests following through a running service: the pages of a team's fans, the effects of following
 * a user, and the follows that must be refused. A shared helper starts a fresh service for each
 * test and signs one user in, so follows made in one test don't reach another. The results are
 * read from other endpoints than the one that made the follow, which shows that they agree.
 */
import { expect, test } from 'vitest'
import type { Json } from '../../core/call.ts'
import { startService } from '../../test_client.ts'
import { FavoriteType } from '../../world/follows.ts'

async function signedIn(id: string) {
  const { call, control } = await startService()
  const token = String((await control('signIn', { id })).data.accessToken)
  // The showcase names a team that has fans; its fields are passed on as they are to ask for them.
  const team = (await control<Record<string, Json>>('showcase')).data.teamWithFans
  const ask = <T = Json>(endpoint: string, body: Json) => call<T>(endpoint, body, { token })
  const fans = async (Page: number) => (await ask<{ list: Json[] }>('TeamFans', { ...team, Page })).data.list
  return { ask, control, team, fans }
}

test("a team's fans come in pages, each fan once, and a new one leads", async () => {
  const { ask, team, fans } = await signedIn('1006')
  const pages = await Promise.all([1, 2, 3, 4].map(fans))
  // Fifty fans in pages of twenty make 20, 20 and 10, and a page beyond the end is empty rather
  // than an error.
  expect(pages.map((page) => page.length)).toEqual([20, 20, 10, 0])
  // Names are counted across all pages, so a fan repeated on a second page would make the number
  // smaller than 50.
  expect(new Set(pages.flat().map((fan) => fan.nickName)).size).toBe(50)

  await ask('UserFavoriteCreate', { FavoriteType: FavoriteType.team, FavoriteID: team.teamID })
  expect((await fans(1))[0].id).toBe('1006')
})

test('following a user counts once, shows wherever that user does, and tells them', async () => {
  const { ask, control, fans } = await signedIn('1006')
  const target = { FavoriteType: FavoriteType.user, FavoriteID: '1004' }
  // Finds the followed user among the team's fans, so user 1004 has to be on the first page of
  // that list.
  const row = async () => (await fans(1)).find((fan) => fan.id === '1004')

  await ask('UserFavoriteCreate', target)
  // Repeated on purpose: the sums below must still be 1, and there must be a single notice, since
  // matching an array also compares its length.
  await ask('UserFavoriteCreate', target)
  expect(await row()).toMatchObject({ isFavorite: true, fansSum: 1 })
  expect((await ask('UserPerson', { userID: '1006' })).data.followManSum).toBe(1)
  expect((await control('notices', { id: '1004' })).data).toMatchObject([{ fromUser: { id: '1006' } }])

  await ask('UserFavoriteDelete', target)
  expect(await row()).toMatchObject({ isFavorite: false, fansSum: 0 })
})

// The last row's user exists, so it is the kind 8 that gets it refused.
test.each([
  [FavoriteType.user, '1001', '不能关注自己'],
  [FavoriteType.user, '7', '用户不存在'],
  [8, '1002', '关注类型有误'],
])('a follow of the kind %i and the id %s is refused', async (type, FavoriteID, msg) => {
  const { ask } = await signedIn('1001')
  expect(await ask('UserFavoriteCreate', { FavoriteType: type, FavoriteID })).toMatchObject({
    code: 422,
    msg,
  })
})

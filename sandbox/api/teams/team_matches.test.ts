/*
 * Drives the app's own request classes against a local service, through the life of one friendly:
 * a refused creation, an accepted one, a change and a refused change. The steps build on each
 * other, because the id of the created match is stored in the details that later requests send
 * again.
 */
import { startLocalService } from '@test/local_service'
import { expect, test } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { CreateMatchModel } from '@/models/match/create_match_model'
import { RequestTool } from '@/request/request_tool'

test('a friendly against a typed name can be opened, and only its managers change it', async () => {
  const { world, control } = await startLocalService()
  // The signed-in user is shared state, so every request below acts for whoever signed in last.
  const signIn = async (id: string) => {
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id }))
  }
  const [home, other] = world.teams.seeded.league
  const { match: request } = new RequestTool()
  const details = CreateMatchModel.of({
    sportType: 0,
    rule: 5,
    homeTeamID: home.id,
    homeTeamName: home.name,
    awayTeamName: '隔壁队',
    date: '2030-01-01 08:00',
    title: '约战',
    stadium: '操场',
    homeColor: 17,
    awayColor: 3,
  })
  await signIn('1003')
  expect((await request.createMatch(details)).msg).toBe('你不是该球队的管理员')
  await signIn('1001')
  const created = await request.createMatch(details)
  // Both the code and the status are checked, because the two forms of the app read different
  // ones.
  expect([created.code, created.status]).toEqual([200, 1])
  details.matchID = Number(created.map?.matchID)
  const match = world.matches.require(details.matchID, 0)
  // No awayTeamID was sent, so the service had to make a team from the typed name, with an empty
  // squad.
  expect(match.teams[1]).toMatchObject({ name: '隔壁队', members: [] })

  // Object.assign changes the details themselves, so the last request repeats what was just
  // accepted and only the user differs.
  const change = { awayTeamID: other.id, awayTeamName: other.name, rule: 8, date: '2030-01-02 09:30' }
  const changed = await request.matchInfoUpdate(Object.assign(details, change))
  expect(changed.map).toMatchObject({
    matchID: details.matchID,
    date: '2030-01-02 09:30:00',
    matchRules: 8,
    awayTeamName: other.name,
    competitionName: '约战',
    stadiumName: '操场',
    homeClothesColor: 17,
  })
  await signIn('1004')
  expect((await request.matchInfoUpdate(details)).ok).toBe(false)
})

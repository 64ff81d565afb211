import { startLocalService } from '@test/local_service'
import { afterEach, expect, test } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { RequestTool } from '@/request/request_tool'

afterEach(() => {
  CacheUserTool.user = undefined
})

async function start() {
  const { world, control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  const ask = async (path: string, data = {}) =>
    (await new RequestTool().webview.getData({ method: 'post', path, data }))[0]
  return { world, ask, control }
}

test('a check-in pays once a day, and more after another', async () => {
  const { ask, control } = await start()
  await control('signInRun', { id: '1001', days: 1 })
  await ask('WebCheckIn')
  const { data } = (await ask('WebPoints')) as { data: string[][] }
  expect(data.map(([, points]) => points)).toEqual(['+10 积分', '+5 积分'])
  expect(await ask('WebCheckIn')).toMatchObject({ msg: '今天已经签到过了' })
  expect(await ask('WebAccount')).toMatchObject({ data: { tickets: 605, hasCheckedIn: true } })
})

test('only its manager adds a player to a team and enters him', async () => {
  const { world, ask } = await start()
  const {
    id: competitionID,
    sportType,
    teams,
  } = world.competitions.all.filter((competition) =>
    competition.teams.some(({ managerId }) => managerId === '1001'),
  )[0]
  const [own, other] = [true, false].map((is) => teams.find(({ managerId }) => (managerId === '1001') === is))
  const player = { sportType, name: '新人', shirtNo: '199' }
  expect(await ask('WebAddPlayer', { ...player, teamId: other?.id })).toMatchObject({ code: 422 })
  await ask('WebAddPlayer', { ...player, teamId: own?.id })

  const entry = { competitionID, sportType, teamId: own?.id }
  await ask('WebSaveRoster', { ...entry, playerIds: [own?.members.at(-1)?.player.id] })
  const { data } = (await ask('WebRoster', entry)) as { data: { isEntered: boolean }[] }
  expect(data.filter(({ isEntered }) => isEntered)).toMatchObject([{ name: '新人' }])
})

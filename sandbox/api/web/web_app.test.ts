/*
 * Drives the web app's endpoints through the client's own RequestTool against a local service,
 * then checks the replies and the world behind them. start must run first in each test: it signs a
 * user in, stores him in CacheUserTool for the requests to use, and hands back the live world.
 * That user and the preferences are shared state, so they are reset after use.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, expect, onTestFinished, test } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { preferences } from '@/platform/preferences'
import { RequestTool } from '@/request/request_tool'
import { clipOrdersOf } from '../../world/clip_orders.ts'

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
  // The prepared day earned 5 points and today's check-in 10, listed newest first.
  expect(data.map(([, points]) => points)).toEqual(['+10 积分', '+5 积分'])
  expect(await ask('WebCheckIn')).toMatchObject({ msg: '今天已经签到过了' })
  expect(await ask('WebAccount')).toMatchObject({ data: { tickets: 605, hasCheckedIn: true } })
})

test("in teenager mode the web app's pages sell nothing", async () => {
  const { world, ask } = await start()
  const [user] = world.users.named
  const [order] = clipOrdersOf(world).of(user)
  // Membership, balance and order state are recorded before the attempts, so the last line can
  // prove that the refusals changed nothing.
  const before = [user.vipId, world.wallet.balance(user), order.state]
  preferences.setJson('TeenagerModeIsOpen', true)
  // Registered before the assertions, so the mode is switched off again even when one of them
  // fails.
  onTestFinished(() => void preferences.setJson('TeenagerModeIsOpen', false))
  const { deviceId: DeviceId, startTime: StartTime, endTime: EndTime } = order
  for (const reply of [
    await ask('WebBuyMembership', { id: '10001' }),
    await ask('StadiumVideoOrderCreate', { DeviceId, StartTime, EndTime }),
  ])
    expect(reply).toMatchObject({ code: 422, msg: '青少年模式下无法购买' })
  expect([user.vipId, world.wallet.balance(user), order.state]).toEqual(before)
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
  // Picks from one competition a team that user 1001 manages, then one that he doesn't.
  const [own, other] = [true, false].map((is) => teams.find(({ managerId }) => (managerId === '1001') === is))
  const player = { sportType, name: '新人', shirtNo: '199' }
  expect(await ask('WebAddPlayer', { ...player, teamId: other?.id })).toMatchObject({ code: 422 })
  await ask('WebAddPlayer', { ...player, teamId: own?.id })

  const entry = { competitionID, sportType, teamId: own?.id }
  // own is the world's live team, so its last member is the player just added. This relies on new
  // players being appended.
  await ask('WebSaveRoster', { ...entry, playerIds: [own?.members.at(-1)?.player.id] })
  const { data } = (await ask('WebRoster', entry)) as { data: { isEntered: boolean }[] }
  expect(data.filter(({ isEntered }) => isEntered)).toMatchObject([{ name: '新人' }])
})

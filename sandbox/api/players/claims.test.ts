import { expect, test } from 'vitest'
import { startService } from '../../test_client.ts'

interface Lists {
  list: { playerId: number; competitionID: number; validateSataus: number }[]
  listOther: { playerId: number }[]
  listBind: { playerId: number }[]
}

test('an approved claim binds the record to the user, and to others it is taken', async () => {
  const { call, control, world } = await startService()
  const [claimant, other] = ['1003', '1005'].map((id) => ({ token: world.users.signIn(id).accessToken }))
  const listsOf = async (user: { token: string }) =>
    (await call<Lists>('UserReqClaimPlayers', { SportType: 0 }, user)).data
  const waiting = (await listsOf(claimant)).list.find(({ validateSataus }) => validateSataus === 1)
  const { playerId, competitionID: competitionId } = waiting ?? expect.fail()
  const isIn = (rows: { playerId: number }[]) => rows.some((row) => row.playerId === playerId)

  await control('decideClaim', { userId: '1003', playerId, competitionId })
  expect(isIn((await listsOf(claimant)).listBind)).toBe(true)
  expect(isIn((await listsOf(other)).listOther)).toBe(true)
})

/*
 * Tests the court endpoints through a running service, from signing in to reading back what was
 * stored. One test follows a court from its creation by one user to its deletion, with a second
 * user trying each change first. The other buys the same clip repeatedly and compares orders and
 * tickets after each step. Each test starts its own service, but the steps inside a test build on
 * one another and can't be reordered.
 */
import { expect, test } from 'vitest'
import { startService } from '../../test_client.ts'

const PLACE = { city: '杭州', district: '西湖区', address_detail: '1 号', phones: '1', name: '新球场' }
const FIELD = { name: '1号场', price: 0, fieldScale: 12, sportType: 0 }

test('only its owner changes or deletes a court, and a field keeps its id when its size changes', async () => {
  const { call, control } = await startService()
  const { accessToken: token } = (await control<{ accessToken: string }>('signIn', { id: '1001' })).data
  const { accessToken: other } = (await control<{ accessToken: string }>('signIn', { id: '1002' })).data
  expect((await call('SportStadiumAdd', { ...PLACE, fields: [FIELD] }, { token })).code).toBe(200)
  const [{ stadiumID }] = (
    await call<{ list: { stadiumID: number }[] }>('MyManageStadiumList', {}, { token })
  ).data.list
  const info = () =>
    call<Record<'fbFields', { fieldScale: number; fields: { fieldID: number }[] }[]>>('StadiumInfo', {
      stadium_id: stadiumID,
    })
  const [{ fields }] = (await info()).data.fbFields
  // Only the size differs, from 12 to 11. The fieldID is sent along because that is how the
  // service recognises the field; without it a new one would be added.
  const changed = {
    ...PLACE,
    stadium_id: stadiumID,
    fields: [{ ...FIELD, fieldScale: 11, fieldID: fields[0].fieldID }],
  }
  // The stranger goes first, while the court still has its old size, so the owner's success can't
  // hide a change that should have been refused.
  expect((await call('SportStadiumUpdate', changed, { token: other })).code).not.toBe(200)
  expect((await call('SportStadiumUpdate', changed, { token })).code).toBe(200)
  expect((await info()).data.fbFields).toMatchObject([
    { fieldScale: 11, fields: [{ fieldID: fields[0].fieldID }] },
  ])
  // This has to come before the owner's deletion: afterwards the court would be gone for everyone,
  // and a refusal would say nothing about ownership.
  expect((await call('StadiumRemove', { stadiumId: String(stadiumID) }, { token: other })).code).not.toBe(200)
  expect((await call('StadiumRemove', { stadiumId: String(stadiumID) }, { token })).code).toBe(200)
  expect((await info()).msg).toBe('场馆不存在')
})

test('a clip is charged once, an unpaid order is paid in its place, and a failure pays back', async () => {
  const { call, control, world } = await startService()
  const { accessToken: token } = (await control<{ accessToken: string }>('signIn', { id: '1001' })).data
  type Order = { status: number; videoStatus: number; deviceId: string; startTime: string; endTime: string }
  const orders = async () => (await call<Order[]>('GetStadiumVideoOrder', { Page: 1 }, { token })).data
  // The balance is read from the world itself, so the first named user must be the one who signed
  // in as 1001.
  const balance = () => world.wallet.balance(world.users.named[0])
  const before = await orders()
  const [{ deviceId: DeviceId, startTime: StartTime, endTime: EndTime }] = before
  const clip = { DeviceId, StartTime, EndTime }
  const tickets = balance()
  expect((await call('StadiumVideoOrderCreate', clip, { token })).code).toBe(200)
  // Six tickets is the price of a clip longer than two minutes and no longer than three.
  expect(balance()).toBe(tickets - 6)
  // The number of orders is unchanged and the first now has status 1, so the existing order was
  // paid and no second one added.
  expect([(await orders()).length, (await orders())[0].status]).toEqual([before.length, 1])
  await control('failNextClip')
  expect((await call('StadiumVideoOrderCreate', clip, { token })).code).toBe(200)
  // The request itself still succeeds; the failure shows only in the order's videoStatus.
  expect((await orders())[0].videoStatus).toBe(4)
  // Still six below the start: the second purchase left no charge behind.
  expect(balance()).toBe(tickets - 6)
  const { accessToken: poor } = (await control<{ accessToken: string }>('signIn', { id: '1004' })).data
  expect((await call('StadiumVideoOrderCreate', clip, { token: poor })).msg).toBe('余额不足')
})

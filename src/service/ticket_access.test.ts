/*
 * Runs TicketAccess against a local service and checks what it answers for a match: `open`, `sold`
 * or `over`. `start` signs in user 1001 and hands out the world behind the service, so that a test
 * can change what has been bought there without the client noticing. `get` answers at once with
 * what is known and asks in the background, so its results are polled with `waitFor`; `ask` and
 * `askToBuy` are awaited. Spies on the request prototypes replace single answers and leave the
 * rest to the service.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { OwnThingEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestFind } from '@/request/request_find'
import { RequestMatchDetails } from '@/request/request_match_details'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { type Product, Access as ProductType, ticketsOf } from '../../sandbox/world/tickets.ts'
import { type Access, TicketAccess } from './ticket_access'

// The spies sit on prototypes, which every `new RequestTool()` shares, so one left in place would
// answer for the next test too.
afterEach(() => {
  Provider.reset()
  vi.restoreAllMocks()
})

async function start() {
  const { world, control } = await startLocalService()
  const signIn = async (id: string) => {
    Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn', { id }))
  }
  await signIn('1001')
  const idsOf = ({ id: matchID, sportType }: { id: number; sportType: number }) => ({ matchID, sportType })
  // Grants in the world only, and to 1001 whoever is signed in. TicketAccess goes on answering
  // `sold` until something makes it ask again.
  const buy = (subject: Product['subject'], access: number) =>
    ticketsOf(world).grant(world.users.require('1001'), { subject, access })
  return { world, signIn, idsOf, buy, access: Provider.of(TicketAccess) }
}

test('a package opens the other matches too for whoever reads them, and the next user has to buy them', async () => {
  const { world, signIn, idsOf, buy, access } = await start()
  const { paid } = world.showcase
  const matches = world.matches.all.filter(({ competition }) => competition === paid.competition).slice(-3)
  const read = () => matches.map((match) => access.get(idsOf(match), true))
  await vi.waitFor(() => expect(read()).toEqual(['sold', 'sold', 'sold']))
  buy(paid.competition, ProductType.live)
  // A `sold` answer counts as fresh for 60 seconds, far longer than `waitFor` polls. The event
  // ages all entries at once, so that the next read asks about each of the three matches.
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' }))
  await vi.waitFor(() => expect(read()).toEqual(['open', 'open', 'open']))
  // An `open` entry never goes stale in `get`, however old it is. The matches are sold again only
  // because a change of identity empties what is known.
  await signIn('1002')
  await vi.waitFor(() => expect(read()).toEqual(['sold', 'sold', 'sold']))
})

test('marks that are drawn without a network ask when it is back, and tell nobody that it was away', async () => {
  const { world, idsOf, access } = await start()
  const match = idsOf(world.showcase.paid)
  // The network state is static and outlives the test, so it is put back even when an expectation
  // fails.
  onTestFinished(() => (NetStateTool.currentState = undefined))
  NetStateTool.currentState = 'none'
  const asked = vi.spyOn(RequestMatchDetails.prototype, 'verifyTheMatchVideoPurchase')
  // Plays the mark on a screen, which reads again whenever it is told of a change. This doesn't
  // loop: asking stores a fresh entry before the answer arrives, so the read after the answer asks
  // nothing.
  access.addListener(() => access.get(match, false))
  expect([access.get(match, false), asked.mock.calls]).toEqual([undefined, []])
  NetStateTool.currentState = 'wifi'
  await vi.waitFor(() => expect(access.get(match, false)).toBe('sold'))
})

test('of two questions the later counts, however late the first is answered', async () => {
  const { world, idsOf, buy, access } = await start()
  const match = idsOf(world.showcase.paid)
  let answer = (_: boolean) => {}
  const first = new Promise<boolean>((resolve) => (answer = resolve))
  // Holds back the first answer only; the second question goes through to the service.
  vi.spyOn(RequestMatchDetails.prototype, 'verifyTheMatchLivePurchase').mockReturnValueOnce(first)
  const asking = access.ask(match, true)
  // The price is asked before the purchase, so the held answer is not taken up at once. Without
  // this wait the second question could get it.
  await vi.waitFor(() => expect(RequestMatchDetails.prototype.verifyTheMatchLivePurchase).toHaveBeenCalled())
  buy(world.showcase.paid, ProductType.live)
  expect(await access.ask(match, true)).toBe('open')
  answer(false)
  // Lets the late `false` pass through completely. It makes `sold` of the first question, but its
  // entry has been replaced by then, so the stored `open` stays.
  await asking
  expect(access.get(match, true)).toBe('open')
})

// Without a room, an empty list of streams means `over` only once the match has begun, hence 2020
// against 2099. With a room the list isn't looked at: the last row has no streams and is still
// `sold`, because the room is on the air.
test.each<[string, Access, { streams?: object[]; room?: object; date?: string }]>([
  ['a match without a stream', 'over', { streams: [], date: '2020-01-01 20:00:00' }],
  ['a match that has yet to begin', 'sold', { streams: [], date: '2099-01-01 20:00:00' }],
  ['a room that is off the air while another goes on', 'over', { room: { isOnline: false } }],
  ['a room that the match does not list', 'sold', { streams: [], room: { isOnline: true } }],
])('%s is %s before a charge', async (_, expected, { streams, room, date }) => {
  const { world, idsOf, access } = await start()
  if (streams) vi.spyOn(RequestMatchDetails.prototype, 'getMatchLiveSources').mockResolvedValue(streams as [])
  if (room)
    vi.spyOn(RequestFind.prototype, 'liveRoomDetails').mockResolvedValue(LiRoomDetailDataModel.fromJson(room))
  const match = { ...idsOf(world.showcase.paid), date }
  expect(await access.askToBuy(match, true, room && 'room')).toBe(expected)
})

test('without an answer nothing is sold, and a stream that is over only to be watched by its buyers', async () => {
  const { world, idsOf, buy, access } = await start()
  const match = idsOf(world.showcase.paid)
  const streams = vi.spyOn(RequestMatchDetails.prototype, 'getMatchLiveSources')
  // The purchase and the price are answered here and only the stream is unknown, which is enough
  // to refuse a charge.
  streams.mockRejectedValueOnce(new Error('lost'))
  await expect(access.askToBuy(match, true)).rejects.toThrow()
  expect(await access.askToBuy(match, true)).toBe('sold')
  streams.mockResolvedValueOnce([])
  expect(await access.askToBuy(match, true)).toBe('over')
  buy(world.showcase.paid, ProductType.live)
  // The same lost answer as at first, but a purchase is decided before the stream is looked at, so
  // the buyer gets in.
  streams.mockRejectedValueOnce(new Error('lost'))
  expect(await access.askToBuy(match, true)).toBe('open')
})

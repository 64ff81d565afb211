/*
 * Runs TextLiveLines against a local service and a socket host, and compares the order numbers it
 * shows with those of the match's own game. The start function sets up the match and hands each
 * test the means to score, open views and count the group's members. Tests wait on conditions
 * rather than on fixed delays, because loads and pushes arrive in their own time.
 */
import { startLocalService } from '@test/local_service'
import { reconnect, startSocketHost } from '@test/socket_host'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { Provider } from '@/platform/notifier'
import { MatTxtLiModel } from '@/provider/mat_txt_li_model'
import { RequestMatchDetails } from '@/request/request_match_details'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { TextLiveLines } from './text_live_lines'

const until = (condition: () => unknown) => vi.waitUntil(condition)
/**
 * Taken before a test puts a spy on the prototype, so that a mocked request can still call the
 * real one.
 */
const realRequest = RequestMatchDetails.prototype.matchDetailTextLive
const sorts = (view: TextLiveLines) => view.lines.map((line) => line.sort)

beforeEach(() => Provider.reset())

async function start(goals: number, { isConnected = true } = {}) {
  const { world } = await startLocalService()
  world.live.pause()
  if (isConnected) await startSocketHost()
  const match = world.startMatch(0)
  const score = (times = 1) => {
    for (let n = 0; n < times; n++) world.live.score(match, 0)
  }
  world.live.advance(match, 1)
  score(goals)
  const members = () => world.hub.memberCount('FBMatchTextLive', match.id)
  const open = () => {
    const view = new TextLiveLines({ match: MatDetailModel.of({ matchID: match.id, sportType: 0 }) }).mount()
    onTestFinished(() => view.unmount())
    return view
  }
  // Reversed because the view lists its newest line first.
  const played = () =>
    match.game
      .lines()
      .map(({ event }) => event.sort)
      .reverse()
  // Comparing the whole list catches a doubled line or a wrong order as well as a missing one.
  const showsAll = (view: TextLiveLines) =>
    expect.poll(() => sorts(view), { timeout: 5000 }).toEqual(played())
  return { world, match, score, members, open, played, showsAll }
}

// The first test, since only a fresh start has no connection before this one.
test('lines from between the load and the first connection are read once it is there', async () => {
  const { score, open, showsAll } = await start(1, { isConnected: false })
  const view = open()
  await until(() => view.lines.length > 0)
  score()
  await startSocketHost()
  await showsAll(view)
})

test('every view of a match gets its lines, and only the last to close leaves the group', async () => {
  const { score, members, open, showsAll } = await start(1)
  const [one, other] = [open(), open()]
  await until(members)
  score()
  await Promise.all([showsAll(one), showsAll(other)])
  one.unmount()
  // The group must outlive the first view's closing, or this line would never reach the other.
  score()
  await showsAll(other)
  other.unmount()
  await until(() => members() === 0)
})

test.each(['before', 'after'])('a line pushed %s the server answers a load is shown once', async (when) => {
  const { score, members, open, showsAll } = await start(1)
  const push = async () => {
    await until(members)
    score()
    // Waits until the registry has taken the push, so the order of push and reply is certain when
    // the request goes on.
    await until(() => Provider.of(MatTxtLiModel).getVersion() !== version)
  }
  const version = Provider.of(MatTxtLiModel).getVersion()
  vi.spyOn(RequestMatchDetails.prototype, 'matchDetailTextLive').mockImplementationOnce(async function (
    this: RequestMatchDetails,
    ...args
  ) {
    // Pushed before, the line can be in the reply too and must not be doubled. Pushed after, it is
    // missing from the reply and must be kept from the push.
    if (when === 'before') await push()
    const reply = await realRequest.apply(this, args)
    if (when === 'after') await push()
    return reply
  })
  const view = open()
  await until(() => view.list.phase === 'ready')
  await showsAll(view)
})

test('after a failed load the next push brings all the lines', async () => {
  const { score, members, open, showsAll } = await start(1)
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.spyOn(RequestMatchDetails.prototype, 'matchDetailTextLive').mockRejectedValueOnce(new Error('down'))
  const view = open()
  // Both are needed: the push has to reach a joined view whose list has already failed, since that
  // is what makes it reload.
  await until(() => view.list.phase === 'failed' && members())
  score()
  await showsAll(view)
})

test('pages back to the kick-off, and fetches more than a page missed while the socket was down', async () => {
  const { world, score, open, members, played, showsAll } = await start(25)
  const view = open()
  await until(() => view.lines.length === 20 && members())
  await view.list.loadMore()
  expect(sorts(view)).toEqual(played())

  world.hub.dropAll()
  // Scoring must wait for the connection to be gone, or the lines could still be pushed.
  await until(() => !NativeSocketTool.isRegistered)
  // With 20 lines to a page, 23 goals make the catch-up read more than one page.
  score(23)
  await reconnect()
  await showsAll(view)
})

test('a refresh without lines keeps the old ones; a push without a line wipes them', async () => {
  const { match, open, played, showsAll } = await start(2)
  const view = open()
  await showsAll(view)
  vi.spyOn(RequestMatchDetails.prototype, 'matchDetailTextLive').mockResolvedValueOnce([])
  await view.list.refresh()
  // An empty reply to a list that has a value returns the present lines, so nothing is lost.
  expect(sorts(view)).toEqual(played())
  Provider.of(MatTxtLiModel).update(match.id, undefined)
  expect(view.list.phase).toBe('empty')
})

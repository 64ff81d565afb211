/*
 * Checks what the request base does around a reply: which events tell others to load again, and
 * when a page may ask for its password. Replies are queued in call order, and fake screens supply
 * the route stack.
 */
import { fakeScreens } from '@test/fake_screens'
import { answer } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { OwnThingEBModel } from '@/common/events'
import { rootNavigator } from '@/platform/navigator'
import { UnsureError } from '@/platform/readable_error'
import { G } from '@/utils/g'
import { RequestTool } from './request_tool'

function hearChanges() {
  const changes: OwnThingEBModel[] = []
  // `on` hands back its unsubscriber, which runs at the test's end, so no listener hears a later
  // test. The returned array keeps growing while the test runs.
  onTestFinished(G.eventBus.on(OwnThingEBModel, (change) => changes.push(change)))
  return changes
}

test('what may have been changed, or is not as the user saw it, loads again, but does not count as deleted', async () => {
  vi.spyOn(G, 'launchLogin').mockResolvedValue(undefined)
  // Four outcomes give three events: 200 reports a deletion, 422 and the lost call report a change
  // without one, and 400, the session's end, reports nothing.
  answer({ code: 200 }, { code: 422 }, { code: 400 }, new Error('lost'))
  const changes = hearChanges()
  const { team } = new RequestTool()
  const remove = () => team.teamMatchDelete({ matchID: 7, sportType: 0 })
  for (let time = 0; time < 3; time++) await remove()
  await expect(remove()).rejects.toBeInstanceOf(UnsureError)
  expect(changes).toMatchObject([
    { kind: 'match', id: '7', isDeleted: true },
    { kind: 'match', id: '7', isDeleted: false },
    { kind: 'match', id: '7', isDeleted: false },
  ])
})

test.each<[string, (tool: RequestTool) => Promise<unknown>]>([
  ['match', ({ matchDetails }) => matchDetails.matchInfo({ matchID: 7, sportType: 0 })],
  ['team', ({ team }) => team.getTeamDetail({ teamID: 7, sportType: 0, competitionID: 1, seasonID: 1 })],
  ['competition', ({ competition }) => competition.getCompetitionDetail({ competitionID: 7, sportType: 0 })],
])(
  'what names a %s loads again when its page no longer gets it, but not each time that it asks',
  async (kind, ask) => {
    answer({ code: 422 }, { code: 422 }, new Error('lost'), { code: 422 }, { code: 200 }, { code: 422 })
    const changes = hearChanges()
    const heard: number[] = []
    for (let time = 0; time < 6; time++) {
      // A new tool each time shows that the memory of missing things outlives the instance. The
      // lost call's error is swallowed, as only the events count here.
      await ask(new RequestTool()).catch(() => {})
      heard.push(changes.length)
    }
    // The first 422 fires. The repeats stay silent, and the lost call between them leaves the
    // memory as it was. The 200 clears it, so the last 422 fires again.
    expect(heard).toEqual([1, 1, 1, 1, 1, 2])
    expect(changes[0]).toMatchObject({ kind, id: '7' })
  },
)

test('a password demand for a page that has closed asks nothing', async () => {
  const screens = fakeScreens('/index', '/about', '/matchDetails')
  answer({ code: 403 })
  // Not awaited, so the page is still on top when the call is made and can be closed before the
  // reply is handled.
  const match = new RequestTool().matchDetails.matchInfo({ matchID: 1, sportType: 0 })
  G.pop()
  expect(await match).toBeUndefined()
  expect(screens.names()).toEqual(['/index', '/about'])
})

test('a page asks for its password once it is in view again', async () => {
  fakeScreens('/index', '/matchDetails')
  const page = rootNavigator.top
  const ask = vi.spyOn(G, 'showPwdDialog').mockResolvedValue(undefined)
  answer({ code: 403 })
  const match = new RequestTool().matchDetails.matchInfo({ matchID: 1, sportType: 0 })
  void G.openRoute('/about')
  // Gives the 403 time to arrive. Without this wait, the check below would pass merely because
  // nothing had happened yet.
  await new Promise((resolve) => setTimeout(resolve))
  expect(ask).not.toHaveBeenCalled()
  G.pop()
  // The mocked dialog answers undefined, as if the user had left it, which ends the password loop
  // after one question.
  await match
  expect(ask).toHaveBeenCalledExactlyOnceWith(page)
})

/*
 * Checks which pages are open after a restart and with what arguments. Each case writes its pages
 * as JSON, lowest first, as `reopenPages` reads them, then looks at the names and the top argument
 * on the fake screens. The last test guards the argument classes themselves.
 */
import { fakeScreens } from '@test/fake_screens'
import { expect, test, vi } from 'vitest'
import { TeamCompItem } from '@/models/competition/comp_item'
import { DisDataModel } from '@/models/content/dis_data_model'
import { FloatPlayModel } from '@/models/live/float_play_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { rootNavigator } from '@/platform/navigator'
import * as Comp from './entity/competition_routers'
import * as Court from './entity/court_routers'
import * as Match from './entity/match_routers'
import * as Page from './entity/page_routers'
import * as Picker from './entity/picker_routers'
import * as Team from './entity/team_routers'
import { reopenPages } from './kept_pages'

const MATCH = MatInfoDataModel.fromJson({ matchID: 5 })
const TEAM = Team.TeamDetailsPageRouter.of({ teamID: 3, competitions: [TeamCompItem.fromJson({})] })
const VIDEO = DisDataModel.fromJson({ contentId: 'c' })
const floatModel = FloatPlayModel.of({ roomID: '7' })

/** What is open after the new start. */
function restart(...kept: unknown[][]) {
  // `reopenPages` pushes the top page from a timer, so the clock is faked first, the shell is
  // pushed next, and only then do the timers run. Otherwise the page would not lie over the shell.
  vi.useFakeTimers()
  const screens = fakeScreens()
  // JSON writes undefined in an array as null, so a page kept without an argument also tests that
  // null is read back as undefined.
  const shell = reopenPages(JSON.stringify(kept))
  if (shell) void rootNavigator.push(shell)
  vi.runAllTimers()
  return screens
}

test.each([
  ['/about', undefined, undefined],
  ['/circle', '9', '9'],
  ['/teamDetailsV2', TEAM, { ...TEAM }],
  ['/liveRoomMatchDetailMain', Match.MatDetailsPageRouter.of({ matchInfo: MATCH }), { matchInfo: MATCH }],
  ['/liveRoomMatchDetailMain', Match.LiRoomDetailPageRouter.of({ roomID: '7', floatModel }), { roomID: '7' }],
])('%s opens again as it was, over the shell and in place of what can not', (name, args, found) => {
  // None of these three can open: the first two hold a record under no known field name, which
  // throws, and the last has null for a name. The search from the top passes them and stops at the
  // page under test, so '/teamVideo' below it stays closed.
  const records = [['/shortVideo', [VIDEO]], ['/collectRelay', { item: VIDEO }], [undefined]]
  const screens = restart(['/find'], ['/teamVideo', TEAM], [name, args], ...records)
  expect(screens.names()).toEqual(['/find', name])
  expect(screens.topArguments()).toEqual(found)
})

test('a form opens again over the shell; over another page it may be there to answer that', () => {
  expect(restart(['/find'], ['/searchIndex']).names()).toEqual(['/find', '/searchIndex'])
  // Positions count from the page above the shell: '/followMore' is 0 and the form is 1, so the
  // form is passed over. In the line before, the form itself is 0 and opens.
  expect(restart(['/find'], ['/followMore'], ['/homeLocationView']).names()).toEqual(['/find', '/followMore'])
})

test('a page that an earlier release kept opens with its ids', () => {
  expect(reopenPages('[["/liveRoomDetail",{"roomId":"7"}]]')?.arguments).toMatchObject({ roomID: '7' })
})

test('arguments have no methods, which would be gone when their page opens again', () => {
  const classes = Object.entries({ ...Comp, ...Court, ...Match, ...Page, ...Picker, ...Team })
  // Arrow functions among the exports have no prototype, hence the empty default. Static methods
  // sit on the class and not on its prototype, so they are allowed.
  const methods = classes.flatMap(([name, { prototype = {} }]) =>
    Object.getOwnPropertyNames(prototype).map((member) => `${name}.${member}`),
  )
  expect(methods.filter((name) => !name.endsWith('.constructor'))).toEqual([])
})

/*
 * Tests the states behind the team pages: the schedule, the statistics and the home page. Some
 * tests run against a local service with a seeded world, started by `serviceAs`; others line up
 * fixed replies with `answer`. Either way a state is mounted, `ready` waits for its first load,
 * and the test then acts and compares. Effects that arrive by themselves, such as those of an
 * event, have no promise to await and are polled for.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { TeamCompItem } from '@/models/competition/comp_item'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchMovedEventModel } from '@/models/match/match_moved_event_model'
import { FbTeamStatsModel } from '@/models/team/team_stat_data'
import { TeamStatModel } from '@/models/team/team_stat_model'
import { toastOverlay } from '@/platform/overlay'
import { RequestTool } from '@/request/request_tool'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { waitingApplications } from '../../../sandbox/world/team_joins.ts'
import { TeamDetailsState } from './home/team_details_state'
import { dayTitle, scheduleRows } from './schedule/schedule_days'
import { TeamMatchList } from './schedule/team_match_list'
import { basketballCells, footballCells } from './statistics/stat_groups'
import { TeamDataState } from './statistics/team_data_state'

// The signed-in user is shared by the whole program, so one left over from the last test would
// change who is looking.
beforeEach(() => {
  CacheUserTool.user = undefined
})

/**
 * Ends on whatever phase follows loading, failure and offline included, so it does not prove that
 * a load succeeded.
 */
const ready = (list: { phase: string }) => vi.waitUntil(() => list.phase !== 'loading')

/**
 * Without an ID nobody is signed in. The service has to start first, as the sign-in goes through
 * its own `control`.
 */
async function serviceAs(id?: string) {
  const service = await startLocalService()
  if (id) CacheUserTool.user = UserDataModel.fromJson(await service.control('signIn', { id }))
  return { ...service, teams: service.world.teams.seeded }
}

describe('schedule', () => {
  test('pages both ways in the order of the dates, and shows no match twice', async () => {
    const { world, teams } = await serviceAs()
    const { id: teamID, sportType } = teams.league[0]
    const args = TeamDetailsPageRouter.of({ teamID, sportType })
    const list = new TeamMatchList({ args, withinCompetition: true }).mount()
    await ready(list)
    // Six rounds each way have to reach both ends, because the result is compared with all matches
    // of the team.
    for (let pages = 0; pages < 6; pages++) {
      await list.loadEarlier()
      await list.loadLater()
    }
    const all = world.matches.all.filter(({ teams: sides }) => sides.includes(teams.league[0]))
    // With only a handful of matches the paging would hardly be put to use.
    expect(all.length).toBeGreaterThan(10)
    // `filter` has made a new array, so sorting it in place leaves the world's own order alone.
    const expected = all.sort((a, b) => a.kickOff - b.kickOff).map(({ id }) => id)
    expect(list.matches.map(({ matchID }) => matchID)).toEqual(expected)
    // The footer is set to loading by hand; one more load past the end must then settle it.
    list.controller.beginLoading()
    await list.loadLater()
    expect(list.controller.footerStatus).toBe('noMore')
  })

  test('a match that is moved takes its new place', async () => {
    // The day has to be a single digit, as the text already holds the 0 before it.
    const matchOn = (matchID: number, day: number) => ({ matchID, date: `2026-05-0${day} 20:00:00` })
    const moved = MatInfoDataModel.of(matchOn(7, 3))
    // In the first reply match 7 is on day 1, before match 8; in the second it is on day 3, after
    // it.
    answer(ok([matchOn(7, 1), matchOn(8, 2)]), ok([matchOn(8, 2), matchOn(7, 3)]), ok([]))
    const args = TeamDetailsPageRouter.of({ teamID: 1, sportType: 0 })
    const list = new TeamMatchList({ args, withinCompetition: true, goesOn: true }).mount()
    await ready(list)
    // Match 9 is not in the list, and its event must not bring it in. Only then does match 7
    // report its move.
    for (const match of [MatInfoDataModel.of(matchOn(9, 3)), moved]) {
      G.eventBus.fire(MatchMovedEventModel.of({ match }))
    }
    await vi.waitFor(() => expect(list.matches).toMatchObject([matchOn(8, 2), matchOn(7, 3)]))
  })

  test('a reload that brings nothing, or fails, leaves the matches in sight', async () => {
    // One reply for each load in turn: the first brings match 7, the second is empty, the third
    // fails.
    answer(ok([{ matchID: 7 }]), ok([]), { code: 500 })
    const args = TeamDetailsPageRouter.of({ teamID: 1, sportType: 0 })
    const list = new TeamMatchList({ args, withinCompetition: true }).mount()
    await ready(list)
    for (const _ of ['nothing', 'failure']) {
      await list.refresh()
      expect(list.matches.map(({ matchID }) => matchID)).toEqual([7])
    }
  })

  test('a reload that nobody asked for goes as far as was read, and takes what is gone out', async () => {
    const { world, teams } = await serviceAs()
    const { id: teamID, sportType } = teams.league[0]
    const args = TeamDetailsPageRouter.of({ teamID, sportType })
    const list = new TeamMatchList({ args, withinCompetition: true }).mount()
    await ready(list)
    // Reading on in both directions first makes the list longer than its first load, so a reload
    // of that part alone would lose matches.
    for (let pages = 0; pages < 2; pages++) {
      await list.loadEarlier()
      await list.loadLater()
    }
    // A function, because the list changes between the two readings.
    const ids = () => list.matches.map(({ matchID }) => matchID)
    const [gone, ...others] = ids()
    // `expect.fail` throws, so from here on `match` is certain to exist.
    const match = world.matches.all.find(({ id }) => id === gone) ?? expect.fail()
    world.matches.remove(match)
    await list.refreshQuietly()
    // Equality checks both sides: the removed match has gone, and the others are still there in
    // their old order.
    expect(ids()).toEqual(others)
  })

  test('without a network it says so, asks nothing, and loads once there is one', async () => {
    // The lists of other tests ask again, too.
    const sent = answer(...Array.from({ length: 9 }, () => ok([{ matchID: 7 }])))
    // Set before the list is made, so that already its first load finds no network.
    NetStateTool.currentState = 'none'
    const args = TeamDetailsPageRouter.of({ teamID: 1, sportType: 0 })
    const list = new TeamMatchList({ args, withinCompetition: false }).mount()
    await ready(list)
    // `sent` is still empty, which shows that no request went out.
    expect([list.phase, toastOverlay.value?.message, sent]).toEqual(['offline', '没有网络', []])
    // The change of network alone has to start the load; the test itself asks for nothing.
    NetStateTool.currentState = 'wifi'
    await vi.waitUntil(() => list.phase === 'ready')
  })

  test('days are named, and a match without a date stands alone', () => {
    // Months count from 0, so this is 1 January 2027 at 08:00. The second date lies 31 hours back
    // and is still yesterday: calendar days count, not spans of 24 hours, even across the turn of
    // the year.
    const now = new Date(2027, 0, 1, 8)
    const titles = ['2027-01-01 20:00:00', '2026-12-31 01:00:00', '2026-12-30 01:00:00', undefined]
    expect(titles.map((date) => dayTitle(date, now))).toEqual([
      '今天 星期五',
      '昨天 星期四',
      '2026-12-30 星期三',
      '',
    ])
    // The first two share a day and so one heading. The two without a date get an empty heading
    // each instead of being grouped.
    const dates = ['2020-05-06 10:00:00', '2020-05-06 12:00:00', undefined, undefined]
    const matches = dates.map((date, matchID) => MatInfoDataModel.of({ matchID, date }))
    const rows = scheduleRows(matches).map(({ match, day }) => (match ? match.matchID : `[${day}]`))
    expect(rows).toEqual(['[2020-05-06 星期三]', 0, 1, '[]', 2, '[]', 3])
  })

  test("only a manager deletes a match, and none of a competition's", async () => {
    const { world, control } = await serviceAs('1006')
    const managed = world.matches.all.filter(({ teams }) => teams.some((team) => team.managerId === '1004'))
    // A friendly is marked with true, while a competition's match has no mark at all, hence the
    // search for undefined.
    const [friendly, official] = [true, undefined].map((is) => managed.find((match) => match.friendly === is))
    // A missing argument means the friendly. Were no official match found, the manager's first
    // call would delete the friendly and answer 200, so the test would fail rather than pass
    // unnoticed.
    const remove = async (match = friendly) =>
      (await new RequestTool().team.teamMatchDelete({ matchID: match?.id, sportType: match?.sportType })).code
    expect(await remove()).toBe(422)
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1004' }))
    // The calls run from left to right: even the manager is refused the official match, and then
    // may delete the friendly.
    expect([await remove(official), await remove()]).toEqual([422, 200])
    expect(world.matches.all).not.toContain(friendly)
  })
})

describe('statistics', () => {
  test('rates are percentages, and basketball keeps the decimal that JSON drops', () => {
    // JSON writes 85.0 as 85, so the decimal has to come back for the score, while the 12 games
    // stay whole. The rate 0.456 becomes 45.6%, and the two missing figures become dashes.
    const cells = basketballCells(TeamStatModel.of({ gamePlayed: 12, winRate: 0.456, score: 85 }))
    expect(cells).toHaveLength(27)
    expect(cells.slice(0, 5).map(({ text }) => text)).toEqual(['12', '-', '-', '45.6%', '85.0'])
    // Football gets no added decimal: 7 stays 7, and 7.5 keeps its own. The rate 0.8 is shown as
    // 80.0%.
    const stats = [7, 7.5, undefined].map((statValue) => ({ statName: '进球', statValue }))
    const group = FbTeamStatsModel.fromJson({ stats: [...stats, { statName: '传球成功率', statValue: 0.8 }] })
    expect(footballCells(group).map(({ text }) => text)).toEqual(['7', '7.5', '-', '80.0%'])
  })

  test('a choice asks for its season and competition; without competitions it opens on the friendlies', async () => {
    const { teams } = await serviceAs()
    const asked: unknown[] = []
    const { fetch } = globalThis
    vi.spyOn(globalThis, 'fetch').mockImplementation((url, init) => {
      if (String(url).includes('FbTeamStatData')) asked.push(JSON.parse(String(init?.body)))
      return fetch(url, init)
    })
    const { id: teamID, sportType } = teams.league[0]
    // Competitions 1 and 3 share a season, so three competitions give two seasons, and the first
    // season offers both of them.
    const competitions = [
      [2026, 1],
      [2025, 2],
      [2026, 3],
    ].map(([sessionID, competitionID]) => TeamCompItem.of({ sessionID, competitionID }))
    const state = new TeamDataState({ args: TeamDetailsPageRouter.of({ teamID, sportType, competitions }) })
    state.mount()
    await ready(state.loader)
    expect(state.seasons).toEqual([2026, 2025])
    expect(state.competitions.map(({ competitionID }) => competitionID)).toEqual([1, 3])
    state.selectType(1)
    await ready(state.loader)
    const year = new Date().getFullYear()
    // The lengths must match as well, so this also proves that each choice sent exactly one
    // request.
    expect(asked).toMatchObject([
      { searchType: 1, competitionID: 1, seasonID: 2026 },
      { searchType: 2, seasonID: year },
    ])
    // `toMatchObject` overlooks extra fields, so a competition carried over from the regular
    // matches needs a check of its own.
    expect(asked[1]).not.toHaveProperty('competitionID', 1)
    // No mounting is needed, as the kind of match is settled when the state is constructed.
    expect(new TeamDataState({ args: TeamDetailsPageRouter.of({ teamID, sportType }) }).typeIndex).toBe(1)
  })
})

describe('home page', () => {
  // The state and the test share one `args` object, since the tests check what the state writes
  // into it. `more` is spread last and can override the seeded team's values.
  async function open(id: string | undefined, seed: 'league' | 'neighbours' | 'hoops', more = {}) {
    const service = await serviceAs(id)
    const { id: teamID, sportType } = service.teams[seed][0]
    const args = TeamDetailsPageRouter.of({ teamID, sportType, ...more })
    const state = new TeamDetailsState({ args }).mount()
    await ready(state.loader)
    return { ...service, args, state }
  }

  test('tells its sub-pages who is looking, and learns what was changed, but not of another team', async () => {
    const { state, args, teams } = await open('1001', 'league')
    expect([state.isManager, args.isManager, args.competitions?.length]).toEqual([true, true, 2])
    expect(args.teamName).toBe('青禾联')
    // One application is waiting beside 16 players; once it is confirmed, the counts must read 0
    // and 17.
    expect([state.team?.unTeamAcceptCount, state.team?.playerCount]).toEqual([1, 16])

    const { team } = new RequestTool()
    const { teamID, sportType } = args
    const playerID = waitingApplications(teams.league[0]).at(0)?.player.id
    await team.teamJoinConfirm({ playerID, sportType, teamID })
    await vi.waitFor(() => expect([state.team?.unTeamAcceptCount, state.team?.playerCount]).toEqual([0, 17]))

    const { matchRules } = args
    const lineUp = { matchRules: 8, sportType, lineUp: '3-3-1' }
    // Another team's line-up is saved first. Its ID and sport stand after the spread, so they win
    // over the sport in `lineUp`.
    await team.saveTeamDefaultLineUp({ ...lineUp, teamID: teams.hoops[0].id, sportType: 1 })
    await team.saveTeamDefaultLineUp({ ...lineUp, teamID })
    // Both saves are answered by now, yet the old rules still stand. The team's own change shows a
    // little later, hence the wait.
    expect(args.matchRules).toBe(matchRules)
    await vi.waitFor(() => expect([args.matchRules, args.lineup]).toEqual([8, '3-3-1']))
  })

  test('a stranger sees no password', async () => {
    const { state } = await open('1006', 'neighbours')
    // The page may know that an entry code exists, but must not hold the code itself.
    expect([state.isManager, state.isPlayer, state.hasEntryCode]).toEqual([false, false, true])
    expect(state.team).toMatchObject({ entryCode: undefined, unTeamAcceptCount: 0 })
  })

  test('a refused reload keeps the page; a failed first load does no harm', async () => {
    const { state } = await open(undefined, 'hoops')
    const { team } = state
    // Lined up only after `open` has finished, so the first load still gets its team from the
    // local service.
    answer({ code: 500, msg: '稍后再试' })
    await state.loader.refresh()
    expect([state.team, toastOverlay.value?.message]).toEqual([team, '稍后再试'])
    // This first load fails, so there is no team to share. Sharing must then neither throw nor
    // open a screen on top of `/index`.
    const blank = new TeamDetailsState({
      args: TeamDetailsPageRouter.of({ sportType: 0, teamID: 1 }),
    }).mount()
    await ready(blank.loader)
    const screens = fakeScreens('/index')
    blank.share()
    expect([blank.loader.phase, screens.names()]).toEqual(['failed', ['/index']])
  })
})

/*
 * Checks the schedules, rankings and tables of a competition. The first tests feed hand-made rows
 * to pure functions and compare compact strings, so that one line shows a whole table, order or
 * tree. The later ones mount real state objects: one drives a topic's ranking through the event
 * bus, the others load a cup from a local service through a shared helper that also unmounts what
 * it opened.
 */
import { startLocalService } from '@test/local_service'
import { answer } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { CompetitionScheduleData } from '@/models/competition/competition_schedule_data'
import { Dic, Period } from '@/models/competition/period'
import { PeriodsRequestBean, PlayerRankDataModel } from '@/models/competition/rankings'
import { CompetitionScoreRankData } from '@/models/competition/score_rank'
import { Route } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { SpecialTopiRankUpdataModel } from '@/provider/page_notis'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'
import { rankValue } from '@/utils/sport/rank_value'
import { CompeRankState } from './ranking/compe_rank_state'
import { toggled } from './ranking/rank_filter'
import { rankedRows } from './ranking/ranked_rows'
import { type SchedulePart, ScheduleState } from './schedule/schedule_list'
import { choosePoster } from './schedule/share_schedule'
import { columnsOf } from './table/columns'
import { type Branch, branchesOf, roundsOf } from './table/knockout_tree'

test.each([
  [{ sportType: 0 }, '场次 7|胜/平/负 4/2/1|得/失 9/5|积分 14'],
  [{ sportType: 0, hasRankingPoints: true }, '场次 7|胜/平胜/平负/负 4/2/0/1|得/失 9/5|积分 14'],
  [{ sportType: 1, hasRankingPoints: true }, '场次 7|胜/负 4/1|胜率 57%|分差 4|积分 14'],
  [{ sportType: 1, rankingRule: 2 }, '场次 7|胜/负 4/1|场均得分 12|净胜分 0|得分 84'],
  [{ sportType: 2, rankingRule: 2 }, '场次 7|胜/负 4/1|胜率 57%|积分 14'],
])('the columns of a table with %o', (rules, shown) => {
  // One row serves all the rules, so a difference in the text comes from the choice of columns.
  // The average 12.04 is shown as 12, and 分差 and 净胜分 must read different figures, as the first
  // gives 4 and the second 0.
  const record = { games: 7, wins: 4, flats: 2, loses: 1, flatWins: 2, winRate: 57, points: 14 }
  const scores = { goalsScored: 9, fumbles: 5, score: 84, scoreGap: 4, scoreAvg: 12.04 }
  const row = CompetitionScoreRankData.of({ ...record, ...scores })
  expect(
    columnsOf(rules)
      .map(({ title, cell }) => `${title} ${cell(row)}`)
      .join('|'),
  ).toBe(shown)
})

// The part goes in brackets unless it is zero or empty, trailing zeros go, an empty total becomes
// 0 and a rate gains a percent sign. With the average on, total and part are both ignored.
test.each([
  ['射手榜', '12.0', '2', false, '12(2)'],
  ['射手榜', '12.00', '0', false, '12'],
  ['射手榜', '12', '2', true, '10.05'],
  ['助攻榜', '', '2', false, '0'],
  ['三分命中率', '40.0', '', false, '40%'],
])('%s writes the total %s with the part %s', (name, total, include, isAverage, shown) => {
  expect(rankValue({ total, include, avg: '10.05' }, name, isAverage)).toBe(shown)
})

/**
 * Writes a ranking as place and player, such as 1:5 for player 5 in first place. A row that got no
 * place leaves the part before the colon empty.
 */
function placesIn(name: string, { isAverage = false } = {}): string {
  // Every row claims rank 1, so the expected order cannot come from the rank that was sent.
  const row = (playerID: number, total: number, avg = 0, more = {}) => ({
    ...{ playerId: playerID, total: `${total}.0`, avg: `${avg}`, rank: 1 },
    ...more,
  })
  // All rankings are passed on, as level scorers are separated by figures from the red card and
  // assist lists.
  const rankings = [
    ['射手榜', [row(1, 9, 0.9), row(2, 5, 2.5, { include: 2 }), row(3, 5, 1), row(4, 5, 1), row(5, 5, 5)]],
    ['红牌榜', [row(4, 1)]],
    ['助攻榜', [row(3, 3, 0.3), row(5, 1, 1), row(4, 1, 0.5)]],
    ['失球榜', [row(1, 2, 1), row(2, 4, 0.5)]],
  ].map(([groupName, groupData]) => PlayerRankDataModel.fromJson({ groupName, groupData }))
  const ranking = rankings.find(({ groupName }) => groupName === name)
  return rankedRows(ranking ?? {}, rankings, isAverage)
    .map(({ playerID, rankInAll }) => `${rankInAll ?? ''}:${playerID}`)
    .join(' ')
}

test('a ranking is ordered by the column that is shown, and level scorers by penalties, cards and assists', () => {
  // Players 2 to 5 all have 5 goals. Player 2 comes last with two penalties, player 4 before that
  // with a red card, and player 3 leads player 5 by 3 assists to 1.
  expect(placesIn('射手榜')).toBe('1:1 2:3 3:5 4:4 5:2')
  // Players 3 and 4 share an average of 1 and so third place, and the next player is fifth.
  expect(placesIn('射手榜', { isAverage: true })).toBe('1:5 2:2 3:3 3:4 5:1')
  // By total the assists get no place numbers; by average, in the next check, they do.
  expect(placesIn('助攻榜')).toBe(':3 :5 :4')
  expect(placesIn('助攻榜', { isAverage: true })).toBe('1:5 2:4 3:3')
  // Fewer goals conceded is better, so 0.5 stands before 1.
  expect(placesIn('失球榜', { isAverage: true })).toBe('1:2 2:1')
})

test("in the filter a stage's 全部 and its single entries rule each other out", () => {
  const stage = Period.of({ periodID: 12 })
  const all = Dic.of({ name: '全部', value: 0 })
  // Group and round share the value 5 on purpose: the request must still tell them apart, sending
  // the group by its value and the round by its name.
  const group = Dic.of({ name: 'A', value: 5 })
  const round = Dic.of({ name: '第1轮', value: 5, isRound: true })
  // Plays the taps in order on an empty filter and returns what would be requested for each stage
  // left in it.
  const asked = (...taps: Dic[]) =>
    taps
      .reduce<Period[]>((filter, entry) => toggled(filter, stage, entry), [])
      .map(PeriodsRequestBean.ofPeriod)
      .map(({ groupIDs, names }) => [...groupIDs, ...names])
  expect(asked(all, group, round)).toEqual([[5, '第1轮']])
  // An inner empty list means the stage is kept without narrowing, which is what 全部 asks for. In
  // the next check the outer list is empty, because a second tap on the same entry removes the
  // stage itself.
  expect(asked(group, all)).toEqual([[]])
  expect([asked(group, group), asked(all, all)]).toEqual([[], []])
})

test('a tree has its rounds in order, whatever its rows lack', () => {
  // The rows are out of order and one has no round number. That one forms the first round, and a
  // stays before b within theirs.
  const rows = [{ roundNum: 2, id: 'c' }, { roundNum: 1, id: 'a' }, { id: 'x' }, { roundNum: 1, id: 'b' }]
  const rounds = roundsOf(rows.map((row) => CompetitionScheduleData.of(row)))
  expect(rounds.map((round) => round.map(({ id }) => id).join(''))).toEqual(['x', 'ab', 'c'])
})

/**
 * Writes a branch as its ID followed by its feeders in brackets, so c(a b) is a tie c fed by a and
 * b.
 */
const shapeOf = ({ row, feeders }: Branch): string =>
  row.id + (feeders.length > 0 ? `(${feeders.map(shapeOf).join(' ')})` : '')

test.each([
  ['by the winners', [['a12+', 'b34+', 'c56+', 'd78+'], ['e53', 'f17'], ['g']], 'g(e(b c) f(a d))'],
  ['in order while nothing is played', [['a', 'b', 'c', 'd'], ['e', 'f'], ['g']], 'g(e(a b) f(c d))'],
  ['past the teams with a bye', [['a12', 'b34'], ['c5', 'd6'], ['e']], 'e(c(a) d(b))'],
  ['by who plays on, where no winner is told', [['a12', 'b34'], ['c41']], 'c(a b)'],
  ['over a round without them', [['a12+', 'b34+'], ['c24'], ['d13']], 'c d(a b)'],
])('the ties of a tree are joined %s', (_, rounds, shape) => {
  // Reads one character per field: a12+ is tie a, team 1 at home to team 2, won by the home team.
  // Thus e53 takes the winners of c and b, listed as b then c because feeders keep the order of
  // their round. In the last case c24 holds only losers, so it stands as a tree of its own.
  const rowOf = ([id, home, away, isOver]: string) =>
    CompetitionScheduleData.of({
      id,
      homeTeamID: home ? Number(home) : undefined,
      awayTeamID: away ? Number(away) : undefined,
      winTeamID: isOver ? Number(home) : undefined,
    })
  expect(
    branchesOf(rounds.map((round) => round.map(rowOf)))
      .map(shapeOf)
      .join(' '),
  ).toBe(shape)
})

test("a topic's choice holds until its page has caught up, and leaves covered and other topics' rankings alone", async () => {
  const router = (competitionID: number, more = {}) => CompPageRouter.of({ competitionID, ...more })
  const state = new CompeRankState({ router: router(1, { ruleDescription: '旧' }) }).mount()
  // Mounted on a different route, so it stands for a page that is not on top.
  const covered = new CompeRankState({ router: router(1) }).mount(new Route(null, {}))
  const chosen = { competitionID: 1, sportType: 1 }
  const ofOtherTopic = new CompeRankState({ router: router(1), chosen }).mount()
  // Imitates a render by the parent: the props are swapped first and the state is then told the
  // old ones.
  const redraw = (next: CompPageRouter) => {
    const old = state.props
    state.props = { router: next }
    state.didUpdateProps(old)
  }
  state.setFilter([Period.of({ periodID: 3 })])

  G.eventBus.fire(new SpecialTopiRankUpdataModel({ competitionID: 2, sportType: 1, seasonID: 7 }))
  // Gives the event bus a turn to deliver before the state is checked.
  await Promise.resolve()
  // The parent still passes competition 1 here, which must not undo the choice of 2. The old rule
  // text and filter must be gone, as they belonged to competition 1.
  redraw(router(1))
  expect(state.router).toMatchObject({ competitionID: 2, sportType: 1, seasonID: 7 })
  expect([state.router.ruleDescription, state.filters]).toEqual([undefined, {}])
  expect([covered, ofOtherTopic].map((one) => one.router.competitionID)).toEqual([1, 1])

  // Now the parent passes competition 2 as well, so its router takes over and brings its own rule
  // text.
  redraw(router(2, { ruleDescription: '新' }))
  expect(state.router.ruleDescription).toBe('新')
})

/**
 * Starts the service and reads the cup for one test. Schedules are kept in the order they were
 * opened and closed from the newest, and any still open are unmounted when the test ends.
 */
async function cupSchedule() {
  const service = await startLocalService()
  CacheUserTool.user = undefined
  const competition = CompPageRouter.ofDetail(
    CompDetailsModel.fromJson(await service.control('competitionDetail', { seed: 'cup' })),
  )
  const open: ScheduleState[] = []
  const closeOne = () => open.pop()?.unmount()
  onTestFinished(() => {
    while (open.length > 0) closeOne()
  })
  // Mounts the schedule of a stage, narrowed to the named round or group if there is one, and
  // waits until it is ready. The part and its matches come back as a pair that can be spread into
  // the poster chooser.
  async function load(stage: number, name?: string) {
    const period = competition.periods?.[stage]
    const part: SchedulePart = {
      competition,
      period,
      entry: period?.dicList?.find((one) => one.name === name),
    }
    const state = new ScheduleState(part).mount()
    const { list } = state
    // Registered before the wait, so a schedule that never becomes ready is still unmounted.
    open.push(state)
    await vi.waitFor(() => expect(list.phase).toBe('ready'))
    return [part, list.items] as const
  }
  return { ...service, competition, load, open, closeOne }
}

test('a group stage is listed by group and order', async () => {
  const { load } = await cupSchedule()
  // Only the first match of a group carries a heading, so A组1 followed by 2 and 3 is one group. A
  // single group, asked for by name, has no heading.
  const order = async (name?: string) =>
    (await load(0, name))[1].map(({ heading = '', data }) => `${heading}${data.matchIndex}`)
  expect(await order()).toEqual(['A组1', '2', '3', 'B组1', '2', '3'])
  expect([await order('第2轮'), await order('B')]).toEqual([
    ['A组2', 'B组2'],
    ['1', '2', '3'],
  ])
})

test('a refresh that the server refuses keeps the matches', async () => {
  const { load, open } = await cupSchedule()
  await load(0)
  const [{ list }] = open
  // Set only after the first load, which has to succeed for there to be matches to keep.
  answer({ code: 500, msg: '稍后再试' })
  await list.refresh()
  expect([list.items.length, toastOverlay.value?.message]).toEqual([6, '稍后再试'])
})

test('the last schedule that shows a match quits its scores when it closes', async () => {
  const { load, closeOne } = await cupSchedule()
  // Spied on the prototype, so the call is seen whichever instance makes it.
  const quit = vi.spyOn(ScorePushReqService.prototype, 'quitGroup')
  const [, [{ match }]] = await load(2, '五六名决赛')
  // The second schedule shows the same match, so closing one must leave the scores subscribed for
  // the other.
  await load(2, '五六名决赛')
  closeOne()
  expect(quit).not.toHaveBeenCalled()
  closeOne()
  // Comparing the whole call list also proves that the scores were quit exactly once.
  expect(quit.mock.calls).toEqual([[[String(match.matchID)], ['FBScore']]])
  expect(MatchWebSocketCache.find({ matchID: match.matchID, sportType: 0 })?.pushActions).toBeUndefined()
})

test('每轮战报 is a report once a match has begun and a calendar before; without a stage there is none', async () => {
  const { competition, load } = await cupSchedule()
  // The poster's stage must hold just the chosen round, not the full list of the stage.
  expect(await choosePoster('roundReport', ...(await load(0, '第1轮')))).toMatchObject({
    kind: 'roundReport',
    roundTitle: '小组赛第1轮',
    period: { dicList: [{ name: '第1轮' }] },
  })
  expect(await choosePoster('roundReport', ...(await load(2, '五六名决赛')))).toMatchObject({
    kind: 'fixturesCalendar',
  })

  const toast = vi.spyOn(G, 'toast')
  expect(await choosePoster('stageSchedule', { competition }, [])).toBeUndefined()
  expect(toast).toHaveBeenCalledWith('暂无数据')
})

/*
 * Recreates competitions that ended long ago by copying a current one, giving the copy a single
 * league stage and playing a round robin in it. Seasons and cups share that path: the competition
 * has to be added with its stage before matches can be paired, and each match is run to its end
 * once added. Seasons reuse the first four teams of the league they copy, while cups form new
 * squads from its players.
 */
import { type Competition, CompetitionState, type Rules, StageMode } from './competitions.ts'
import { dayAt } from './dates.ts'
import { friendlyFixture, nthPairing } from './fixtures.ts'
import type { Team } from './teams.ts'
import { perWorld, type World } from './world.ts'

const CUPS = 12
const DAYS_PER_CUP = 45
const YEARS = [1, 2]
const SQUAD_SIZE = 7
const CUP_TEAMS =
  '老友局 夜场联队 周五不加班 北区散人 滨江常青 南站快车 桥下兄弟 三墩野战军 紫金港校友 湖畔邻居 古墩路队 城西旧部'.split(
    ' ',
  )

/**
 * Earlier years, which only careers lead to: two seasons of a league for each of the two big sports, and the
 * many small cups that one of its players has entered with another team each time. Played on first use.
 */
export const playPastSeasons = perWorld((world) => {
  const { league, hoops } = world.competitions.seeded
  const { football, basketball } = { football: league.sportType, basketball: hoops.sportType }
  for (const current of [league, hoops]) for (const year of YEARS) playSeason(world, current, year)
  playCups(world, league, '1001', { sportType: football, playersPerSide: 5, minutes: 15 }, '五人制周末杯')
  playCups(
    world,
    hoops,
    '1004',
    { sportType: basketball, playersPerSide: 3, minutes: 10, periods: 1 },
    '三对三街球杯',
  )
  return true
})

/**
 * The spread order matters: rules replace what is copied from the current competition, and the
 * finished state and dates replace both. Helpers are cleared so that the copy does not inherit
 * them.
 */
function addPast(
  world: World,
  like: Competition,
  rules: Partial<Competition> & { name: string },
  day: number,
) {
  const { competitions } = world
  const past = competitions.retire(
    competitions.add({
      ...like,
      ...rules,
      state: CompetitionState.finished,
      startsAt: dayAt(day),
      endsAt: dayAt(day + 30),
      helperIds: undefined,
    }),
  )
  competitions.addStage(past, '联赛', StageMode.league)
  return past
}

/** Everybody meets everybody once. */
function playAll(world: World, competition: Competition, day: number): void {
  const { teams, stages } = competition
  // An odd number of teams needs one more round, as one team rests in each. Four teams give 3
  // rounds of 2 matches, three teams give 3 rounds of 1.
  const rounds = teams.length - 1 + (teams.length % 2)
  for (let n = 0; n < rounds * Math.floor(teams.length / 2); n++) {
    const { teams: sides, roundName } = nthPairing(competition, n)
    const round = world.competitions.round(stages[0], roundName)
    play(world, { round, teams: sides, kickOff: dayAt(day + 2 * n, 19) })
  }
}

function play(world: World, fixture: Parameters<World['matches']['add']>[0]): void {
  const match = world.matches.retire(world.matches.add(fixture))
  match.game.advance(Infinity)
}

function playSeason(world: World, current: Competition, yearsAgo: number): void {
  const year = new Date().getFullYear() - yearsAgo
  // One year ago gives day -425 and two years give -790; the friendly comes ten days earlier.
  const day = -365 * yearsAgo - 60
  const teams = current.teams.slice(0, 4)
  playAll(world, addPast(world, current, { name: `${year}${current.name}`, teams }, day), day)
  const friendly = friendlyFixture(world.competitions, current, [0, 1], dayAt(day - 10, 16))
  play(world, friendly)
}

function playCups(world: World, like: Competition, userId: string, rules: Rules, name: string): void {
  const star = world.players.ofUser(userId, rules.sportType)
  const others = like.teams.flatMap(({ members }) => members.map(({ player }) => player))
  // Without a career in this sport there is nobody to build the cups around, so no team is added
  // either.
  if (!star) return
  const squad = (team: string, size: number, first: number): Team => {
    const added = world.teams.retire(world.teams.add({ name: team, sportType: rules.sportType }))
    for (let n = 0; n < size; n++) {
      // Steps of 11 with wrap-around spread the picks over the league's teams. A pick that hits
      // the star is skipped, which leaves the squad one short.
      const player = others[(first + 11 * n) % others.length]
      if (player !== star) added.members.push({ player, shirtNo: String(n + 2), role: 'player' })
    }
    return added
  }
  const rivals = [squad('黄龙旧友', SQUAD_SIZE, 1), squad('运河夜跑团', SQUAD_SIZE, 2)]
  for (let n = 0; n < CUPS; n++) {
    const own = squad(CUP_TEAMS[n], SQUAD_SIZE - 1, n + 3)
    // The star goes last in every third cup and second in the others, so code cannot count on the
    // captain's position.
    own.members.splice(n % 3 === 0 ? own.members.length : 1, 0, {
      player: star,
      shirtNo: String(10 + n),
      role: 'captain',
    })
    // A larger n is further back: n = 0 starts 75 days ago as number 12, n = 11 starts 570 days
    // ago as number 1.
    const day = -30 - DAYS_PER_CUP * (n + 1)
    const cup = { ...rules, name: `第${CUPS - n}届${name}`, teams: [own, ...rivals] }
    playAll(world, addPast(world, like, cup, day), day)
  }
}

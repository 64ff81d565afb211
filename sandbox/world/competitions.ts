import type { Courts, Field } from './courts.ts'
import { dayAt } from './dates.ts'
import { idCounter } from './ids.ts'
import { Sport } from './sports.ts'
import { SportStore } from './store.ts'
import type { Team, Teams } from './teams.ts'

export const StageMode = { knockout: 1, league: 2, groups: 3 } as const
export const CompetitionState = { editing: 1, applying: 2, playing: 3, finished: 4 } as const

/** How a match is played. */
export interface Rules {
  sportType: number
  playersPerSide: number
  /** Of a football half or a basketball period. */
  minutes?: number
  /** Basketball periods (4 unless given), or the sets that win a net-sport match. */
  periods?: number
  /** Basketball: 1 shows only the shots that were made; 2 also has four-pointers, and dunks worth three. */
  scoringMode?: number
  /** Basketball: nobody keeps the players' minutes. */
  noPlayingTimes?: boolean
  /** Basketball: the scorer misses who made some plays, and books them to the team. */
  booksToTeam?: boolean
}

export interface Competition extends Rules {
  id: number
  seasonId: number
  name: string
  /** A `CompetitionState`. */
  state: number
  startsAt: number
  endsAt: number
  /** The users who run it, its founder first. */
  managerIds: string[]
  /** Those who may only keep its teams, schedule and results. */
  helperIds?: string[]
  /** Where its matches are played. */
  field: Field
  teams: Team[]
  /** In the order in which they are played. */
  stages: Stage[]
  /** Its matches are left out of the recommended list. */
  minor?: boolean
  password?: string
  /** Its page opens under a publicity picture. */
  hasBanner?: boolean
  /** A drawn football match goes to penalties, for whose winner and loser the table has these points. */
  shootOutPoints?: [won: number, lost: number]
  /** Its table is ordered by the points scored. */
  ranksByScore?: boolean
  /** Its streams and videos cost tickets. */
  ticketed?: boolean
}

/** 1 its founder, 2 another manager, 3 a helper. */
export function roleIn({ managerIds, helperIds }: Competition, userId: string | undefined) {
  if (userId === undefined) return undefined
  if (managerIds.includes(userId)) return managerIds[0] === userId ? 1 : 2
  return helperIds?.includes(userId) ? 3 : undefined
}

export interface Stage {
  id: number
  competition: Competition
  name: string
  /** A `StageMode`. */
  mode: number
  /** Only a group stage has any. */
  groups: Group[]
  rounds: Round[]
}

export interface Group {
  id: number
  name: string
  teams: Team[]
}

/** The groups of a stage share its rounds. */
export interface Round {
  id: number
  stage: Stage
  name: string
}

export class Competitions extends SportStore<Competition> {
  private readonly _nextSeasonId = idCounter('season')
  private readonly _nextStageId = idCounter('stage')
  private readonly _nextGroupId = idCounter('group')
  private readonly _nextRoundId = idCounter('round')
  /** The competitions that the world starts with. */
  readonly seeded: ReturnType<typeof seed>

  constructor(teams: Teams, courts: Courts) {
    super('competition', '赛事不存在')
    this.seeded = seed(this, teams, courts)
  }

  add(competition: Omit<Competition, 'id' | 'seasonId' | 'stages'>): Competition {
    return this._keep({ ...competition, id: this._nextId(), seasonId: this._nextSeasonId(), stages: [] })
  }

  addStage(competition: Competition, name: string, mode: number, groups: Record<string, Team[]> = {}): Stage {
    const stage = {
      id: this._nextStageId(),
      competition,
      name,
      mode,
      groups: Object.entries(groups).map(([name, teams]) => ({ id: this._nextGroupId(), name, teams })),
      rounds: [],
    }
    competition.stages.push(stage)
    return stage
  }

  /** The stage's round of that name. One that it lacks becomes its last. */
  round(stage: Stage, name: string): Round {
    const known = stage.rounds.find((round) => round.name === name)
    if (known) return known
    const round = { id: this._nextRoundId(), stage, name }
    stage.rounds.push(round)
    return round
  }
}

function seed(competitions: Competitions, { seeded: teams }: Teams, { seeded: fields }: Courts) {
  type Details = Rules & Partial<Competition>

  const during = (first: number, last: number) => ({ startsAt: dayAt(first), endsAt: dayAt(last) })
  const usual = () => ({ state: CompetitionState.playing, ...during(-14, 14), managerIds: ['1003'] })
  const add = (name: string, entrants: Team[], field: Field, details: Details) =>
    competitions.add({ ...usual(), ...details, name, field, teams: [...entrants] })

  function league(...details: Parameters<typeof add>): Competition {
    const competition = add(...details)
    competitions.addStage(competition, '联赛', StageMode.league)
    return competition
  }

  function cup(...details: Parameters<typeof add>): Competition {
    const competition = add(...details)
    const drawn = (...places: number[]) => places.map((place) => competition.teams[place])
    competitions.addStage(competition, '小组赛', StageMode.groups, {
      A: drawn(0, 2, 4),
      B: drawn(3, 1, 5),
    })
    competitions.addStage(competition, '淘汰赛', StageMode.knockout)
    competitions.addStage(competition, '排位赛', StageMode.knockout)
    return competition
  }

  const football = { sportType: Sport.football, playersPerSide: 11, minutes: 45 }
  const eights = { ...football, playersPerSide: 8, minutes: 35 }
  const youth = { ...football, minutes: 40, password: '1234' }
  const basketball = { sportType: Sport.basketball, playersPerSide: 5, minutes: 10 }
  const street = { ...basketball, minutes: 8, periods: 1, ranksByScore: true }
  const doubles = { sportType: Sport.badminton, playersPerSide: 2, periods: 2 }
  const singles = { sportType: Sport.pingpong, playersPerSide: 1, periods: 3, minor: true }
  const sixes = { sportType: Sport.volleyball, playersPerSide: 6, periods: 3 }
  const fives = { ...football, playersPerSide: 5, minutes: 25, minor: true }
  const over = {
    ...eights,
    ...during(-14, -3),
    state: CompetitionState.finished,
    minor: true,
    hasBanner: true,
  }
  const open = { ...eights, ...during(21, 60), state: CompetitionState.applying }
  const draft = { ...basketball, ...during(45, 75), state: CompetitionState.editing }
  return {
    league: league('杭州城市足球超级联赛', teams.league, fields.park, football),
    cup: cup('“钱江杯”长三角高校校友会八人制足球邀请赛', teams.cup, fields.campus, eights),
    friendlies: league('西湖足球公开赛', teams.friendlies, fields.huanglong, football),
    closedDoors: league('青训内部教学赛', teams.closedDoors, fields.academy, youth),
    hoops: league('钱塘业余篮球联赛', teams.hoops, fields.jianggan, basketball),
    nightHoops: league('运河篮球公开赛', teams.nightHoops, fields.daguan, basketball),
    arena: league('街头篮球擂台赛', teams.arena, fields.riverside, street),
    badminton: league('滨江羽毛球双打公开赛', teams.badminton, fields.binjiang, doubles),
    pingpong: league('社区乒乓球联赛', teams.pingpong, fields.zhaohui, singles),
    volleyball: league('职工排球联赛', teams.volleyball, fields.palace, sixes),
    shootOuts: league('良渚五人制足球联赛', teams.friendlies, fields.park, {
      ...fives,
      shootOutPoints: [2, 1],
    }),
    finishedCup: cup('湖滨杯八人制足球赛', teams.league.slice(0, 6), fields.campus, over),
    applying: league('运河新秀八人制联赛', teams.friendlies.slice(0, 3), fields.campus, {
      ...open,
      managerIds: ['1003', '1002'],
      helperIds: ['1004'],
    }),
    editing: league('钱江新城企业篮球赛', [], fields.jianggan, { ...draft, managerIds: ['1003', '1001'] }),
    masters: league('高校校友足球大师赛', teams.cup, fields.campus, { ...eights, ticketed: true }),
  }
}

import { District, placeOf } from './places.ts'
import { type Player, type Players, someName } from './players.ts'
import { Random } from './random.ts'
import { Sport } from './sports.ts'
import { SportStore } from './store.ts'
import { type Join, seedJoins } from './team_joins.ts'

/** A player's place in one team. */
export interface Member {
  player: Player
  shirtNo: string
  role: 'captain' | 'player'
  /** What the team calls the player. */
  nickname?: string
  /** Codes that add up, as clients know them. The captain's is 2. */
  duties?: number[]
  /** Absent for those who were there when the world started. */
  joinedYear?: number
  /** Keeps the player off the team sheets. */
  absence?: { type: number; reason: string }
}

export const Absence = { suspended: 1, injured: 2, ill: 3, personal: 4 } as const

export interface Team {
  id: number
  name: string
  sportType: number
  /** A kit colour code, 1 to 11. */
  kit: number
  districtId?: number
  /** The user who manages it, and who need not play in it. */
  managerId?: string
  /** Asked of whoever wants to join it or cooperate with it. */
  entryCode?: string
  /** The starters come first; in football the goalkeeper leads. */
  members: Member[]
  /** Applications and invitations, newest first. */
  joins: Join[]
  /** Made up when first asked for: see `factsOf`. */
  facts?: TeamFacts
}

/** What a team says of itself, under the keys that clients use. */
export interface TeamFacts {
  shortName?: string
  teamLeader?: string
  teamLeaderContact?: string
  coachName?: string
  coachContact?: string
  awayClothesColor?: number
  stadium?: string
  website?: string
  address?: string
  profile?: string
  characteristic?: string
  /** "yyyy-MM-dd" */
  establishDate?: string
  adoptJoin?: boolean
  adoptInvite?: boolean
  adoptBattle?: boolean
  /** Drawn from the name until the team chooses one. */
  teamLogo?: string
  /** The default line-up: players per side, and their formation. */
  matchRules?: number
  lineup?: string
}

const CHARACTERS = ['整体攻守，快速反击', '控球为先，耐心传导', '拼抢凶狠，永不放弃']

/** The team's own record, which may be changed in place. */
export function factsOf(team: Team): TeamFacts {
  if (team.facts) return team.facts
  const random = new Random(`facts ${team.id}`)
  const captain = team.members.find(({ role }) => role === 'captain')?.player.name
  const pad = (value: number) => String(value).padStart(2, '0')
  team.facts = {
    shortName: team.name.slice(0, 4),
    teamLeader: captain,
    awayClothesColor: ((team.kit + 4) % 11) + 1,
    establishDate: `${random.int(2008, 2023)}-${pad(random.int(1, 12))}-${pad(random.int(1, 28))}`,
    adoptJoin: true,
    adoptInvite: true,
    adoptBattle: true,
    // A team that nobody plays in has nothing to tell yet.
    ...(captain && {
      stadium: `${placeOf(team.districtId ?? District.shangcheng).district}体育中心`,
      profile: `${team.name}由一群热爱运动的邻居和同事组成，每周训练一次，周末参加比赛。`,
      characteristic: random.pick(CHARACTERS),
    }),
  }
  return team.facts
}

const CAPTAIN = 2

export const dutiesOf = ({ duties, role }: Member) => duties ?? (role === 'captain' ? [CAPTAIN] : [])

/** The user's place among the team's players. */
export function memberOf(team: Team, userId: string | undefined): Member | undefined {
  return userId === undefined ? undefined : team.members.find(({ player }) => player.userId === userId)
}

export class Teams extends SportStore<Team> {
  /** The teams that the world starts with, by the competition they play in. */
  readonly seeded: ReturnType<typeof seed>

  constructor(players: Players) {
    super('team', '球队不存在')
    this.seeded = seed(this, players)
  }

  add(team: Omit<Team, 'id' | 'kit' | 'members' | 'joins'>): Team {
    const id = this._nextId()
    return this._keep({ ...team, id, kit: (id % 11) + 1, members: [], joins: [] })
  }
}

const DISTRICTS = [District.xihu, District.binjiang, undefined, District.gongshu]

function seed(teams: Teams, players: Players) {
  function squads(sportType: number, size: number, names: string, entryCode?: string): Team[] {
    return names.split(' ').map((name, place) => {
      const team = teams.add({ name, sportType, entryCode, districtId: DISTRICTS[place % DISTRICTS.length] })
      const random = new Random(name)
      for (let index = 0, shirtNo = 1; index < size; index++, shirtNo += random.int(1, 3)) {
        const player = players.add({ name: someName(random), sportType })
        team.members.push({ player, shirtNo: String(shirtNo), role: index === 1 ? 'captain' : 'player' })
      }
      return team
    })
  }

  const { football, basketball, badminton, pingpong, volleyball } = Sport
  const seeded = {
    league: squads(football, 16, '青禾联 钱塘潮 西溪白鹭 拱宸老友 萧山雷霆 滨江星火 良渚玉琮 富春山居'),
    cup: squads(
      football,
      13,
      '之江理工大学机械工程学院校友足球俱乐部 东海财经大学上海校友会元老联队 金陵学士 姑苏同窗 甬江书生 庐州少年',
    ),
    friendlies: squads(football, 16, '湖墅飞鹰 城北狼群 龙井茶农 半山竞技 九堡闪电 转塘画室'),
    closedDoors: squads(football, 16, '新芽U15 烈焰U15 远航U15 晨光U15', '1234'),
    hoops: squads(basketball, 10, '滨江猛虎 下沙飞翼 武林灌篮 临平烈火 未来科技城程序员篮球俱乐部 南宋御街'),
    nightHoops: squads(basketball, 10, '桥西猎豹 小河直街 祥符之星 康桥海浪 三墩雄狮 和睦老男孩'),
    arena: squads(basketball, 10, '野球帝国 后仰跳投 空中接力 篮板山峰 快攻雷达'),
    badminton: squads(badminton, 4, '轻羽社 白马湖 长河双雄 西兴扣杀 浦沿晨练 星民羽协'),
    pingpong: squads(pingpong, 2, '朝晖社区 翠苑社区 采荷社区 古荡社区'),
    volleyball: squads(volleyball, 12, '公交集团 电力工会 教师联队 港务海风'),
    newcomers: squads(football, 14, '云栖新军'),
    /** In no competition, and behind a password. */
    neighbours: squads(football, 6, '周三夜球', '8888'),
    empty: squads(football, 0, '等你加入'),
  }

  const { league, cup, hoops, neighbours, empty } = seeded
  for (const team of [league[0], cup[0], hoops[0]]) team.managerId = '1001'
  for (const team of [cup[4], ...seeded.closedDoors, ...seeded.arena, ...seeded.volleyball])
    team.districtId = District.haishu
  for (const team of [league[1], cup[2], seeded.friendlies[1], ...seeded.friendlies.slice(3)])
    team.managerId = '1003'
  for (const team of [...neighbours, ...empty]) team.managerId = '1002'
  hoops[1].managerId = '1004'
  seeded.badminton[0].managerId = '1005'

  const careers: [Team, place: number, userId: string, name: string][] = [
    [league[1], 9, '1001', '陈俊杰'],
    [seeded.badminton[0], 0, '1001', '陈俊杰'],
    [hoops[1], 1, '1004', '林雨'],
    [league[4], 10, '1004', '林雨'],
    [seeded.badminton[0], 1, '1005', '许羽彤'],
    [league[0], 15, '1006', '欧阳守一'],
  ]
  for (const [team, place, userId, name] of careers)
    Object.assign(team.members[place].player, { userId, name })

  const absences: [Team[], type: number, reason: string][] = [
    [[hoops[0], league[2], seeded.friendlies[0]], Absence.suspended, '追加停赛至赛季结束'],
    [
      [hoops[0], cup[1], seeded.friendlies[5], seeded.nightHoops[0]],
      Absence.injured,
      '右膝前交叉韧带撕裂，术后康复中',
    ],
    [[hoops[4], league[5], seeded.friendlies[0]], Absence.ill, '肺炎休养'],
    [[hoops[4], cup[3], seeded.nightHoops[5]], Absence.personal, '外派出差'],
  ]
  for (const [without, type, reason] of absences) {
    for (const { name, sportType, members } of without) {
      const player = players.add({ name: someName(new Random(reason + name)), sportType })
      members.push({ player, shirtNo: String(60 + type), role: 'player', absence: { type, reason } })
    }
  }
  seedJoins(league[0], players)
  seedJoins(hoops[0], players)
  return seeded
}

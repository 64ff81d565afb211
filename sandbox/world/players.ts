import { District } from './places.ts'
import { Random } from './random.ts'
import { Sport } from './sports.ts'
import { SportStore } from './store.ts'

/** What players say of themselves, under the keys that clients use. */
export interface PlayerDetails {
  sex: number
  age: number
  /** Years of playing. */
  ballAge: number
  height: string
  weight: string
  position: string
  /** 0 when ready to play. */
  playerState: number
  /** 1 left, 2 right. */
  useFoot?: number
  areaId?: number
  profession?: string
  signature?: string
  profile?: string
  honours?: string
  shirtNo?: string
  /** Drawn from the name until the player chooses one. */
  photo?: string
}

/** One person's career in one sport. Shirt numbers and roles belong to the teams. */
export interface Player {
  id: number
  name: string
  sportType: number
  /** The user whose career it is. */
  userId?: string
  /** Made up when first asked for: see `detailsOf`. */
  details?: Partial<PlayerDetails>
}

const POSITIONS: Record<number, string[] | undefined> = {
  [Sport.football]: ['守门员', '后卫', '中场', '前锋'],
  [Sport.basketball]: ['中锋', '小前锋', '大前锋', '得分后卫', '控球后卫'],
}
const PROFESSIONS = ['教师', '软件工程师', '设计师', '外卖骑手', '公务员', undefined]
const SIGNATURES = ['能跑就多跑一步', '踢到踢不动为止', undefined, '输赢都要吃夜宵']

/** A player's own record, which may be changed in place. */
export function detailsOf(player: Player): Partial<PlayerDetails> {
  if (player.details) return player.details
  const { id, sportType } = player
  const random = new Random(`details ${id}`)
  const age = random.int(19, 41)
  const tall = sportType === Sport.basketball ? 10 : 0
  player.details = {
    sex: 1,
    age,
    ballAge: random.int(2, age - 12),
    height: String(random.int(168, 186) + tall),
    weight: String(random.int(60, 82) + tall),
    position: random.pick(POSITIONS[sportType] ?? ['']),
    playerState: Number(random.chance(0.2)),
    useFoot: random.int(1, 2),
    areaId: random.pick(Object.values(District)),
    profession: random.pick(PROFESSIONS),
    signature: random.pick(SIGNATURES),
  }
  return player.details
}

const SURNAMES = [...'王李张刘陈杨黄赵周吴徐孙马朱胡郭何林高罗郑梁谢宋唐许韩冯邓曹', '欧阳']
const GIVEN = '子浩宇俊杰文博天明志泽嘉一晨凯家思承景立'
const GIVEN_END = '轩然航豪涛峰伟磊翔阳鹏辉睿东川远安恒松毅'

export const someName = (random: Random) =>
  random.pick(SURNAMES) + (random.chance(0.75) ? random.pick(GIVEN) : '') + random.pick(GIVEN_END)

export class Players extends SportStore<Player> {
  constructor() {
    super('player', '球员不存在')
  }

  add(player: Omit<Player, 'id'>): Player {
    return this._keep({ ...player, id: this._nextId() })
  }

  /** A user has at most one career in a sport. */
  ofUser(userId: string, sportType: number): Player | undefined {
    return this.all.find((player) => player.userId === userId && player.sportType === sportType)
  }
}

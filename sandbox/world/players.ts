import type { Random } from './random.ts'
import { SportStore } from './store.ts'

/** One person's career in one sport. Shirt numbers and roles belong to the teams. */
export interface Player {
  id: number
  name: string
  sportType: number
  /** The user whose career it is. */
  userId?: string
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

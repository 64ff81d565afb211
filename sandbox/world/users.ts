import { randomUUID } from 'node:crypto'
import { Refusal } from '../core/call.ts'
import { pictureUrl } from '../storage/files.ts'

export interface User {
  id: string
  nickName: string
  phoneNo: string
  /** 1 male, 2 female. */
  sex: number
  level: number
  signature: string
  vipId?: string
  /** Drawn from the name until the user chooses one. */
  photo?: string
}

export interface SignedIn {
  user: User
  accessToken: string
}

const SEEDS: [nickName: string, sex: number, level: number, signature: string, vipId?: string][] = [
  ['追风的阿杰', 1, 6, '周末不是在球场，就是在去球场的路上'],
  ['小鹿看球', 2, 12, '主队永远是青禾', '10001'],
  ['老周说球', 1, 21, '城市联赛的组织者，也是最吵的观众'],
  ['三分雨', 1, 3, '手感来了挡不住'],
  ['羽你同行', 2, 8, '每周二四晚，滨江馆见'],
  ['一个名字特别特别长的替补门将', 1, 1, ''],
]

export class Users {
  readonly all: User[] = SEEDS.map(([nickName, sex, level, signature, vipId], index) => ({
    id: String(1001 + index),
    phoneNo: String(13800000001 + index),
    nickName,
    sex,
    level,
    signature,
    vipId,
  }))

  private readonly _sessions = new Map<string, User>()

  byId(id: string): User | undefined {
    return this.all.find((user) => user.id === id)
  }

  byToken(token: string): User | undefined {
    return this._sessions.get(token)
  }

  signIn(id = this.all[0].id): SignedIn {
    const user = this.byId(id)
    if (!user) throw new Refusal('用户不存在')
    const accessToken = randomUUID()
    this._sessions.set(accessToken, user)
    return { user, accessToken }
  }

  expireSessions(): void {
    this._sessions.clear()
  }
}

/** A user as others see them. */
export function userJson(user: User, origin: string) {
  const { id, nickName, sex, level, signature, vipId } = user
  return {
    id,
    nickName,
    sex,
    level,
    signature,
    vipId,
    photo: user.photo ?? pictureUrl(origin, 'avatar', nickName),
    lvLabel: `Lv.${level}`,
    lvColor: level >= 10 ? '#FF8A00' : '#0090FF',
  }
}

/** A user as they see themselves. */
export function signedInJson({ user, accessToken }: SignedIn, origin: string) {
  return {
    ...userJson(user, origin),
    userName: user.phoneNo,
    phoneNo: user.phoneNo,
    province: '浙江',
    city: '杭州',
    updatedNickname: 1,
    accessToken,
  }
}

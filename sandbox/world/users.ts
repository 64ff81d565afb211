import { randomUUID } from 'node:crypto'
import { Refusal } from '../core/call.ts'
import { nthId } from './ids.ts'
import { Random } from './random.ts'

export const AuthStatus = { none: 0, verified: 1, underReview: 2 } as const

/** Of every seeded user. */
export const PASSWORD = 'korvel123'

export type Provider = 'wechat' | 'qq' | 'apple'

/** An account with one of the providers. */
export interface Identity {
  openid: string
  nickname: string
}

export const DETAIL_KEYS = [
  'province',
  'city',
  'areas',
  'height',
  'weight',
  'birthday',
  'profession',
  'emergencyContact',
  'emergencyContactPhone',
] as const

export interface User {
  id: string
  nickName: string
  /** Empty when none is bound. */
  phoneNo: string
  /** 1 male, 2 female. */
  sex: number
  level: number
  signature?: string
  vipId?: string
  /** Drawn from the name until the user chooses one. */
  photo?: string
  userName: string
  password?: string
  details: Partial<Record<(typeof DETAIL_KEYS)[number], string>>
  bindings: Partial<Record<Provider, Identity>>
  /** Registered, and has not saved a profile yet. */
  isNew?: boolean
  /** An `AuthStatus`; none when absent. */
  authStatus?: number
  realName?: { name: string; idCard: string }
  canLive?: boolean
  roomID?: string
  /** A streamer's cloud storage, in kilobytes. */
  storage?: { max: number; used: number[] }
}

export interface SignedIn {
  user: User
  accessToken: string
}

type Profile = Pick<User, 'nickName' | 'sex' | 'level'> & Partial<User>

const GIGABYTE = 2 ** 20

/** The accounts that the stand-in host offers. The first WeChat one belongs to the user without a phone. */
export const IDENTITIES: Record<Provider, Identity[]> = {
  wechat: ['只用微信的小周', '球场小旋风', '周末门将'].map((nickname, n) => ({
    openid: `wx-${n}`,
    nickname,
  })),
  qq: [{ openid: 'qq-0', nickname: '追球少年' }],
  apple: [{ openid: 'apple-0', nickname: '苹果球迷' }],
}

const NAMED: Profile[] = [
  { nickName: '追风的阿杰', sex: 1, level: 6, signature: '周末不是在球场，就是在去球场的路上' },
  {
    nickName: '小鹿看球',
    sex: 2,
    level: 12,
    signature: '主队永远是青禾',
    vipId: '10001',
    authStatus: AuthStatus.underReview,
  },
  {
    nickName: '老周说球',
    sex: 1,
    level: 21,
    signature: '城市联赛的组织者，也是最吵的观众',
    authStatus: AuthStatus.verified,
    realName: { name: '周建国', idCard: '330100197001010010' },
    canLive: true,
    roomID: '7001',
    storage: { max: 50 * GIGABYTE, used: [12 * GIGABYTE, 6.5 * GIGABYTE] },
  },
  { nickName: '三分雨', sex: 1, level: 3, signature: '手感来了挡不住' },
  {
    nickName: '羽你同行',
    sex: 2,
    level: 8,
    signature: '每周二四晚，滨江馆见',
    authStatus: AuthStatus.verified,
    realName: { name: '林羽', idCard: '330100199001010020' },
  },
  { nickName: '一个名字特别特别长的替补门将', sex: 1, level: 1, signature: '' },
]

const CROWD_SIZE = 54
/** From here on the crowd streams. */
const FIRST_STREAMER = 30
/** Of the first three; the fourth kind is a named user's. */
const CROWD_VIPS = ['10000', '10003', '10005']
// The lengths have no common factor, so no two of the crowd get the same name.
const HABITS = '爱跑步的 看台上的 北区 早起的 左脚 运河边的 不服输的'.split(' ')
const NAMES = '大熊 阿澈 橙子 小满 老猫 可乐 石头 米粒 海风 豆包 山竹'.split(' ')
const SIGNATURES = [
  '每场必到，风雨无阻',
  '踢得不好，喊得最响',
  undefined,
  '下班就去球场⚽',
  '从校队踢到公司队，再踢到小区队，膝盖换了一种疼法，热爱一点没变。周末缺人随时叫我，除了门将什么位置都能踢',
  '陪孩子看球，自己成了球迷',
  '输赢都要吃夜宵',
  '场边拍照的那个就是我',
]

function crowdProfile(n: number): Profile {
  const random = new Random(`crowd ${n}`)
  return {
    nickName: HABITS[n % HABITS.length] + NAMES[n % NAMES.length],
    sex: random.int(1, 2),
    level: random.int(1, 18),
    signature: SIGNATURES[n % SIGNATURES.length],
    vipId: CROWD_VIPS[n],
    ...(n >= FIRST_STREAMER && { canLive: true, roomID: String(7002 + n - FIRST_STREAMER) }),
  }
}

export class Users {
  readonly all: User[] = []
  /** The users to sign in as, 1001 to 1006. */
  readonly named = NAMED.map((profile) => this._add(profile))
  /** Those who fill lists of fans and members. */
  readonly crowd = Array.from({ length: CROWD_SIZE }, (_, n) => this._add(crowdProfile(n)))

  readonly phoneless = this._add({
    nickName: IDENTITIES.wechat[0].nickname,
    sex: 1,
    level: 2,
    phoneNo: '',
    bindings: { wechat: IDENTITIES.wechat[0] },
  })

  private readonly _sessions = new Map<string, User>()

  byId(id: string): User | undefined {
    return this.all.find((user) => user.id === id)
  }

  require(id: string): User {
    const user = this.byId(id)
    if (!user) throw new Refusal('用户不存在')
    return user
  }

  byPhone(phoneNo: string): User | undefined {
    return this.all.find((user) => user.phoneNo === phoneNo)
  }

  byIdentity(provider: Provider, openid: string): User | undefined {
    return this.all.find((user) => user.bindings[provider]?.openid === openid)
  }

  register(known: Partial<User>): User {
    const nickName = `球友${nthId('user', this.all.length)}`
    const blank = { phoneNo: '', password: undefined, details: {} }
    return this._add({ nickName, sex: 3, level: 1, isNew: true, ...blank, ...known })
  }

  /** The record stays, emptied, for the posts and comments that point at it. */
  erase(user: User): void {
    for (const [token, owner] of this._sessions) if (owner === user) this._sessions.delete(token)
    const { id } = user
    for (const key of Object.keys(user)) Reflect.deleteProperty(user, key)
    const blank = { phoneNo: '', userName: '', details: {}, bindings: {} }
    Object.assign(user, { id, nickName: '已注销用户', sex: 3, level: 1, ...blank } satisfies User)
  }

  byToken(token: string): User | undefined {
    return this._sessions.get(token)
  }

  signIn(id = this.named[0].id): SignedIn {
    const user = this.require(id)
    const accessToken = randomUUID()
    this._sessions.set(accessToken, user)
    return { user, accessToken }
  }

  expireSessions(): void {
    this._sessions.clear()
  }

  private _add(profile: Profile): User {
    const n = this.all.length
    const id = String(nthId('user', n))
    const user = {
      id,
      userName: `kvl${id}`,
      phoneNo: String(13800000001 + n),
      password: PASSWORD,
      details: { province: '浙江', city: '杭州' },
      bindings: {},
      ...profile,
    }
    this.all.push(user)
    return user
  }
}

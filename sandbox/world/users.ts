import { randomUUID } from 'node:crypto'
import { Refusal } from '../core/call.ts'
import { nthId } from './ids.ts'
import { Random } from './random.ts'

export interface User {
  id: string
  nickName: string
  phoneNo: string
  /** 1 male, 2 female. */
  sex: number
  level: number
  signature?: string
  vipId?: string
  /** Drawn from the name until the user chooses one. */
  photo?: string
}

export interface SignedIn {
  user: User
  accessToken: string
}

type Profile = Omit<User, 'id' | 'phoneNo'>

const NAMED: Profile[] = [
  { nickName: '追风的阿杰', sex: 1, level: 6, signature: '周末不是在球场，就是在去球场的路上' },
  { nickName: '小鹿看球', sex: 2, level: 12, signature: '主队永远是青禾', vipId: '10001' },
  { nickName: '老周说球', sex: 1, level: 21, signature: '城市联赛的组织者，也是最吵的观众' },
  { nickName: '三分雨', sex: 1, level: 3, signature: '手感来了挡不住' },
  { nickName: '羽你同行', sex: 2, level: 8, signature: '每周二四晚，滨江馆见' },
  { nickName: '一个名字特别特别长的替补门将', sex: 1, level: 1, signature: '' },
]

const CROWD_SIZE = 54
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
  }
}

export class Users {
  readonly all: User[] = []
  /** The users to sign in as, 1001 to 1006. */
  readonly named = NAMED.map((profile) => this._add(profile))
  /** Those who fill lists of fans and members. */
  readonly crowd = Array.from({ length: CROWD_SIZE }, (_, n) => this._add(crowdProfile(n)))

  private readonly _sessions = new Map<string, User>()

  byId(id: string): User | undefined {
    return this.all.find((user) => user.id === id)
  }

  require(id: string): User {
    const user = this.byId(id)
    if (!user) throw new Refusal('用户不存在')
    return user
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
    const user = { ...profile, id: String(nthId('user', n)), phoneNo: String(13800000001 + n) }
    this.all.push(user)
    return user
  }
}

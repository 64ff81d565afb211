// What the home tab asks for when it starts.
import { Code, type Handlers, OwnEnvelope } from '../../core/call.ts'
import { checkIn, checkInPoints, setCheckInRun } from '../../world/check_ins.ts'
import { District } from '../../world/places.ts'
import { perWorld, type World } from '../../world/world.ts'

const TABS = { 生涯: 1, 推荐: 2, 直播: 4, 小视频: 5, 同城: 3, 浙城赛: 6, 商城: 99 }
const TOPIC_TAB = 6

const choices = perWorld(() => ({ sendsTabs: true, areaCode: String(District.xihu) }))

/** With one of a type that no client knows. */
export function homeTabs(world: World) {
  if (!choices(world).sendsTabs) return undefined
  return Object.entries(TABS).map(([tabName, tabType], n) => ({
    tabId: n + 1,
    tabName,
    tabType,
    relatedID: tabType === TOPIC_TAB ? String(world.organisations.seeded.series.id) : undefined,
  }))
}

export const handlers: Handlers = {
  CityTxCode: ({ world }) => choices(world).areaCode,

  /** The old token stays good, for the calls that are on their way. */
  UserRefreshToken: (call) => ({ token: call.world.users.signIn(call.requireUser().id).accessToken }),

  UserSign(call) {
    const user = call.requireUser()
    checkIn(call.world, user)
    const { score, continueDays } = checkInPoints(call.world, user).slice(-1)[0]
    return new OwnEnvelope({
      code: Code.ok,
      status: 1,
      msg: continueDays === 7 ? '连续签到7天，大奖已到账' : '签到成功',
      data: { score, scoreUnit: '积分', continueDays },
    })
  },
}

export const controls: Handlers = {
  /** `{ sent: false }` leaves the clients to their built-in tabs. */
  homeTabs(call) {
    choices(call.world).sendsTabs = call.flag('sent') ?? true
  },

  /** Where the callers are: the area `code` of a city or a district. */
  callerCity(call) {
    choices(call.world).areaCode = call.text('code') ?? ''
  },

  /** The user `id` has signed in on the `days` before today. */
  signInRun: (call) =>
    setCheckInRun(call.world, call.world.users.require(call.requireText('id')), call.requireInt('days')),
}

/*
 * Seeds each world with live programmes and tells where each one stands by the clock. Status is
 * not stored but worked out from the start, the delay and the length whenever it is asked for.
 * Every activity owns a room that copies a streamer's and follows that status, so moving
 * `startsAt` is enough to change both.
 */
import { dayAt } from './dates.ts'
import { nthId } from './ids.ts'
import { type Room, roomsOf } from './rooms.ts'
import { perWorld, type World } from './world.ts'

export const ActivityStatus = { coming: 0, live: 1, ended: 2 } as const

const MINUTE = 60_000
const HOUR = 60 * MINUTE
/** Enough for a second page. */
const WEEKS = 12

/** A live programme, in a room of its own. */
export interface Activity {
  id: string
  title: string
  address: string
  startsAt: number
  /**
   * Milliseconds, counted from `startsAt` and not from the delayed start; `Infinity` never ends.
   */
  lasts: number
  /** How long after the announced start the streamer goes on air. */
  delay?: number
  room: Room
}

/**
 * A delay shortens the live time: with a start at 20:00, two hours and a delay of ten minutes, it
 * is live from 20:10 to 22:00.
 */
export function statusOf({ startsAt, lasts, delay = 0 }: Activity): number {
  if (Date.now() < startsAt + delay) return ActivityStatus.coming
  return Date.now() < startsAt + lasts ? ActivityStatus.live : ActivityStatus.ended
}

/** On a whole second, as replies spell times. */
export const inSeconds = (seconds: number) => Math.ceil(Date.now() / 1000 + seconds) * 1000

export const activitiesOf = perWorld((world) => {
  const rooms = roomsOf(world)
  let count = 0
  const add = (title: string, address: string, startsAt: number, { lasts = 2 * HOUR, host = 0 } = {}) => {
    // The count goes up before `visits` uses it below, so the first room shows 19,099 and the
    // twentieth 1,999. More than 22 activities would take it below zero.
    const id = String(nthId('activity', count++))
    const activity: Activity = {
      id,
      title,
      address,
      startsAt,
      lasts,
      room: {
        ...rooms[host],
        id: `8${id}`,
        name: title,
        scene: title,
        visits: 19_999 - count * 900,
        // A getter, because the status changes with time; spreading this room into another object
        // would freeze the value.
        get isOnline() {
          return statusOf(activity) === ActivityStatus.live
        },
      },
    }
    return activity
  }
  const activities = {
    draw: add('城市联赛下半程抽签仪式', '运河体育公园新闻厅', dayAt(1, 19)),
    threes: add('三分球大赛', '江干体育中心篮球馆', dayAt(3, 18.5)),
    lesson: add('基层裁判员公开课：越位与手球', '青训基地报告厅', dayAt(6, 14)),
    gala: add('年度草根体育颁奖晚会', '工人文化宫', dayAt(12, 19.5)),
    live: add('周末赛事前瞻', '运河体育公园新闻厅', dayAt(0), { lasts: Infinity }),
    ended: add('城市联赛上半程十佳进球回顾与颁奖', '工人文化宫', dayAt(-2, 20)),
    muted: add('青训公开课（已关闭聊天）', '青训基地报告厅', dayAt(0), { lasts: Infinity, host: 1 }),
    soon: add('赛前一分钟：首发名单发布', '运河体育公园新闻厅', 0, { lasts: 5 * MINUTE }),
  }
  activities.muted.room.muted = true
  // Hosts are rooms 1 to 12, on days 13, 20 and so on up to 90, so `roomsOf` must give at least 13
  // rooms.
  const weekly = Array.from({ length: WEEKS }, (_, n) =>
    add(`${rooms[n + 1].scene}·每周一播`, '线上直播', dayAt(13 + 7 * n, 20), { host: n + 1 }),
  )
  return { ...activities, all: [...Object.values(activities), ...weekly] }
})

/** Whenever it is looked up after its end, it is announced again a minute ahead. */
export function soonActivity(world: World): Activity {
  const { soon } = activitiesOf(world)
  // `soon` is seeded with start 0 and so has long ended, which makes the first lookup announce it.
  // It then stays put until its five minutes are over. The shared object is changed, so its room
  // and the `all` list follow.
  if (statusOf(soon) === ActivityStatus.ended) soon.startsAt = inSeconds(60)
  return soon
}

export const activityInRoom = (world: World, roomId: string) =>
  activitiesOf(world).all.find(({ room }) => room.id === roomId)

/** A streamer's or an activity's. */
export const roomWithoutMatch = (world: World, roomId: string) =>
  roomsOf(world).find(({ id }) => id === roomId) ?? activityInRoom(world, roomId)?.room

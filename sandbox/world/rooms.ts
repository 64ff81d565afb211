/*
 * Gives each user who may stream a live room, whose texts, sport and district come from cycling
 * through short lists by the user's position. Adding a streamer in the middle therefore changes
 * the rooms after it.
 */
import { FavoriteType } from './follows.ts'
import { District } from './places.ts'
import { Random } from './random.ts'
import { Sport } from './sports.ts'
import type { User } from './users.ts'
import { perWorld, type World } from './world.ts'

/** A streamer's own live room. */
export interface Room {
  id: string
  streamer: User
  name: string
  /** What its cover shows. */
  scene: string
  sportType: number
  districtId: number
  isOnline: boolean
  /** The streamer has closed the chat. */
  muted?: boolean
  /**
   * Falls steeply with position: the first room gets 86000 and the fourth 10750, plus 0 to 20
   * drawn from the streamer's id.
   */
  visits: number
}

// biome-ignore format: a word list
const SHOWS = [
  [Sport.football, ['城市联赛', '夜场约球', '赛后复盘', '青训课堂']],
  [Sport.basketball, ['街头三对三', '投篮训练', '业余联赛']],
] as const
const SLOGANS = [
  '场边第一视角',
  '边看边聊，欢迎连麦',
  '今晚不见不散',
  '全程解说，精彩不停，喜欢的朋友点个关注',
  '现场直击',
]
const DISTRICTS = [District.xihu, District.binjiang, District.haishu]

export const roomsOf = perWorld(({ users }): Room[] =>
  users.all
    .filter((user) => user.canLive)
    .map((streamer, n) => {
      const [sportType, scenes] = SHOWS[n % SHOWS.length]
      // The sport changes with every n, so the scene moves on only after both sports: n = 2 is
      // football again, with its second scene.
      const scene = scenes[Math.floor(n / SHOWS.length) % scenes.length]
      return {
        id: String(streamer.roomID),
        streamer,
        name: `${scene}：${SLOGANS[n % SLOGANS.length]}`,
        scene,
        sportType,
        districtId: DISTRICTS[n % DISTRICTS.length],
        isOnline: n % 4 !== 3,
        visits: Math.floor(86_000 / (n + 1) ** 1.5) + new Random(streamer.id).int(0, 20),
      }
    }),
)

export const heatOf = (world: World, { visits, streamer }: Room) =>
  visits + world.follows.to(FavoriteType.user, streamer.id).length

import type { Handlers } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { dayAt, timeText } from '../../world/dates.ts'
import { userJson } from '../../world/users.ts'
import { FavoriteType, follows } from '../follows/follows.ts'

const ACTIVITIES = [
  { id: '9001', title: '城市联赛下半程抽签仪式', address: '运河体育公园新闻厅', day: 1, hour: 19 },
  { id: '9002', title: '三分球大赛', address: '江干体育中心篮球馆', day: 3, hour: 18.5 },
  { id: '9003', title: '基层裁判员公开课：越位与手球', address: '青训基地报告厅', day: 6, hour: 14 },
  { id: '9004', title: '年度草根体育颁奖晚会', address: '工人文化宫', day: 12, hour: 19.5 },
]

export const handlers: Handlers = {
  LiveProgramList(call) {
    if ((call.int('page') ?? 1) > 1) return []
    const { nickName, photo, level, lvLabel, lvColor } = userJson(call.world.users.all[2], call.origin)
    return ACTIVITIES.map(({ day, hour, ...activity }) => ({
      ...activity,
      titleImg: pictureUrl(call.origin, 'cover', activity.title),
      roomID: `8${activity.id}`,
      status: 0,
      startTime: timeText(dayAt(day, hour)),
      isFav: follows(call, FavoriteType.liveActivity, activity.id),
      authorName: nickName,
      authorPhoto: photo,
      level,
      lvLabel,
      lvColor,
    }))
  },
}

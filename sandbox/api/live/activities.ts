import type { Call, Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import { dayAt, timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import { nthId } from '../../world/ids.ts'
import { userJson } from '../account/user_json.ts'
import { follows } from '../follows/follows.ts'

const ACTIVITIES = [
  { title: '城市联赛下半程抽签仪式', address: '运河体育公园新闻厅', day: 1, hour: 19 },
  { title: '三分球大赛', address: '江干体育中心篮球馆', day: 3, hour: 18.5 },
  { title: '基层裁判员公开课：越位与手球', address: '青训基地报告厅', day: 6, hour: 14 },
  { title: '年度草根体育颁奖晚会', address: '工人文化宫', day: 12, hour: 19.5 },
  { title: '周末赛事前瞻', address: '运河体育公园新闻厅', day: 0, hour: 0, status: 1 },
  { title: '城市联赛上半程十佳进球回顾与颁奖', address: '工人文化宫', day: -2, hour: 20, status: 2 },
].map((activity, n) => ({ status: 0, ...activity, id: String(nthId('activity', n)) }))

function programmeJson(call: Call, { day, hour, ...activity }: (typeof ACTIVITIES)[number]) {
  return {
    ...activity,
    titleImg: pictureUrl(call.origin, 'cover', activity.title),
    roomID: `8${activity.id}`,
    startTime: timeText(dayAt(day, hour)),
  }
}

export const handlers: Handlers = {
  LiveProgramList(call) {
    const { nickName, photo, level, lvLabel, lvColor } = userJson(call, call.world.users.named[2])
    const coming = ACTIVITIES.filter(({ status }) => status === 0)
    return pageByNumber(coming, call.int('page')).map((activity) => ({
      ...programmeJson(call, activity),
      isFav: follows(call, FavoriteType.liveActivity, activity.id),
      authorName: nickName,
      authorPhoto: photo,
      level,
      lvLabel,
      lvColor,
    }))
  },
}

export const showcase: Handlers = {
  /** One in each state, as match lists carry them. */
  programmes: (call) =>
    ACTIVITIES.slice(-3)
      .map((activity) => programmeJson(call, activity))
      .map((liveProgram) => ({ date: liveProgram.startTime, liveProgram })),
}

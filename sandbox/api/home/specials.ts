// What the editors put together: activities, selected specials and the knowledge base.
import { type Call, type Handlers, type Json, Refusal } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import { webAppUrl } from '../../web/origins.ts'
import { dayAt, timeText } from '../../world/dates.ts'
import { groupJson } from '../contents/contents.ts'

const PAGE = 10
/**
 * With the group of banners this makes up to 17 groups, enough for a second page of seven.
 */
const POSTS = 16
const ACTIVITIES = 1
const KNOWLEDGE_BASE = 1
const Type = { banners: 1001, competition: 1002, activity: 1029 } as const

type Entry = [title: string, topic: string]

const SELECTED: Entry[] = [
  ['城市联赛半程报告：三支球队只差两分，争冠悬念留到最后', '城市联赛'],
  ['本月五佳球', '五佳球'],
  ['下班以后：灯光球场上的他们', '约球'],
  ['一支草根球队的训练周记', '训练日常'],
  ['第一次上场是什么感觉', '新手上场'],
  ['赛后十分钟，我们这样复盘', '复盘打卡'],
  ['保级区的冬天', '城市联赛'],
  ['那些改变比分的远射', '五佳球'],
  ['周末去哪儿踢球', '约球'],
  ['替补席上的故事', '训练日常'],
  ['三十五岁开始学打球', '新手上场'],
  ['教练的战术板', '复盘打卡'],
]

const KNOWLEDGE: Entry[] = [
  ['越位到底怎么判', '新手上场'],
  ['赛前热身的十五分钟', '训练日常'],
  ['八人制足球的常用阵型与站位', '复盘打卡'],
  ['脚踝扭伤后的四十八小时', '训练日常'],
  ['走步与二次运球', '新手上场'],
  ['怎样挑一双合适的球鞋', '新手上场'],
  ['任意球的三种踢法', '五佳球'],
  ['联赛积分相同怎么排名', '城市联赛'],
  ['夏天比赛如何补水', '训练日常'],
  ['约一场友谊赛要准备什么', '约球'],
  ['守门员的站位', '复盘打卡'],
  ['挡拆入门', '复盘打卡'],
  ['赛后拉伸', '训练日常'],
  ['红黄牌与停赛', '城市联赛'],
]

/**
 * An ID is the position in the joined list: the 12 selected specials have 1 to 12, the 14 of the
 * knowledge base 13 to 26. A new entry anywhere but at the very end shifts the IDs after it.
 */
const SPECIALS = [...SELECTED, ...KNOWLEDGE].map(([title, topic], n) => ({ id: String(n + 1), title, topic }))

/**
 * `n` is the place in the list that was passed, not the ID, so both lists start with today's date.
 * Each item is a day older than the one before, and the second argument runs through 0.5, 5.5,
 * 10.5 and 15.5 so that the times differ as well.
 */
function itemsOf({ origin }: Call, specials: typeof SPECIALS): Json[] {
  return specials.map(({ id, title, topic }, n) => ({
    contentId: id,
    title,
    iconUrl: pictureUrl(origin, 'cover', topic),
    pubTime: timeText(dayAt(-n, 0.5 + ((n * 5) % 20))),
  }))
}

/**
 * This slice and the next rely on `SPECIALS` holding the selected ones first.
 */
export const specialItems = (call: Call) => itemsOf(call, SPECIALS.slice(0, SELECTED.length))
export const knowledgeItems = (call: Call) => itemsOf(call, SPECIALS.slice(SELECTED.length))

/** The open competitions, and after the first the web page for whoever wants to run one. */
export function activityItems({ world, origin }: Call): Json[] {
  const card = (title: string) => ({ title, iconUrl: pictureUrl(origin, 'feedBanner', `${title}|热门活动`) })
  // The first one is split off so that the card for the web page can go in second place. That card
  // has an `h5Url` where the others have a `contentId`.
  const [first, ...others] = world.competitions.all
    .filter(({ password }) => !password)
    .map(({ id, name, sportType }) => ({
      ...card(name),
      act: Type.competition,
      contentId: String(id),
      sportType,
    }))
  const h5Url = webAppUrl(origin, '/pages/CompetitionApplication/CompetitionApplication')
  return [first, { ...card('免费办一场自己的比赛'), act: Type.competition, h5Url }, ...others]
}

/** The posts on its topic, then others; the head comes with the first page only. */
function specialJson(call: Call, page: number): Json {
  // IDs are strings here, so the parameter is read as text. A missing or unknown one ends in the
  // refusal below.
  const special = SPECIALS.find(({ id }) => id === call.text('id'))
  if (!special) throw new Refusal('专题不存在')
  const { contents } = call.world
  // A `Set` keeps the first occurrence, so posts on the topic lead and do not come again among the
  // others. This compares objects, not IDs: both lists must hold the same post objects.
  const posts = [...new Set([...contents.onTopic(special.topic), ...contents.posts])].slice(0, POSTS)
  const groups: Json[] = posts.map((post) => groupJson(call, post))
  // Goes in before paging, so the banners are the fourth group of the first page and take up one
  // of its ten places. With fewer than three posts, `splice` puts them at the end.
  groups.splice(3, 0, { displayType: Type.banners, displayDatas: activityItems(call).slice(0, 3) })
  const { title, topic } = special
  const subject = { title, imgBanner: pictureUrl(call.origin, 'cover', topic), remark: `#${topic}# 编辑精选` }
  return { subject: page === 1 ? subject : null, subjectItems: pageByNumber(groups, page, PAGE) }
}

export const handlers: Handlers = {
  SubjectSelectedList(call) {
    // Whatever is not 1, a missing `getType` included, gets the selected specials.
    const items = call.int('getType') === KNOWLEDGE_BASE ? knowledgeItems(call) : specialItems(call)
    return pageByNumber(items, call.int('page'), PAGE)
  },

  Subject(call) {
    // The default matters to `specialJson`, which sends the head only when the page equals 1.
    const page = call.int('page') ?? 1
    if (call.int('fixedType') !== ACTIVITIES) return specialJson(call, page)
    const items = pageByNumber(activityItems(call), page, PAGE)
    // Each activity gets a group to itself, so the page size counts activities here.
    return { subjectItems: items.map((item) => ({ displayType: Type.activity, displayDatas: [item] })) }
  },
}

export const showcase: Handlers = {
  special: (call) => specialItems(call)[0],
}

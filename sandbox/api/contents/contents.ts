import { type Call, type Handlers, type Json, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { timeText } from '../../world/dates.ts'
import { type User, userJson } from '../../world/users.ts'
import { perWorld, type World } from '../../world/world.ts'
import { commentCount } from './comments.ts'

/** The card that a feed shows for the content. */
const DisplayType = { article: 1011, pictures: 1012, video: 1014, shortVideo: 1022 } as const
const RELATED_TO_TOPICS = -1

const SEEDS: [kind: keyof typeof DisplayType, title: string, topic: string, scenes: string][] = [
  ['pictures', '补时绝杀，这个周末值了[点赞]', '城市联赛', '入场 开球 争顶 扑救 任意球 绝杀 庆祝 谢场 合影'],
  ['article', '城市联赛半程盘点：三支球队只差两分，争冠悬念留到最后', '城市联赛', '半程盘点'],
  ['video', '本周五佳球：压哨三分领衔', '五佳球', '五佳球'],
  ['pictures', '新球拍开光，双打连赢三局', '羽毛球', '热身 发球 扣杀 赛点'],
  ['shortVideo', '替补门将的一天', '门将日常', '扑点球'],
  ['pictures', '雨后的球场，今晚七点照常开踢', '约球', '滨江球场'],
]

interface Content {
  id: string
  displayType: number
  title: string
  topic: string
  /** One picture for each. */
  scenes: string[]
  author: User
  time: number
  likedBy: Set<string>
}

/** Newest first. */
const contents = perWorld(({ users }: World) =>
  SEEDS.map(
    ([kind, title, topic, scenes], n): Content => ({
      id: String(n + 1),
      displayType: DisplayType[kind],
      title,
      topic,
      scenes: scenes.split(' '),
      author: users.all[(n + 1) % users.all.length],
      time: Date.now() - (n + 8) * 3_600_000,
      likedBy: new Set(users.all.slice(n + 1).map((user) => user.id)),
    }),
  ),
)

function named(call: Call): Content {
  const id = call.requireText('contentId')
  const content = contents(call.world).find((one) => one.id === id)
  if (!content) throw new Refusal('内容不存在或已删除')
  return content
}

function contentJson({ origin, user, world }: Call, content: Content): Json {
  const pictures = content.scenes.map((scene) => pictureUrl(origin, 'cover', scene))
  return {
    contentId: content.id,
    title: content.title,
    iconUrl: pictures[0],
    pubTime: timeText(content.time),
    user: userJson(content.author, origin),
    mediaList: pictures.map((url) => ({ littleImg: url, bigImg: url })),
    relatedType: RELATED_TO_TOPICS,
    topicNames: `#${content.topic}#`,
    commentCount: commentCount(world, content.id),
    likeCount: content.likedBy.size,
    isLike: Number(content.likedBy.has(user?.id ?? '')),
  }
}

export const handlers: Handlers = {
  ContentList(call) {
    const before = call.text('minTime')
    const page = contents(call.world).filter(({ time }) => !before || timeText(time) < before)
    const last = page.at(-1)
    return {
      list: page.map((one) => ({ displayType: one.displayType, displayDatas: [contentJson(call, one)] })),
      minTime: last && timeText(last.time),
    }
  },

  ContentDetail(call) {
    const { contentId, title, iconUrl, mediaList, ...shared } = contentJson(call, named(call))
    return {
      headList: {
        ...shared,
        detailId: contentId,
        htmlTitle: title,
        htmlTitleImg: iconUrl,
        mediaUrls: mediaList,
      },
      contentDatas: [],
    }
  },

  UserLikeCont(call) {
    const { id } = call.requireUser()
    const { likedBy } = named(call)
    if (!likedBy.delete(id)) likedBy.add(id)
  },

  UserPerson(call) {
    const user = call.world.users.byId(call.requireText('userID'))
    if (!user) throw new Refusal('用户不存在')
    return userJson(user, call.origin)
  },

  ContentDelete(call) {
    const user = call.requireUser()
    const content = named(call)
    if (content.author !== user) throw new Refusal('只能删除自己发布的内容')
    const all = contents(call.world)
    all.splice(all.indexOf(content), 1)
  },
}

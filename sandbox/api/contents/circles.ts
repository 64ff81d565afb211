// Circles and topics: their lists and pages, and what a user is told to follow.
import { type Call, type Handlers, type Json, Refusal } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Circle, Topic } from '../../world/circles.ts'
import type { Content } from '../../world/contents.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { User } from '../../world/users.ts'
import { perWorld } from '../../world/world.ts'
import { userJson } from '../account/user_json.ts'
import { follows } from '../follows/follows.ts'
import { feedJson, groupJson } from './contents.ts'
import { rankedTopics } from './feeds.ts'

const PAGE = 10
const HOT_TOPICS = 4
/**
 * The getType that asks for posts by likes; with another value, or none, postsJson answers with
 * the ordinary feed.
 */
const HOTTEST_FIRST = 1
const SUGGESTED = 4
/** In the order of their kinds, from 1. */
const TABS =
  '圈子 我的比赛 关注的比赛 管理的球队 加入的球队 关注的球队 我的赛事 参加的赛事 关注的赛事 我的机构'.split(
    ' ',
  )

/**
 * Counts the batches handed out per user in each world. Callers who are not signed in share the
 * undefined key, and so one counter.
 */
const batchesServed = perWorld(() => new Map<User | undefined, number>())

const logo = ({ origin }: Call, name: string) => pictureUrl(origin, 'competition', name)

/**
 * The figures that circles and topics have in common. The counts go out as text, but isFlow is the
 * number 0 or 1.
 */
function standing(call: Call, type: number, id: number, posts: Content[]) {
  return {
    followCount: String(call.world.follows.to(type, id).length),
    postCount: String(posts.length),
    isFlow: Number(follows(call, type, id)),
  }
}

function circleJson(call: Call, circle: Circle) {
  const { id, name, introduction } = circle
  return {
    circleId: String(id),
    circleName: name,
    circlePic: logo(call, name),
    introduction,
    ...standing(call, FavoriteType.circle, id, call.world.contents.about(circle)),
  }
}

function topicJson(call: Call, { id, name }: Topic) {
  return {
    topicId: String(id),
    topicName: `#${name}#`,
    topicPic: logo(call, name),
    ...standing(call, FavoriteType.topic, id, call.world.contents.onTopic(name)),
  }
}

function namedTopic(call: Call): Topic {
  // Clients may send the name as topicJson writes it, with a # on both sides, or bare.
  const name = call.requireText('topicName').replaceAll('#', '')
  const topic = rankedTopics(call.world).find((one) => one.name === name)
  if (!topic) throw new Refusal('话题不存在')
  return topic
}

/** By likes the cursor is the number of the page before. */
function postsJson(call: Call, posts: Content[]): Json {
  if (call.int('getType') !== HOTTEST_FIRST) return feedJson(call, posts)
  // Without a cursor this is page 1, and the answer's minTime "1" makes the next call ask for page
  // 2.
  const page = (call.int('minTime') ?? 0) + 1
  // Sorting a copy leaves the caller's array alone, and posts with equal likes keep their order.
  const hottest = posts.toSorted((a, b) => b.likedBy.size - a.likedBy.size)
  return { list: pageByNumber(hottest, page).map((one) => groupJson(call, one)), minTime: String(page) }
}

/** Authors, circles and topics in turn. Each has posts, and the caller follows none of them. */
function suggestions(call: Call): Json[] {
  const { contents, circles } = call.world
  // Yields a list of one or none, so that flatMap drops what has no posts or is already followed.
  const target = (type: number, id: number | string, name: string, photo: unknown, posts: Content[]) =>
    posts.length > 0 && !follows(call, type, id)
      ? [{ id: String(id), type, name, photo, remark: `${posts.length} 条动态` }]
      : []
  // The Set keeps one entry per author, in the order of their first post in the list. The caller
  // is left out.
  const authors = [...new Set(contents.posts.map(({ author }) => author))].filter((one) => one !== call.user)
  const kinds = [
    authors.flatMap((user) => {
      const posts = contents.posts.filter(({ author }) => author === user)
      return target(FavoriteType.user, user.id, user.nickName, userJson(call, user).photo, posts)
    }),
    circles.all.flatMap((one) =>
      target(FavoriteType.circle, one.id, one.name, logo(call, one.name), contents.about(one)),
    ),
    rankedTopics(call.world).flatMap(({ id, name }) =>
      target(FavoriteType.topic, id, name, logo(call, name), contents.onTopic(name)),
    ),
  ]
  // The turn is the position within a kind, and the stable sort keeps the kinds in order within a
  // turn. Authors A and B, circle C and topics T and U come out as A, C, T, B, U.
  return kinds
    .flatMap((all) => all.map((json, turn) => ({ json, turn })))
    .sort((a, b) => a.turn - b.turn)
    .map(({ json }) => json)
}

export const handlers: Handlers = {
  CircleTabs: () => TABS.map((tabName, at) => ({ tabId: String(at + 1), tabName, tabMobileType: at + 1 })),

  CircleCommunity: (call) =>
    pageByNumber(call.world.circles.all, call.int('page')).map((circle) => circleJson(call, circle)),

  CirlcleHome: (call) => ({ circle: circleJson(call, call.world.circles.require(call.int('communityId'))) }),

  CirlcleCont: (call) =>
    postsJson(call, call.world.contents.about(call.world.circles.require(call.int('communityId')))),

  CircleTopic(call) {
    const key = call.text('searchkey')?.trim() ?? ''
    // The key is matched against the name with its # signs, so both a bare part of the name and
    // one typed with # are found. An empty key finds every topic.
    const found = rankedTopics(call.world).filter(({ name }) => `#${name}#`.includes(key))
    return pageByNumber(found, call.int('page'), PAGE).map((topic) => topicJson(call, topic))
  },

  HotTopicList(call) {
    // The mark is set before paging, so it goes to the top four of the whole ranking and not to
    // the top four of each page.
    const ranked = rankedTopics(call.world).map((topic, place) => ({
      ...topicJson(call, topic),
      attributes: place < HOT_TOPICS ? [1] : [],
    }))
    return pageByNumber(ranked, call.int('page'), PAGE)
  },

  TopicHome: (call) => topicJson(call, namedTopic(call)),
  TopicCont: (call) => postsJson(call, call.world.contents.onTopic(namedTopic(call).name)),

  /** Every call brings the next batch, round and round. */
  SuggestedFollows(call) {
    const served = batchesServed(call.world)
    const batch = served.get(call.user) ?? 0
    // Calling this changes state: the counter moves on even if the client shows nothing of the
    // batch.
    served.set(call.user, batch + 1)
    const all = suggestions(call)
    // With 6 suggestions, the first batch takes positions 0 to 3 and the second 4, 5, 0 and 1. The
    // slice sets the batch size: fewer than four suggestions are not repeated within a batch, and
    // with none the remainder by zero is not reached. Following something shortens the list, which
    // shifts the later positions.
    return all.slice(0, SUGGESTED).map((_, at) => all[(batch * SUGGESTED + at) % all.length])
  },
}

export const showcase: Handlers = {
  circle: (call) => circleJson(call, call.world.circles.seeded.football),
}

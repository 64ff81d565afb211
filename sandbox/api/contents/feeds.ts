// The discovery tab.
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Content } from '../../world/contents.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { World } from '../../world/world.ts'
import { userJson } from '../account/user_json.ts'
import { activityItems } from '../home/specials.ts'
import { feedJson, groupJson } from './contents.ts'

const CLOCK_IN_TOPIC = '复盘打卡'
const CLOCK_INS = 6
const HOT_TOPICS = 6
const BANNERS = 1001
const LIVE_ROOMS = 1003

/** The topics with the most posts first. */
export function rankedTopics({ contents, topics }: World) {
  const counts = new Map<string, number>()
  // Posts without a topic are counted under the empty name. A topic that no post uses has no entry
  // in the map and ranks as 0.
  for (const { topic = '' } of contents.posts) counts.set(topic, (counts.get(topic) ?? 0) + 1)
  return topics.all.sort((a, b) => (counts.get(b.name) ?? 0) - (counts.get(a.name) ?? 0))
}

/** The streamers' rooms. */
function liveRoomGroup({ world, origin }: Call, count?: number): Json {
  // Users without a room are dropped, and the named ones come before the crowd, so a small count
  // favours them.
  const streamers = [...world.users.named, ...world.users.crowd].filter(({ roomID }) => roomID)
  // An undefined count makes slice return the whole list, which is how FindLive gets all the
  // rooms.
  const rooms = streamers.slice(0, count).map((user) => ({
    contentId: user.roomID,
    title: `${user.nickName}的直播间`,
    srcName: user.nickName,
    iconUrl: pictureUrl(origin, 'cover', user.nickName),
    hitsCount: world.follows.to(FavoriteType.user, user.id).length,
  }))
  return { displayType: LIVE_ROOMS, displayTypeDes: '热门直播', displayDatas: rooms }
}

/** A page of a feed; the first one has a banner and the streamers' rooms among its posts. */
export function promotedFeedJson(call: Call, contents: Content[]): Json {
  const page = feedJson(call, contents)
  // A cursor means a later page, which stays plain. An empty feed gets no promotions either.
  if (call.text('minTime') || page.list.length === 0) return page
  const { world, origin } = call
  const { league, cup, hoops } = world.competitions.seeded
  const banners = [league, cup, hoops].map(({ id, name, sportType }) => ({
    act: 1002,
    contentId: String(id),
    title: name,
    sportType,
    iconUrl: pictureUrl(origin, 'cover', name),
  }))
  // The order of the two insertions matters: the banner takes index 7, so index 12 for the rooms
  // already counts it and they follow the eleventh post. On a shorter page splice clamps to the
  // end, so after 3 posts come the banner and then the rooms. The cursor was set from the posts
  // beforehand and is not affected.
  page.list.splice(7, 0, { displayType: BANNERS, displayDatas: banners })
  page.list.splice(12, 0, liveRoomGroup(call, 2))
  return page
}

/** The users, circles and topics that the caller follows, each with its posts. */
function followed(call: Call): { json: Json; posts: Content[] }[] {
  const { world, origin } = call
  const { contents, circles, topics, users, follows } = world
  // Requires a signed-in user, so FollowContentList refuses anonymous callers through this line.
  const ids = (type: number) => follows.by(call.requireUser(), type).map(({ targetId }) => targetId)
  // Follows hold their target's id as text, hence the String() in the comparison. A followed id
  // that matches nothing is dropped, and the order of the follows is kept.
  const things = <T extends { id: number; name: string }>(
    type: number,
    all: T[],
    postsOf: (one: T) => Content[],
  ) =>
    ids(type)
      .flatMap((id) => all.filter((one) => String(one.id) === id))
      .map((one) => ({
        json: {
          id: String(one.id),
          type,
          name: one.name,
          photo: pictureUrl(origin, 'competition', one.name),
        },
        posts: postsOf(one),
      }))
  // Unlike circles and topics, users are looked up with require. They alone carry a status, which
  // is 1 for those who can go live.
  const people = ids(FavoriteType.user).map((id) => {
    const user = users.require(id)
    const { nickName: name, photo } = userJson(call, user)
    return {
      json: { id, type: FavoriteType.user, name, photo, status: Number(user.canLive === true) },
      posts: contents.posts.filter(({ author }) => author === user),
    }
  })
  return [
    ...people,
    ...things(FavoriteType.circle, circles.all, (circle) => contents.about(circle)),
    ...things(FavoriteType.topic, topics.all, ({ name }) => contents.onTopic(name)),
  ]
}

export const handlers: Handlers = {
  Find(call) {
    const { world } = call
    const sport = call.int('sportType')
    const isOfSport = ({ about }: Content) =>
      sport === undefined || !about || !('sportType' in about.target) || about.target.sportType === sport
    // The sport is filtered before the cut, so up to six posts of that sport are found even if
    // others come first.
    const clockIns = world.contents.onTopic(CLOCK_IN_TOPIC).filter(isOfSport).slice(0, CLOCK_INS)
    return {
      hotTopics: rankedTopics(world)
        .slice(0, HOT_TOPICS)
        .map(({ id, name }, place) => ({
          topicName: name,
          followCount: world.follows.to(FavoriteType.topic, id).length,
          rank: place + 1,
        })),
      contents: { list: clockIns.map((one) => groupJson(call, one)) },
    }
  },

  FindActivity: (call) => pageByNumber(activityItems(call), call.int('page')),

  FindLive: (call) => ({
    groupData: [{ groupName: '热门直播', groupKey: 'live', list: [liveRoomGroup(call)] }],
  }),

  ContentList: (call) => promotedFeedJson(call, call.world.contents.posts),

  FollowContentList(call) {
    const targets = followed(call)
    const wanted = new Set(targets.flatMap(({ posts }) => posts))
    // A post can be reached twice, say through its author and its topic; the Set merges these.
    // Filtering contents.posts, instead of joining the targets' lists, keeps the one order by time
    // that feedJson pages through.
    const posts = call.world.contents.posts.filter((one) => wanted.has(one))
    return { ...feedJson(call, posts), followData: targets.map(({ json }) => json) }
  },
}

export const controls: Handlers = {
  /** Copies of the posts there are, older than all of them. */
  repeatPosts(call) {
    const { contents } = call.world
    const { posts } = contents
    // Taken once, before the first copy is published, so the steps below count back from a fixed
    // time.
    const oldest = Math.min(...posts.map(({ time }) => time))
    for (let n = 0; n < call.requireInt('count'); n++) {
      // Cycles through the posts and gives each copy a time of its own: the first lies one minute
      // before the oldest post, the third three minutes. Copies start without likes, so they do
      // not repeat the popularity of their originals.
      contents.publish({ ...posts[n % posts.length], likedBy: [], time: oldest - (n + 1) * 60_000 })
    }
  },
}

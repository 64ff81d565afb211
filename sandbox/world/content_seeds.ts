/*
 * Fills a new Contents with the posts, short videos and comments that the world starts with. The
 * table posts come first, then comments, the crowd's short videos, the stories tied to the rest of
 * the world, and last the posts that have not passed review. Times are counted back from now and
 * `publish` sorts by them, so the order of the calls decides ids and lookups rather than places in
 * the feed.
 */
import type { ClipName } from '../media/samples.ts'
import { REVIEW, seedStories } from './content_stories.ts'
import { type Content, type ContentKind, Contents } from './contents.ts'
import type { User } from './users.ts'
import type { World } from './world.ts'

const POSTS: [kind: ContentKind, title: string, topic: string, scenes: string][] = [
  ['pictures', '补时绝杀，这个周末值了[点赞]', '城市联赛', '入场 开球 争顶 扑救 任意球 绝杀 庆祝 谢场 合影'],
  ['article', '城市联赛半程盘点：三支球队只差两分，争冠悬念留到最后', '城市联赛', '半程盘点'],
  ['video', '本周五佳球：压哨三分领衔', '五佳球', '五佳球'],
  ['pictures', '新球拍开光，双打连赢三局', '羽毛球', '热身 发球 扣杀 赛点'],
  ['shortVideo', '替补门将的一天', '门将日常', '扑点球'],
  ['pictures', '雨后的球场，今晚七点照常开踢', '约球', '滨江球场'],
]

const UNPUBLISHED: [title: string, review: Content['review']][] = [
  ['周三晚上的场地还有两个名额，AA', 'pending'],
  ['加微信领取内部球票，先到先得', 'refused'],
]

const CLIP_OF: Partial<Record<ContentKind, ClipName>> = { video: 'wide', shortVideo: 'portrait' }

const SHORT_VIDEOS: [title: string, topic: string, clip: ClipName][] = [
  ['三脚传递打穿防线，这次反击可以看十遍', '城市联赛', 'wide'],
  ['赛前抢圈，输的人请全队喝水', '训练日常', 'square'],
  ['下班后的夜场，灯一亮人就齐了', '约球', 'small1'],
  [
    '最后十秒连过三人，替补席全都冲进了场。练了一个夏天的配合，终于在正式比赛里打成了一次',
    '五佳球',
    'small4',
  ],
  ['第一次踢边后卫，跑到腿软', '新手上场', 'small2'],
  ['教练说这叫高位逼抢', '训练日常', 'small7'],
]
const SEEDED_SHORT_VIDEOS = 16

const TALK = [
  '这脚远射太漂亮了[点赞][点赞]',
  '现场看的，气氛比视频里还要好，下半场最后十分钟全场都站起来了，孩子回家路上还在说那个倒钩。下一轮在哪个场地？',
  '门将尽力了[流泪]',
  '约下周六的球，缺两个后卫⚽',
  '这球越位了吧[看VAR]',
  '求一个完整回放',
  '教练的换人很关键',
  '[666]',
]
const REPLIES = ['还是滨江体育公园', '同问']
/**
 * The oldest is 30 + 23 * 17 = 421 minutes old, still younger than its post at 480. With more than
 * 27, some would be older than the post.
 */
const COMMENTS = 24
/** Three pages of replies. */
const LONG_THREAD = 25

const minutesAgo = (minutes: number) => Date.now() - minutes * 60_000

/** A post by each named user. The newest has a discussion. */
export function seedContents(world: World): Contents {
  const { named, crowd } = world.users
  const contents = new Contents(world.topics)
  // The first two rows are picked out by position for the discussion and the review, so reordering
  // the table moves both.
  const [newest, review] = POSTS.map(([kind, title, topic, scenes], n) =>
    contents.publish({
      kind,
      title,
      topic,
      scenes: scenes.split(' '),
      video: CLIP_OF[kind] && { clip: CLIP_OF[kind] },
      author: named[(n + 1) % named.length],
      time: minutesAgo((n + 8) * 60),
      likedBy: named.slice(n + 1),
    }),
  )
  review.body = REVIEW
  review.about = { kind: 'competition', target: world.competitions.seeded.league }
  seedDiscussion(contents, newest, named)
  // The list is newest first, so this finds the latest post of named[0]. It must run before the
  // unpublished posts are added, which have the same author and could be found instead.
  const popular = contents.all.find(({ author }) => author === named[0])
  if (popular) seedCrowd(contents, popular, crowd)
  const clips = publishShortVideos(contents, crowd, SEEDED_SHORT_VIDEOS)
  // The clips are in the order of their creation, not of the feed, so these indexes hold whatever
  // else is published.
  clips[1].author = named[0]
  clips[1].likedBy.clear()
  clips[2].video = { clip: 'small1', shelf: 'refused' }
  seedStories(world, contents)
  for (const [title, review] of UNPUBLISHED) {
    contents.publish({
      kind: 'pictures',
      title,
      topic: '约球',
      scenes: ['滨江球场'],
      author: named[0],
      time: minutesAgo(9 * 60),
      review,
    })
  }
  return contents
}

/** Older than the other posts. */
export function publishShortVideos(contents: Contents, authors: User[], count: number): Content[] {
  return Array.from({ length: count }, (_, n) => {
    const [title, topic, clip] = SHORT_VIDEOS[n % SHORT_VIDEOS.length]
    // The list grows with each call, so every clip is an hour older than the one before. Likes
    // vary with n: 0, 1 and 4 give up to 12, 19 and 0.
    return contents.publish({
      kind: 'shortVideo',
      title,
      topic,
      scenes: [],
      video: { clip },
      author: authors[(n + 2) % authors.length],
      time: minutesAgo((contents.all.length + 24) * 60),
      likedBy: authors.slice(0, (n * 7 + 12) % 40),
    })
  })
}

/** Enough for several pages of its author's messages. */
function seedCrowd(contents: Contents, post: Content, crowd: User[]): void {
  for (const [n, author] of crowd.entries()) {
    post.likedBy.add(author)
    contents.comment({
      contentId: post.id,
      author,
      text: TALK[n % TALK.length],
      time: minutesAgo(20 + n * 13),
    })
  }
}

function seedDiscussion(contents: Contents, { id }: Content, users: User[]): void {
  // Likes run down and start again: with four users, n from 0 to 3 gives 3, 2, 1 and 0. The first
  // user is never among them.
  const nth = (n: number) => ({
    contentId: id,
    author: users[(n + 1) % users.length],
    likedBy: users.slice(1, users.length - (n % users.length)),
  })
  const thread = Array.from({ length: COMMENTS }, (_, n) =>
    contents.comment({ ...nth(n), text: TALK[n % TALK.length], time: minutesAgo(30 + n * 17) }),
  )
  thread[5].isDeleted = true
  thread[6].scene = '终场合影'
  thread[7].sticker = '球进了'
  // These replies are 5 to 53 minutes old and their parent is 64, so none comes before it.
  for (let n = 0; n < LONG_THREAD; n++) {
    contents.comment({
      ...nth(n),
      text: TALK[(n + 3) % TALK.length],
      time: minutesAgo(5 + n * 2),
      parent: thread[2],
    })
  }
  for (const [n, text] of REPLIES.entries()) {
    contents.comment({ ...nth(4 - n), text, time: minutesAgo(10 + n), parent: thread[1] })
  }
}

/*
 * Builds the JSON for a piece of content, both as a feed card and as a detail page, and handles
 * likes and deletion. contentJson makes the common fields; groupJson wraps them in a card,
 * feedJson pages such cards by time, and ContentDetail renames some of them and adds the body
 * blocks. The exported builders also serve the circle and discovery endpoints.
 */
import { type Call, type Handlers, type Json, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { CLIPS, videoCoverUrl, videoUrl } from '../../media/samples.ts'
import { pictureUrl } from '../../storage/files.ts'
import { webAppUrl } from '../../web/origins.ts'
import type { Block, Content } from '../../world/contents.ts'
import { timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import { NoticeType } from '../../world/notices.ts'
import { userJson } from '../account/user_json.ts'
import { relatedJson } from './related_json.ts'

/** The card that a feed shows for the content. */
const DisplayType = { article: 1011, pictures: 1012, video: 1014, shortVideo: 1022 } as const
const RELATED_NEWS = 3

/**
 * A scene is either a full address, passed through as it is, or a name from which a cover address
 * is made.
 */
const sceneUrl = (origin: string, scene: string) =>
  scene.startsWith('http') ? scene : pictureUrl(origin, 'cover', scene)

/** Where a content's video and its cover are. */
function videoAddresses({ origin }: Call, { id, video }: Content): { url?: string; cover?: string } {
  // A video with its own url already has the right shape and is returned unchanged; without a
  // video both fields stay undefined. What remains is a sample clip, whose shelf defaults to
  // replay.
  if (!video || 'url' in video) return video ?? {}
  const { clip, shelf = 'replay' } = video
  return { url: videoUrl(origin, clip, { shelf, id }), cover: videoCoverUrl(origin, clip) }
}

const named = (call: Call) => call.world.contents.require(call.requireText('contentId'))

export function contentJson(call: Call, content: Content): Json {
  const { origin, user, world } = call
  const { id, scenes } = content
  const pubTime = timeText(content.time)
  const { url, cover } = videoAddresses(call, content)
  // A video's cover replaces the scenes. With neither, iconUrl is undefined and mediaList is
  // empty.
  const pictures = cover ? [cover] : scenes.map((scene) => sceneUrl(origin, scene))
  return {
    contentId: id,
    title: content.title,
    act: DisplayType[content.kind],
    iconUrl: pictures[0],
    pubTime,
    h5Url: webAppUrl(origin, `/pagesLive/Details/DetailsOfInformation?contentId=${id}&pubTime=${pubTime}`),
    user: userJson(call, content.author),
    mediaList: pictures.map((picture) => ({ littleImg: picture, bigImg: picture, videoUrl: url })),
    srcName: content.source,
    ...relatedJson(call, content.about),
    topicNames: content.topic && `#${content.topic}#`,
    commentCount: world.contents.commentsOn(id).length,
    likeCount: content.likedBy.size,
    isLike: Number(user !== undefined && content.likedBy.has(user)),
    isFlow: Number(world.follows.has(user, FavoriteType.content, id)),
  }
}

export const groupJson = (call: Call, content: Content) => ({
  displayType: DisplayType[content.kind],
  displayDatas: [contentJson(call, content)],
})

/** The page of these posts, which are newest first, that the call's "minTime" asks for. */
export function feedJson(call: Call, contents: Content[]): { list: Json[]; minTime?: string } {
  const page = pageByCursor(contents, call.text('minTime'), ({ time }) => timeText(time))
  // The time of the last post is the cursor for the next page. An empty page has no minTime.
  const last = page.at(-1)
  return { list: page.map((one) => groupJson(call, one)), minTime: last && timeText(last.time) }
}

/**
 * The kind of a block is told by the property it has. What is left after the four tests is a
 * sample clip.
 */
function blockJson({ origin }: Call, { id }: Content, block: Block): Json {
  if ('html' in block) return { type: 1, content: block.html }
  if ('scene' in block) {
    const icon = sceneUrl(origin, block.scene)
    // sceneUrl returns a full address unchanged, so equality marks an outside picture. Just the
    // pictures addressed by name get the size query.
    return { type: 2, icon: icon === block.scene ? icon : `${icon}?w=320&h=180` }
  }
  if ('sticker' in block) {
    return { type: 3, gif: `${origin}/storage/stickers/${encodeURIComponent(block.sticker)}.png` }
  }
  if ('video' in block) {
    const { url, cover, seconds } = block.video
    return { type: 4, icon: cover, video: url, desc: block.caption, totalSeconds: String(seconds) }
  }
  return {
    type: 4,
    icon: videoCoverUrl(origin, block.clip),
    video: videoUrl(origin, block.clip, { shelf: 'replay', id }),
    desc: block.caption,
    totalSeconds: String(CLIPS[block.clip].seconds),
  }
}

function bodyOf({ body, video, scenes }: Content): Block[] {
  // A written body wins. Without one, a content with no video shows its scenes as picture blocks,
  // and one with a video shows that single block and not its scenes.
  if (body || !video) return body ?? scenes.map((scene) => ({ scene }))
  return ['url' in video ? { video } : { clip: video.clip }]
}

export const showcase: Handlers = {
  competitionNotice({ world, origin }) {
    const { cup } = world.competitions.seeded
    // The cup may have no notice; id and publishDate are then undefined, while comp is still
    // filled.
    const [notice] = world.contents.noticesOf(cup)
    return {
      id: notice?.id,
      publishDate: notice && timeText(notice.time),
      comp: {
        competitionID: cup.id,
        sportType: cup.sportType,
        competitionName: cup.name,
        competitionLogo: pictureUrl(origin, 'competition', cup.name),
      },
    }
  },

  article({ world }) {
    const article = world.contents.posts.find(({ body }) => body)
    return article ? { id: article.id, publishDate: timeText(article.time) } : {}
  },
}

export const handlers: Handlers = {
  ContentListByIds(call) {
    // The answer follows the order of contents.all, not that of the ids sent. Unknown ids are
    // skipped, and an id sent twice still gives one entry.
    const found = call.world.contents.all.filter(({ id }) => call.list('contentIds').includes(id))
    return { list: found.map((one) => groupJson(call, one)) }
  },

  ContentDetail(call) {
    const content = named(call)
    // Takes out the fields that the detail page names differently. The rest passes through shared,
    // so a field added to contentJson also appears in headList. circle can come from relatedJson
    // alone.
    const { contentId, title, iconUrl, h5Url, mediaList, circle, ...shared } = contentJson(call, content)
    return {
      headList: {
        ...shared,
        detailId: contentId,
        htmlTitle: title,
        htmlTitleImg: iconUrl,
        h5ContentUrl: h5Url,
        mediaUrls: mediaList,
        communityInfo: circle,
      },
      contentDatas: bodyOf(content).map((block) => blockJson(call, content, block)),
    }
  },

  ContentDetailNews(call) {
    const content = named(call)
    // The content is on its own topic, so it has to be taken out before the first three are cut.
    const others = call.world.contents.onTopic(content.topic ?? '').filter((one) => one !== content)
    return { list: others.slice(0, RELATED_NEWS).map((one) => groupJson(call, one)) }
  },

  UserLikeCont(call) {
    const user = call.requireUser()
    const content = named(call)
    call.world.contents.toggleLike(content, user)
    // Checked after the toggle, so that giving a like sends a notice and taking it back does not.
    if (content.likedBy.has(user))
      call.world.notices.send(content.author, NoticeType.like, '点赞了', user, content)
  },

  ContentDelete(call) {
    const user = call.requireUser()
    const content = named(call)
    // Compares the user objects themselves, so the author must be the same instance that the call
    // resolves to.
    if (content.author !== user) throw new Refusal('只能删除自己发布的内容')
    call.world.contents.remove(content)
  },
}

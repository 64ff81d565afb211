import { type Call, type Handlers, type Json, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { videoCoverUrl, videoUrl } from '../../media/samples.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Content } from '../../world/contents.ts'
import { timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import { NoticeType } from '../../world/notices.ts'
import { userJson } from '../account/user_json.ts'

/** The card that a feed shows for the content. */
const DisplayType = { article: 1011, pictures: 1012, video: 1014, shortVideo: 1022 } as const
const RELATED_TO_TOPICS = -1

const named = (call: Call) => call.world.contents.require(call.requireText('contentId'))

export function contentJson(call: Call, content: Content): Json {
  const { origin, user, world } = call
  const { id, video, scenes } = content
  const pictures = video
    ? [videoCoverUrl(origin, video.clip)]
    : scenes.map((scene) => pictureUrl(origin, 'cover', scene))
  const address = video && videoUrl(origin, video.clip, { shelf: video.shelf ?? 'replay', id })
  return {
    contentId: content.id,
    title: content.title,
    iconUrl: pictures[0],
    pubTime: timeText(content.time),
    user: userJson(call, content.author),
    mediaList: pictures.map((url) => ({ littleImg: url, bigImg: url, videoUrl: address })),
    relatedType: RELATED_TO_TOPICS,
    topicNames: `#${content.topic}#`,
    commentCount: world.contents.commentsOn(content.id).length,
    likeCount: content.likedBy.size,
    isLike: Number(user !== undefined && content.likedBy.has(user)),
    isFlow: Number(world.follows.has(user, FavoriteType.content, id)),
  }
}

export const groupJson = (call: Call, content: Content) => ({
  displayType: DisplayType[content.kind],
  displayDatas: [contentJson(call, content)],
})

export const handlers: Handlers = {
  ContentList(call) {
    const page = pageByCursor(call.world.contents.all, call.text('minTime'), ({ time }) => timeText(time))
    const last = page.at(-1)
    return {
      list: page.map((one) => groupJson(call, one)),
      minTime: last && timeText(last.time),
    }
  },

  ContentListByIds(call) {
    const found = call.world.contents.all.filter(({ id }) => call.list('contentIds').includes(id))
    return { list: found.map((one) => groupJson(call, one)) }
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
    const user = call.requireUser()
    const content = named(call)
    call.world.contents.toggleLike(content, user)
    if (content.likedBy.has(user))
      call.world.notices.send(content.author, NoticeType.like, '点赞了', user, content)
  },

  ContentDelete(call) {
    const user = call.requireUser()
    const content = named(call)
    if (content.author !== user) throw new Refusal('只能删除自己发布的内容')
    call.world.contents.remove(content)
  },
}

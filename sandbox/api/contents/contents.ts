import { type Call, type Handlers, type Json, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Content } from '../../world/contents.ts'
import { timeText } from '../../world/dates.ts'
import { userJson } from '../account/user_json.ts'

/** The card that a feed shows for the content. */
const DisplayType = { article: 1011, pictures: 1012, video: 1014, shortVideo: 1022 } as const
const RELATED_TO_TOPICS = -1

const named = (call: Call) => call.world.contents.require(call.requireText('contentId'))

function contentJson(call: Call, content: Content): Json {
  const { origin, user, world } = call
  const pictures = content.scenes.map((scene) => pictureUrl(origin, 'cover', scene))
  return {
    contentId: content.id,
    title: content.title,
    iconUrl: pictures[0],
    pubTime: timeText(content.time),
    user: userJson(call, content.author),
    mediaList: pictures.map((url) => ({ littleImg: url, bigImg: url })),
    relatedType: RELATED_TO_TOPICS,
    topicNames: `#${content.topic}#`,
    commentCount: world.contents.commentsOn(content.id).length,
    likeCount: content.likedBy.size,
    isLike: Number(user !== undefined && content.likedBy.has(user)),
  }
}

export const handlers: Handlers = {
  ContentList(call) {
    const page = pageByCursor(call.world.contents.all, call.text('minTime'), ({ time }) => timeText(time))
    const last = page.at(-1)
    return {
      list: page.map((one) => ({
        displayType: DisplayType[one.kind],
        displayDatas: [contentJson(call, one)],
      })),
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
    const user = call.requireUser()
    call.world.contents.toggleLike(named(call), user)
  },

  ContentDelete(call) {
    const user = call.requireUser()
    const content = named(call)
    if (content.author !== user) throw new Refusal('只能删除自己发布的内容')
    call.world.contents.remove(content)
  },
}

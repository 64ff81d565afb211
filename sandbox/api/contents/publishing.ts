// What users publish. Everything that it shows must have been uploaded before.
import { type Call, Done, type Handlers, isJson, type Json, Refusal } from '../../core/call.ts'
import { uploadedVideos } from '../../media/video_store.ts'
import { requireUpload } from '../../storage/uploads.ts'
import type { Block, Contents, UploadedVideo } from '../../world/contents.ts'
import { perWorld } from '../../world/world.ts'
import { feedJson } from './contents.ts'
import { requireSubject } from './related_json.ts'

const ItemType = { text: 1, picture: 2, video: 4 } as const
const SHORT_VIDEO = 2

/**
 * Each world has its own slot, so a refusal planned in one world can't hit a publication in
 * another.
 */
const next = perWorld((): { refusal?: string } => ({}))

/**
 * The ampersand has to go first. If it went last, it would escape the ampersand of an &lt; that
 * had just been written, and readers would see the code instead of the sign.
 */
const escapeHtml = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;')

export function requireUploadedVideo(call: Call, item: Json): UploadedVideo {
  const url = String(item.content)
  // An address that ends in /media/uploaded/ab12.mp4 gives the id ab12. When nothing matches, the
  // empty list leaves id undefined, and the next line refuses that in the same way as an unknown
  // id.
  const [, id] = /\/media\/uploaded\/(\w+)\.mp4$/.exec(url) ?? []
  if (!id || !uploadedVideos(call.world).has(id)) throw new Refusal('视频未上传')
  // A videoTime of 12.7 becomes 12, since parseInt stops at the point. One that is absent or
  // unreadable gives NaN, which turns into 0.
  return {
    url,
    cover: requireUpload(call, item.thumbnail),
    seconds: Number.parseInt(String(item.videoTime), 10) || 0,
  }
}

function itemsOf(call: Call): Json[] {
  let items: unknown
  try {
    items = JSON.parse(call.requireText('Content'))
  } catch {
    throw new Refusal('内容格式错误')
  }
  // One bad entry refuses the whole list. Because an empty list is refused too, callers can take
  // the first item without checking that there is one.
  if (!Array.isArray(items) || items.length === 0 || !items.every(isJson)) throw new Refusal('内容不能为空')
  return items
}

function blockOf(call: Call, item: Json): Block {
  // The text ends up in html, so it is escaped here; a text item without content becomes an empty
  // block instead of a refusal.
  if (item.type === ItemType.text) return { html: escapeHtml(String(item.content ?? '')) }
  if (item.type === ItemType.picture) return { scene: requireUpload(call, item.content) }
  if (item.type === ItemType.video) return { video: requireUploadedVideo(call, item) }
  throw new Refusal('内容格式错误')
}

/** For every endpoint that publishes. */
export function refuseOnRequest({ world }: Call): void {
  // The message is read and cleared before the throw, so it stops one publication and the same
  // request succeeds when sent again.
  const { refusal } = next(world)
  next(world).refusal = undefined
  if (refusal) throw new Refusal(refusal)
}

type Draft = Omit<Parameters<Contents['publish']>[0], 'author'>

/**
 * Handlers build the draft before this runs, so a draft that fails its own checks leaves a planned
 * refusal waiting. So does a signed-out call, because the user is required first.
 */
function publish(call: Call, draft: Draft, text = draft.title): Done {
  const author = call.requireUser()
  refuseOnRequest(call)
  // The first topic counts: "Go #cup# #final#" gives cup, and a text without a pair of signs
  // around a word gives undefined.
  const [, topic] = /#([^#\s]+)#/.exec(text) ?? []
  call.world.contents.publish({ ...draft, topic, author })
  return new Done('发布成功')
}

const aboutOf = (call: Call) => requireSubject(call, call.int('RelatedType'), call.text('RelatedTypeID'))

/** A text and the pictures below it. */
function postOf(call: Call) {
  // Items after the first are taken as pictures whatever type they state, and each must name an
  // upload.
  const [{ type, content }, ...pictures] = itemsOf(call)
  if (type !== ItemType.text || !content) throw new Refusal('内容不能为空')
  return { text: String(content), scenes: pictures.map((item) => requireUpload(call, item.content)) }
}

export const handlers: Handlers = {
  CirclePost(call) {
    const { text, scenes } = postOf(call)
    const isTopic = call.int('isTopic') === 1
    if (isTopic && !/#[^#\s]+#/.test(text)) throw new Refusal('请选择话题')
    return publish(call, {
      kind: 'pictures',
      title: text,
      scenes,
      about: isTopic ? undefined : aboutOf(call),
    })
  },

  PublishAlbum(call) {
    const { text, scenes } = postOf(call)
    // The text becomes the first block and each picture a block of its own, while scenes still
    // lists the pictures for the album itself.
    const body = [{ html: escapeHtml(text) }, ...scenes.map((scene) => ({ scene }))]
    const title = call.requireText('title')
    // The text is passed separately because the topic is looked for there, not in the album's
    // title.
    return publish(call, { kind: 'pictures', title, scenes, body, about: aboutOf(call) }, text)
  },

  PublishArticle(call) {
    const items = itemsOf(call)
    const title = call.text('Title') ?? ''
    if (call.int('ArticleType') === SHORT_VIDEO) {
      // A short video may be about nothing, but once an id is sent it must lead to a subject. An
      // article, further down, has to have one.
      const about = call.text('RelatedTypeID') ? aboutOf(call) : undefined
      const video = requireUploadedVideo(call, items[0])
      return publish(call, { kind: 'shortVideo', title, scenes: [], video, about })
    }
    const body = items.map((item) => blockOf(call, item))
    const cover = call.text('TitleImg')
    // The cover is the title picture if one was sent, otherwise the first picture in the body.
    // Text and video blocks add nothing to the flattened list, so an article without pictures gets
    // no scenes.
    const scenes = cover
      ? [requireUpload(call, cover)]
      : body.flatMap((one) => ('scene' in one ? one.scene : [])).slice(0, 1)
    return publish(call, {
      kind: 'article',
      title: call.requireText('Title'),
      scenes,
      body,
      about: aboutOf(call),
    })
  },

  /** What is published now passes at once. */
  MyPost(call) {
    const user = call.requireUser()
    const own = call.world.contents.all.filter(({ author }) => author === user)
    const page = feedJson(call, own)
    // The feed's entries don't carry the review, so each is matched to its content again by id.
    for (const { displayDatas } of page.list as { displayDatas: Json[] }[])
      for (const item of displayDatas) {
        const review = own.find(({ id }) => id === item.contentId)?.review
        // Pending gives undefined, refused gives false, and anything else, including content that
        // has no review, gives true.
        item.isValidate = review === 'pending' ? undefined : review !== 'refused'
      }
    return page
  },
}

export const controls: Handlers = {
  /** The next publication is refused with this message. */
  refusePublication(call) {
    next(call.world).refusal = call.text('msg') ?? '内容含有敏感信息，请修改后重试'
  },
}

/*
 * Checks a draft and turns it into the request for its type. `findProblem` names the first thing
 * that is lacking, or answers undefined; `send` checks nothing itself and reads the upload
 * addresses, so the pictures must be uploaded by then. Articles, albums and circle posts each have
 * their own call, and a topic goes out as a circle post with a mark.
 */
import type { AllCircleListBeanModel } from '@/models/content/all_circle_list_bean_model'
import type { HuatiDataModel } from '@/models/content/circle_models'
import { PubArticleModel, PublishArticleContent } from '@/models/content/publish_models'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { PubModel } from '@/service/pub_share_instance'
import type { PubArticleContentViewModel } from './article_blocks'
import { PubType } from './pub_type'

/** What the editor holds when "发布" is tapped. */
export interface Draft {
  pubType?: number
  title: string
  text: string
  topics: HuatiDataModel[]
  related?: AllCircleListBeanModel
  /** Of the grid; an article's cover. */
  images: PubModel[]
  blocks: PubArticleContentViewModel[]
  /** One for each picture among the blocks. */
  blockImages: PubModel[]
}

/** Why it can't be published yet. */
export function findProblem({
  pubType,
  title,
  text,
  topics,
  related,
  images,
  blocks,
}: Draft): string | undefined {
  // The order of the checks decides which message is shown when several things are lacking.
  const isArticle = pubType === PubType.article
  if ((isArticle || pubType === PubType.album) && !title) return '标题不能为空'
  if (isArticle ? blocks.length === 0 : !text) return '内容不能为空'
  if (pubType === PubType.album && images.length === 0) return '请选择至少一张图片'
  if (pubType !== PubType.topic) return related?.relatedName ? undefined : '请选择关联类型'
  // A picked topic counts only while its name still stands in the text, as the user may have
  // deleted it since. With 足球 picked, 我们 #足球 passes and 我们 doesn't.
  const isNamed = topics.some(({ topicName }) => topicName && text.includes(topicName))
  return isNamed ? undefined : '未选择话题或不存在此话题'
}

const _text = (content: string) => PublishArticleContent.of({ type: 1, content })
const _picture = ({ uploadUrl }: PubModel) => PublishArticleContent.of({ type: 2, content: uploadUrl })

/** Once all pictures are uploaded. */
export function send({ pubType, title, text, related, images, blocks, blockImages }: Draft): Promise<Reply> {
  const { minePublish } = new RequestTool()
  const { relatedType, relatedTypeID } = related ?? {}
  if (pubType === PubType.article) {
    // An iterator, so that only picture blocks move it on. For text, picture, text, picture the
    // second block takes `blockImages[0]` and the fourth `blockImages[1]`. The list must hold one
    // entry for each picture in the same order; with too few, `_picture` would throw on undefined.
    const pictures = blockImages.values()
    const content = blocks.map((block) =>
      block.blockType === 'text' ? _text(block.blockText) : _picture(pictures.next().value as PubModel),
    )
    const titleImg = images.at(0)?.uploadUrl ?? ''
    return minePublish.publishArticle(
      PubArticleModel.of({ title, content, articleType: 0, titleImg, relatedType, relatedTypeID }),
    )
  }
  // The text comes first, followed by the pictures in the order of the grid.
  const content = [_text(text), ...images.map(_picture)]
  if (pubType === PubType.album) {
    return minePublish.publishAtlas(PubArticleModel.of({ title, content, relatedType, relatedTypeID }))
  }
  // Sent as 1 or 0. For a topic the spread below adds nothing, so the related fields are left out.
  const isTopic = Number(pubType === PubType.topic)
  return minePublish.publishCirclePost(
    PubArticleModel.of({ content, isTopic, ...(!isTopic && { relatedType, relatedTypeID }) }),
  )
}

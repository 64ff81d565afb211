/*
 * Holds what the comment and like pages share: opening the content behind a message, the line that
 * says who did what and when, and the quote. Content with a video block is looked up by its ID and
 * handed to the short video player, while other content goes straight to the details page with its
 * ID and date.
 */
import { FavType } from '@/common/fav_type'
import type { CommentDetails } from '@/models/content/comment_models'
import { useNow } from '@/platform/clock'
import { whileHere } from '@/platform/navigator'
import type { ActionRunner } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { ContentDetailPageRouter } from '@/routes/entity/page_routers'
import { useRelation } from '@/service/use_relation'
import { ShortVideoView } from '@/txplayer/short_video_view'
import { G } from '@/utils/g'
import styles from './message.module.css'
import { chatTime, VIDEO_BLOCK } from './message_texts'

/** Opens what was commented on or liked. */
export async function openContent(action: ActionRunner, item: CommentDetails): Promise<void> {
  const { contentID: id = '', pubTime: publishDate, contentDatas } = item
  // One video block among several is enough. Content without blocks goes to the details page.
  if (!contentDatas?.some(({ type }) => type === VIDEO_BLOCK)) {
    return G.pushNamed('/contentDetails', ContentDetailPageRouter.of({ id, publishDate }))
  }
  const find = () => new RequestTool().find.contentListByIds([id])
  const found = await whileHere(action.run(find, { failure: '加载失败' }))
  // A lookup without a result ends here, so the message about empty data is kept for a reply that
  // holds no content.
  if (!found) return
  // One ID was asked for, so the first entry of the first group is the one wanted. A missing step
  // on the way gives undefined.
  const video = found.list?.[0]?.displayDatas?.[0]
  if (video) void ShortVideoView.startMyselfCallback([video])
  else G.toast('加载数据为空')
}

/** Who did it, and when. */
export function Deed({ item: { atUser, atTime }, verb }: { item: CommentDetails; verb: string }) {
  // The text depends on the present moment, so it is worked out through useNow and not once from
  // the message.
  const time = useNow(() => chatTime(atTime))
  const { is: isFollowed } = useRelation({ type: FavType.user, id: atUser?.id })
  return (
    <>
      <span className={styles.deed}>
        <strong className="ellipsis">{atUser?.nickName}</strong>
        {isFollowed && <small>已关注</small>}
        {verb}
      </span>
      <time>{time}</time>
    </>
  )
}

export function Quote({ text }: { text: string }) {
  return <span className={`${styles.quote} ellipsis`}>{text}</span>
}

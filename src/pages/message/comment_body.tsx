/*
 * Lists the comments that the user has received, each with its author, its text and a quote of
 * what it answers. MessageList does the paging and calls the request with the time to continue
 * from. A tap on the text or the quote opens the content through openContent, while the avatar
 * leads to the author.
 */
import { CusTextEmojiView } from '@/components/text/cus_text_emoji_view'
import type { CommentDetails } from '@/models/content/comment_models'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { Deed, openContent, Quote } from './content_message'
import styles from './message.module.css'
import { MessageList, UserMessage } from './message_list'
import { formatCommentData } from './message_texts'

/**
 * The likes page calls the same request with 1.
 */
const COMMENTS = 0

export default function CommentView() {
  const action = useAction()
  const row = (item: CommentDetails) => {
    // An empty title also gives way to the first block of the content. Without a title, a first
    // block of type 2 is quoted as "[图片]"; if that text is empty too, no quote is drawn.
    const quote = item.title || formatCommentData(item.contentDatas?.slice(0, 1))
    return (
      <UserMessage user={item.atUser}>
        <Deed item={item} verb="回复了" />
        <button type="button" onClick={() => openContent(action, item)}>
          <CusTextEmojiView
            className={styles.comment}
            text={formatCommentData(item.commentData?.contentDatas)}
            maxLines={10}
          />
          {quote && <Quote text={quote} />}
        </button>
      </UserMessage>
    )
  }
  return (
    <MessageList
      title="评论"
      request={(minTime) => new RequestTool().message.getMyGetComment(COMMENTS, minTime)}
      renderItem={row}
    />
  )
}

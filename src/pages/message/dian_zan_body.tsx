/*
 * Lists the likes that the user has received, using the same request, row parts and opening action
 * as the comments, but with the likes' own code.
 */
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { Deed, openContent, Quote } from './content_message'
import { MessageList, UserMessage } from './message_list'

const LIKES = 1

export default function DianZanView() {
  const action = useAction()
  // The deed and the quote sit in one button here, so a tap on either opens the content.
  return (
    <MessageList
      title="赞"
      request={(minTime) => new RequestTool().message.getMyGetComment(LIKES, minTime)}
      renderItem={(item) => (
        <UserMessage user={item.atUser}>
          <button type="button" onClick={() => openContent(action, item)}>
            <Deed item={item} verb="点赞了" />
            {item.title !== undefined && <Quote text={item.title} />}
          </button>
        </UserMessage>
      )}
    />
  )
}

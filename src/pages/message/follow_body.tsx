/*
 * Lists the notices of new followers, paged by time through MessageList. The rows show the
 * server's text and time as they come, and the avatar is the part that can be tapped.
 */
import { RequestTool } from '@/request/request_tool'
import { MESSAGE_KINDS } from './message_kinds'
import { MessageList, UserMessage } from './message_list'

export default function FollowView() {
  return (
    <MessageList
      title="关注"
      request={(minTime) => new RequestTool().message.getNotice(minTime, MESSAGE_KINDS.follow.noticeType)}
      renderItem={({ fromUser, cont, time }) => (
        <UserMessage user={fromUser}>
          <p>{cont}</p>
          <time>{time}</time>
        </UserMessage>
      )}
    />
  )
}

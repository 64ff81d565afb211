/*
 * Shows the notices of one message kind as a list with time, icon and text. MessageList asks for a
 * stretch of notices by passing `minTime`, and the kind supplies both the notice type to request
 * and the icon.
 */
import { RequestTool } from '@/request/request_tool'
import { Res } from '@/utils/look/res'
import styles from './message.module.css'
import type { MessageKind } from './message_kinds'
import { MessageList } from './message_list'

/** What the service itself has told the user. */
export function NoticeList({ title, kind }: { title: string; kind: MessageKind }) {
  return (
    <MessageList
      title={title}
      className={styles.notices}
      request={(minTime) => new RequestTool().message.getNotice(minTime, kind.noticeType)}
      renderItem={({ time, cont }) => (
        <article className={styles.notice}>
          <time>{time}</time>
          <img src={Res.png(kind.icon)} alt="" />
          <p>{cont}</p>
        </article>
      )}
    />
  )
}

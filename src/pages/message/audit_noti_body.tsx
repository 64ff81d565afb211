/*
 * Shows the audit notices by giving the shared notice list their kind and title.
 */
import { MESSAGE_KINDS } from './message_kinds'
import { NoticeList } from './notice_list'

export default function AuditNoti() {
  return <NoticeList title="审核通知" kind={MESSAGE_KINDS.audit} />
}

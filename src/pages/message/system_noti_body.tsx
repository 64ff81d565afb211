/*
 * Shows the system notices by handing their kind to NoticeList.
 */
import { MESSAGE_KINDS } from './message_kinds'
import { NoticeList } from './notice_list'

export default function SystemNoti() {
  return <NoticeList title="系统通知" kind={MESSAGE_KINDS.system} />
}

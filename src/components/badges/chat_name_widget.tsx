/*
 * Shows who sent a chat line, with the name cut after `maxLines` lines. The own-message mark and
 * the colon sit outside the clamped span, so cutting the name does not cut them.
 */
import type { CSSProperties } from 'react'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './badges.module.css'

interface Props {
  name?: string
  msg?: ChatMsgContentModel
  showColon?: boolean
  maxWidth?: number
  maxLines?: number
  className?: string
  style?: CSSProperties
}

/** The sender of a chat line, marked when it is the signed-in user. */
export function ChatNameWidget({ name, msg, showColon, maxWidth, maxLines = 1, className, style }: Props) {
  // Undefined when nobody is signed in. The Boolean check below then keeps a missing sender from
  // matching it and being marked.
  const ownID = useProvider(UserModelNoti).user?.id
  return (
    <span className={cx(styles.sender, className)} style={{ maxWidth: StyleUtil.css(maxWidth), ...style }}>
      <span className={cx('clamp', styles.name)} style={{ WebkitLineClamp: maxLines }}>
        {name}
      </span>
      {Boolean(ownID) && ownID === msg?.userID && <span className={styles.me}>我</span>}
      {showColon && '：'}
    </span>
  )
}

import { EmojiTool } from '@/components/text/emoji_tool'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import styles from './entry_banners.module.css'
import { type EntryProps, VideoPlayNewUserInState } from './video_play_new_user_in_view'

/** The strip under a chat list that tells who has come in, and then folds away. */
export function MatChatEnterViewDialog(props: EntryProps) {
  const { nickName = '', chatMsg = '' } = props.message
  const { visible } = useViewState(VideoPlayNewUserInState, props)
  return (
    <div className={cx(styles.strip, !visible && styles.folded)}>
      {visible && <p className="ellipsis">{EmojiTool.getMsgSpan(nickName + chatMsg, { fontSize: 28 })}</p>}
    </div>
  )
}

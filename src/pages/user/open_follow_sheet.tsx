import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { showSheet } from '@/platform/navigator'
import { type FollowListProps, FollowListType, MyFollowSubView } from './follow_list_view'
import styles from './follows/my_follow_sub.module.css'

/** The same list in a sheet: of a streamer in their room, of a player on their page. */
export function openFollowSheet(props: FollowListProps): void {
  const title = props.listType === FollowListType.fans ? '粉丝' : '关注'
  void showSheet(
    <SheetFrame aria-label={title} className={styles.sheet}>
      <SheetHeader>{title}</SheetHeader>
      <MyFollowSubView {...props} />
    </SheetFrame>,
  )
}

/*
 * Fixes the shared follow button to favourites of the user kind and to its large style;
 * `className` is added after that style.
 */
import { FavType } from '@/common/fav_type'
import { cx } from '@/platform/class_names'
import { FollowBtniew } from './follow_btniew'
import styles from './follow_btniew.module.css'

/** Follows a user. `className` is for other colours. */
export function AttBtn({ userID, className }: { userID: string | undefined; className?: string }) {
  return <FollowBtniew className={cx(styles.large, className)} favoriteID={userID} favType={FavType.user} />
}

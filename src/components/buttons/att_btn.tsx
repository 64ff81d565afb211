import { useState } from 'react'
import { FavType } from '@/common/fav_type'
import { cx } from '@/platform/class_names'
import { FollowBtniew } from './follow_btniew'
import styles from './follow_btniew.module.css'

interface Props {
  /** Read once: key the button by its user. */
  isFollow: boolean | undefined
  userId: string | undefined
  /** For other colours. */
  className?: string
}

/** Follows a user, and remembers the outcome itself. */
export function AttBtn({ userId, className, ...props }: Props) {
  const [isFollow, setFollow] = useState(props.isFollow)
  return (
    <FollowBtniew
      className={cx(styles.large, className)}
      favoriteId={userId}
      favType={FavType.user}
      isFollow={isFollow}
      onChanged={setFollow}
    />
  )
}

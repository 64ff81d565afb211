import { useState } from 'react'
import { FavType } from '@/common/fav_type'
import { useFavorites } from '@/components/lists/use_favorites'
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

/** Follows a user, and remembers the outcome itself, also that of other screens' buttons. */
export function AttBtn({ userId, className, ...props }: Props) {
  const [isFollow, setFollow] = useState(props.isFollow)
  useFavorites(FavType.user, (id, isFavorite) => {
    if (id === userId) setFollow(isFavorite)
  })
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

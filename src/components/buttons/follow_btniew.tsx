import type { ReactNode } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { cx } from '@/platform/class_names'
import { CardButton } from './card_tap'
import styles from './follow_btniew.module.css'
import { type FollowProps, useFollow } from './use_follow'

interface Props extends FollowProps {
  /** The label while followed. */
  text?: ReactNode
  unText?: ReactNode
  /** How it looks while not followed. */
  look?: 'filled' | 'outlined'
  /** For another size or other colours; `[aria-pressed="true"]` is the followed state. */
  className?: string
  /** The viewer's own card has the button too. */
  isOnOwn?: boolean
}

/** Follows anything, and shows what any screen has done to it. Its tap doesn't reach the row that it is in. */
export function FollowBtniew(props: Props) {
  const { text = '已关注', unText = '+关注', look = 'filled', className } = props
  const { isFollow, onTap } = useFollow(props)
  if (!props.isOnOwn && props.favType === FavType.user && CacheUserTool.isViewer(props.favoriteID))
    return null
  return (
    <CardButton
      className={cx(styles.follow, styles[isFollow ? 'followed' : look], className)}
      aria-pressed={isFollow}
      onTap={onTap}
    >
      {isFollow ? text : unText}
    </CardButton>
  )
}

import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { CardButton } from './card_tap'
import styles from './follow_btniew.module.css'
import { FollowBtniewState, type FollowProps } from './follow_btniew_state'

interface Props extends FollowProps {
  /** The label while followed. */
  text?: ReactNode
  unText?: ReactNode
  /** How it looks while not followed. */
  look?: 'filled' | 'outlined'
  /** Nothing to follow is known yet. */
  disabled?: boolean
  /** For another size or other colours; `[aria-pressed="true"]` is the followed state. */
  className?: string
}

/** Follows anything. Its tap doesn't reach the row that it is in. */
export function FollowBtniew(props: Props) {
  const { text = '已关注', unText = '+关注', look = 'filled', className } = props
  const state = useViewState(FollowBtniewState, props)
  return (
    <CardButton
      className={cx(styles.follow, styles[state.isFollow ? 'followed' : look], className)}
      aria-pressed={state.isFollow}
      disabled={props.disabled}
      onTap={() => state.onFollowClick()}
    >
      {state.isFollow ? text : unText}
    </CardButton>
  )
}

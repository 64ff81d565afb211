import type { ComponentProps } from 'react'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { sendFeedFollow } from '@/service/follow_req_service'
import type { Followable } from './card_actions'

type Props = Pick<ComponentProps<typeof FollowBtniew>, 'text' | 'unText' | 'className' | 'refresh'>

/** The follow button of every home card and row. The record gets the outcome even if its card has gone. */
export function CardFollowBtn({ target, ...props }: Props & { target: Followable }) {
  const send = async (isFollow: boolean) => {
    const isDone = await sendFeedFollow(target, isFollow)
    if (isDone) target.keep(isFollow)
    return isDone
  }
  const { favoriteId, favType, isFollow } = target
  return <FollowBtniew {...{ favoriteId, favType, isFollow, send }} {...props} />
}

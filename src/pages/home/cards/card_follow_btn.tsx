import type { ComponentProps } from 'react'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import type { FeedFollowTarget } from '@/service/follow_req_service'

type Props = Pick<ComponentProps<typeof FollowBtniew>, 'text' | 'unText' | 'className' | 'isOnOwn'>

/** The follow button of every home card and row. */
export function CardFollowBtn({ target, ...props }: Props & { target: FeedFollowTarget }) {
  return <FollowBtniew {...target} inFeed {...props} />
}

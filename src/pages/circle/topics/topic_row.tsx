/*
 * Adapts a topic to the general FollowRow. Remaining props go through untouched, but name and
 * follow are derived from the topic; Props omits both so that callers cannot supply their own.
 */
import type { ComponentProps } from 'react'
import { FavType } from '@/common/fav_type'
import { FollowRow } from '@/components/cards/follow_row'
import type { HuatiDataModel } from '@/models/content/circle_models'

interface Props extends Omit<ComponentProps<typeof FollowRow>, 'name' | 'follow'> {
  topic: HuatiDataModel
  /** Shows the loading overlay while a follow is on its way. */
  overlay?: boolean
  onLoginClosed: () => void
}

export function TopicRow({ topic, overlay, onLoginClosed, ...row }: Props) {
  return (
    <FollowRow
      {...row}
      name={topic.topicName}
      follow={{
        favoriteID: topic.topicID,
        favType: FavType.topic,
        unText: '+关注',
        overlay,
        refresh: onLoginClosed,
      }}
    />
  )
}

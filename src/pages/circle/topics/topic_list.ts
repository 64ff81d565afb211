/*
 * Combines a paged list of topics with the notices of follows. A notice changes the loaded items
 * in place, which is why setState has to be called afterwards to show it.
 */
import { FavType } from '@/common/fav_type'
import { type PagedListOptions, usePagedList } from '@/components/lists/paged_list'
import { useFavorites } from '@/components/lists/use_favorites'
import type { HuatiDataModel } from '@/models/content/circle_models'

/** The topics of `TopicRow`s. */
export function useTopicList(options: PagedListOptions<HuatiDataModel>) {
  const topics = usePagedList<HuatiDataModel>({ ...options, keyOf: ({ topicId }) => topicId })
  useFavorites(FavType.topic, (id, isFollow) => {
    for (const topic of topics.items) if (topic.topicId === id) topic.isFlow = Number(isFollow)
    topics.setState()
  })
  return topics
}

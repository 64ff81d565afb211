import type { ReactNode } from 'react'
import { DisView } from '@/components/display/dis_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { DisGroupModel } from '@/models/content/feed_models'
import { useAction } from '@/platform/view_state'
import { G } from '@/utils/g'
import { type DeleteFailures, deleteContent, type OpenContentOptions } from './content_actions'
import { ContentTap } from './content_tap'

export interface ContentRowOptions extends OpenContentOptions {
  /** The cards' variant: any but 0 has no close button. */
  displayType?: number
  /** For other margins, paddings or corners than the feed's. */
  cardClassName?: string
  /** Lies over the card. */
  markOf?: (item: DisDataModel) => ReactNode
  deleteTexts?: DeleteFailures & { done: string }
}

/** The card of a group's first item, which opens it and deletes it. */
export function FindListItemView({
  group,
  displayType,
  cardClassName,
  markOf,
  deleteTexts,
  ...options
}: ContentRowOptions & { group: DisGroupModel }) {
  const action = useAction()
  const item = group.displayDatas?.[0]
  if (!item) return null
  const onShareMenuDeleteClick = (data: DisDataModel) =>
    deleteContent(action, data, () => G.toast(deleteTexts?.done ?? '删除成功'), deleteTexts)
  return (
    <ContentTap action={action} item={item} groupType={group.displayType} options={options}>
      <DisView
        data={item}
        groupType={group.displayType}
        groupTitle={group.displayTypeDes || group.groupName}
        logo={group.groupImgUrl}
        displayType={displayType}
        className={cardClassName}
        shareMenuDeleteTap={onShareMenuDeleteClick}
      />
      {markOf?.(item)}
    </ContentTap>
  )
}

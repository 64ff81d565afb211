import type { ComponentProps } from 'react'
import { DisView } from '@/components/display/dis_view'
import { DisplayType } from '@/components/display/display_type'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { DisGroupModel } from '@/models/content/feed_models'
import { cx } from '@/platform/class_names'
import type { ContentList } from './content_list'
import styles from './content_list.module.css'
import { type ContentRowOptions, FindListItemView } from './find_list_item_view'

const BANNER = { height: 280, borderRadius: 16 }

interface Props extends Omit<ComponentProps<typeof PagedListView<DisGroupModel>>, 'renderItem'> {
  list: ContentList
  /** How the cards look and open. */
  rows?: ContentRowOptions
  /** For other side margins than the feed's. */
  rowClassName?: string
}

/** Every list of posts. It fills a flex column, and brings the gap above its first row unless it has a `head`. */
export function ContentListView({ rows, rowClassName, ...props }: Props) {
  const { head } = props
  const draw = (group: DisGroupModel) => {
    const { displayType, displayTypeDes, displayDatas: items = [] } = group
    if (displayType === DisplayType.banner || displayType === DisplayType.liveRooms) {
      return (
        <div className={styles.group}>
          <DisView data={items} groupType={displayType} groupTitle={displayTypeDes} banner={BANNER} />
        </div>
      )
    }
    return <FindListItemView {...rows} group={group} />
  }
  return (
    <PagedListView
      {...props}
      renderItem={(group, index) => (
        <div className={cx(styles.row, index === 0 && !head && styles.first, rowClassName)}>
          {draw(group)}
        </div>
      )}
    />
  )
}

import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { cx } from '@/platform/class_names'
import { showPopup } from '@/platform/navigator'
import type { ContentList } from './content_list'
import { ContentListView } from './content_list_view'
import { type PostSubject, PublishMenu } from './publish_menu'
import styles from './subject_feed.module.css'

interface Props {
  list: ContentList
  /** Without one nothing can be added. */
  subject?: PostSubject
  /** The page's coloured ground shows. */
  isOnColor?: boolean
}

/** The tab of posts about a match, a competition or a team, with the buttons that add one and that reload it. */
export function SubjectFeed({ list, subject, isOnColor }: Props) {
  const onReload = () => {
    list.controller.jumpTo(0)
    if (list.controller.beginRefresh()) void list.refresh()
  }
  return (
    <div className={cx(styles.feed, isOnColor && styles.onColor)}>
      <ContentListView list={list} rows={{ displayType: 1 }} />
      <CusPlazaRefView
        onTap={onReload}
        onPublish={subject && (() => void showPopup(<PublishMenu subject={subject} />))}
      />
    </div>
  )
}

import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { keepInView } from '@/components/collapsing/keep_in_view'
import { CusLoadErrorView, CusNoDataView } from '@/components/lists/empty_views'
import { cx } from '@/platform/class_names'
import { showPopup } from '@/platform/navigator'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import type { ContentList } from './content_list'
import { ContentListView } from './content_list_view'
import { type PostSubject, PublishMenu } from './publish_menu'
import styles from './subject_feed.module.css'

interface Props {
  list: ContentList
  /** Without one nothing can be added. */
  subject?: PostSubject
  /** The page's coloured ground shows, and what stands in for the posts is a white card. */
  isOnColor?: boolean
}

/** The tab of posts about a match, a competition or a team, with the buttons that add one and that reload it. */
export function SubjectFeed({ list, subject, isOnColor }: Props) {
  const side = StyleUtil.css(25)
  const lack = isOnColor ? { bgColor: '#fff', margin: `0 ${side} ${side}` } : { bgColor: 'transparent' }
  const onReload = () => {
    list.controller.jumpTo(0)
    if (list.controller.beginRefresh()) void list.refresh()
  }
  return (
    <div className={cx(styles.feed, isOnColor && styles.onColor)}>
      <ContentListView
        list={list}
        rows={{ displayType: 1 }}
        empty={<CusNoDataView {...lack} />}
        failed={<CusLoadErrorView {...lack} />}
      />
      {subject && (
        <button
          ref={keepInView}
          type="button"
          className={styles.publish}
          aria-label="发布"
          onClick={() => void showPopup(<PublishMenu subject={subject} />)}
        >
          <img src={Res.png('button_plaza_publish')} alt="" />
        </button>
      )}
      <CusPlazaRefView onTap={onReload} />
    </div>
  )
}

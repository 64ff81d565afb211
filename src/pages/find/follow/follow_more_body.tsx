/*
 * Offers one tab for each entry of FOLLOW_MORE_LISTS, with a paged list of things to follow in it.
 * Titles and pages are mapped from the same array in the same order, so one index selects a
 * matching pair. What differs between the tabs, namely the request, the way to open a row and the
 * favorite type, is taken from the entry.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { FollowRow } from '@/components/cards/follow_row'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { useAction } from '@/platform/view_state'
import styles from './follow.module.css'
import { FOLLOW_MORE_LISTS, type Followable, type FollowMoreList } from './follow_more_lists'

export default function FollowMoreBody() {
  const [index, setIndex] = useState(0)
  return (
    <div className={styles.morePage}>
      <AppNavBar title="关注更多" titleWeight={700} />
      <TabBar
        look="pill"
        className={styles.moreTabs}
        tabs={FOLLOW_MORE_LISTS.map(({ title }) => title)}
        index={index}
        onChange={setIndex}
      />
      <CusTabBarV index={index} onChange={setIndex}>
        {FOLLOW_MORE_LISTS.map((kind) => (
          <FollowMoreListView key={kind.title} kind={kind} />
        ))}
      </CusTabBarV>
    </div>
  )
}

/**
 * Knows nothing of circles, topics or streamers: a further kind needs only another entry in the
 * array, with a title of its own, since the title is the key.
 */
function FollowMoreListView({ kind }: { kind: FollowMoreList }) {
  const action = useAction()
  // The id that tells rows apart is also the favoriteID handed to the follow control below.
  const list = usePagedList<Followable>({ request: ({ page }) => kind.request(page), keyOf: ({ id }) => id })
  return (
    <PagedListView
      list={list}
      renderItem={(row) => (
        <FollowRow
          name={row.name}
          leading={<UserAvatar user={{ photo: row.pic }} size={88} borderWidth={2} borderColor="#eee" />}
          onTap={() => kind.open(row, action)}
          follow={{
            favoriteID: row.id,
            favType: kind.favType,
            needsSignIn: false,
          }}
        />
      )}
    />
  )
}

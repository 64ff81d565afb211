/*
 * Shows the user's courts in two tabs, managed and followed, with a button for adding one. Each
 * tab has its own paged list and its own set of unfolded cards, both keyed by the court's id. The
 * cards do the requests for changing and deleting and report back, and the list is then patched in
 * place instead of loaded again.
 */
import { useState } from 'react'
import { FavType } from '@/common/fav_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import type { PagedList } from '@/components/lists/paged_list'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { useFavorites } from '@/components/lists/use_favorites'
import { useUnfolded } from '@/components/lists/use_unfolded'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { StadiumDataModel } from '@/models/court/stadium_data_model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { CourtEditView } from '../court_edit_view'
import { CourtItemView } from './court_item_view'
import styles from './mine_court.module.css'

/** Their indexes are the server's types. */
const TABS = ['我管理的', '我关注的']
const FOLLOWED = 1

export default function MineCourtView() {
  const [index, setIndex] = useState(0)
  // Asks for a sign-in first; the form is opened without an id, for a new court.
  const add = () => {
    if (G.requireSignIn()) void CourtEditView.startMyselfCallback()
  }
  return (
    <>
      <AppNavBar
        titleView={
          <TabBar look="pill" className={styles.tabs} tabs={TABS} index={index} onChange={setIndex} />
        }
        actions={
          <button type="button" className={styles.add} aria-label="添加球场" onClick={add}>
            <img src={Res.png('album_add')} alt="" />
          </button>
        }
      />
      <CusTabBarV className={styles.page} index={index} onChange={setIndex}>
        {TABS.map((tab, type) => (
          <CourtListView key={tab} type={type} />
        ))}
      </CusTabBarV>
    </>
  )
}

function CourtListView({ type }: { type: number }) {
  const list: PagedList<StadiumDataModel> = usePagedList<StadiumDataModel>({
    request: ({ page }) => new RequestTool().stadium.myStadiumList(page, type),
    // It takes nothing away, and ends the list.
    get refused() {
      // Has to be read late: list is assigned when usePagedList returns, and reading it before
      // that would throw. During a reload with courts on show it gives undefined, otherwise an
      // empty page.
      return list.isReloading && list.items.length > 0 ? undefined : []
    },
    keyOf: (court) => court.stadiumID,
    isOwn: true,
    shows: 'stadium',
    failure: '',
  })
  // Just the followed tab depends on this; for managed courts the callback does nothing.
  useFavorites(FavType.stadium, () => type === FOLLOWED && void list.refreshQuietly())
  const unfolded = useUnfolded()
  return (
    <PagedListView
      list={list}
      onPull={unfolded.onPull}
      renderItem={(court) => (
        <CourtItemView
          type={type}
          court={court}
          isExpanded={unfolded.has(court.stadiumID)}
          onTap={() => unfolded.toggle(court.stadiumID)}
          onSaved={(saved) => {
            // The form was opened from the unfolded tools, so this toggle folds the card.
            unfolded.toggle(saved.stadiumID)
            list.setItems(list.items.map((one) => (one.stadiumID === saved.stadiumID ? saved : one)))
          }}
          onDeleted={() => list.remove(({ stadiumID }) => stadiumID === court.stadiumID)}
        />
      )}
    />
  )
}

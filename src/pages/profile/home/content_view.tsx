import { useRef } from 'react'
import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { CusNoDataView } from '@/components/lists/empty_views'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import styles from './home.module.css'

/** A player's posts. The server has none to offer yet. */
export function ContentView() {
  const list = usePagedList<never>({ request: async () => [] })
  const tab = useRef<HTMLDivElement>(null)
  const refresh = () => {
    void list.refresh()
    tab.current?.closest('[data-collapsing]')?.scrollTo(0, 0)
  }
  return (
    <div ref={tab} className={styles.tab}>
      <PagedListView list={list} renderItem={() => null} empty={<CusNoDataView bgColor="transparent" />} />
      <CusPlazaRefView onTap={refresh} />
    </div>
  )
}

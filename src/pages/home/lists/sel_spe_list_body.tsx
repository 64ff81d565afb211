/*
 * Shows the selected specials as a one-column paged list. The ground gets no `isPanel`, so it
 * stays grey in every phase, and the items are drawn transparent on it.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'
import { DisplaySelSpeView } from '../cards/display_sel_spe_view'
import { ListGround } from './list_ground'

/**
 * The `getType` of this list; the knowledge bases use 1 at the same endpoint.
 */
const SPECIALS = 0

export default function SelSpeListView() {
  const list = usePagedList<DisDataModel>({
    request: ({ page }) => new RequestTool().homeMore.subjectSelectedList({ getType: SPECIALS, page }),
    keepsRows: true,
  })
  return (
    <>
      <AppNavBar title="精选专题" />
      <ListGround>
        <PagedListView list={list} renderItem={(item) => <DisplaySelSpeView item={item} transparent />} />
      </ListGround>
    </>
  )
}

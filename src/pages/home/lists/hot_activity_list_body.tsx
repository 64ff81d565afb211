/*
 * Lists the hot activities page by page, with one card for each group that has something to show.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { DisGroupModel } from '@/models/content/feed_models'
import { RequestTool } from '@/request/request_tool'
import { HotActivityView } from '../cards/hot_activity_view'
import { ListGround } from './list_ground'

const ACTIVITIES = 1

export default function HotActivityListView() {
  const list = usePagedList<DisGroupModel>({
    request: async ({ page }) =>
      (await new RequestTool().homeMore.subject({ fixedType: ACTIVITIES, page })).subjectItems,
    // The card takes the first entry of displayDatas, so groups without any must be gone before
    // drawing. Without this test, HotActivityView would get undefined as its item.
    where: (group) => !!group.displayDatas?.length,
    keepsRows: true,
  })
  return (
    <>
      <AppNavBar title="热门活动" />
      <ListGround>
        <PagedListView
          list={list}
          renderItem={({ displayDatas = [] }) => <HotActivityView item={displayDatas[0]} />}
        />
      </ListGround>
    </>
  )
}

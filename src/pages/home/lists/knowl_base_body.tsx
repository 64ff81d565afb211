/*
 * Shows the knowledge bases as a page of their own: a bar with a share button above a two-column
 * paged list. The list's phase also decides the ground, so the white panel appears only at 'ready'
 * and the other phases stand on plain grey.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'
import { KnowleBaseItemView } from '../cards/knowl_base_view'
import { SharePageButton } from '../special/share_page_button'
import { ListGround } from './list_ground'

/**
 * Sent as `getType`; the specials page asks the same endpoint with 0.
 */
const KNOWLEDGE = 1
const WEB_PAGE = {
  path: '/pagesIndex/Recommend/MoreKnowledgebase',
  title: 'Korvel-更多知识库',
  text: '快人一步来Korvel看知识库',
}

export default function KnowlBasePage() {
  const list = usePagedList<DisDataModel>({
    request: ({ page }) => new RequestTool().homeMore.subjectSelectedList({ getType: KNOWLEDGE, page }),
    keepsRows: true,
  })
  return (
    <>
      <AppNavBar title="知识库" actions={<SharePageButton page={WEB_PAGE} />} />
      <ListGround isPanel={list.phase === 'ready'}>
        <PagedListView
          list={list}
          columns={2}
          gap={22}
          renderItem={(item, index) => <KnowleBaseItemView item={item} index={index} />}
        />
      </ListGround>
    </>
  )
}

/*
 * Lists the posts of one organisation, each request passing on the cursor that the list hands it.
 * The id is given to the list as its query as well, since it is what the request depends on.
 */
import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import { CusNoDataView } from '@/components/lists/empty_views'
import { RequestTool } from '@/request/request_tool'
import styles from './special_topic_dynamic_body.module.css'

const CARDS = { displayType: 1 }

export default function SpecialTopicDynamicView({ organizationID }: { organizationID: number | undefined }) {
  const list = useContentList({
    request: ({ cursor }) => new RequestTool().organization.organizationContentList(cursor, organizationID),
    keepsRows: true,
    query: [organizationID],
  })
  return <ContentListView list={list} rows={CARDS} rowClassName={styles.row} empty={<CusNoDataView />} />
}

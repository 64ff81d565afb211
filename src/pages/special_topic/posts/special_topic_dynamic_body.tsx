import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import { CusNoDataView } from '@/components/lists/empty_views'
import { RequestTool } from '@/request/request_tool'
import styles from './special_topic_dynamic_body.module.css'

const CARDS = { displayType: 1 }

export default function SpecialTopicDynamicView({ organizationId }: { organizationId: number | undefined }) {
  const list = useContentList({
    request: ({ cursor }) => new RequestTool().organization.organizationContentList(cursor, organizationId),
    keepsRows: true,
    query: [organizationId],
  })
  return <ContentListView list={list} rows={CARDS} rowClassName={styles.row} empty={<CusNoDataView />} />
}

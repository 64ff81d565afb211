/*
 * Lists a streamer's posts, asking for more by the list's cursor, sent as `minTime`, and not by
 * page number.
 */
import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import { RequestTool } from '@/request/request_tool'

export default function Posts({ userID }: { userID?: string }) {
  const list = useContentList({
    request: ({ cursor }) => new RequestTool().find.userCont({ minTime: cursor, userID }),
  })
  return <ContentListView list={list} />
}

import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import { RequestTool } from '@/request/request_tool'
import { OPENING } from './opening'
import styles from './user_posts.module.css'

export default function UserPostsBody({ userId }: { userId: string | undefined }) {
  const list = useContentList({
    request: async ({ cursor }) =>
      userId ? new RequestTool().find.userCont({ minTime: cursor, userID: userId }) : [],
    query: [userId],
  })
  return <ContentListView className={styles.posts} list={list} rows={OPENING} />
}

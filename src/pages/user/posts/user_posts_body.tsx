/*
 * Lists what one user has posted, handing the cursor of each page to the request as minTime.
 * Without a userID the list is empty and the server isn't asked.
 */
import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import { RequestTool } from '@/request/request_tool'
import { OPENING } from './opening'
import styles from './user_posts.module.css'

export default function UserPostsBody({ userID }: { userID: string | undefined }) {
  const list = useContentList({
    request: async ({ cursor }) =>
      userID ? new RequestTool().find.userCont({ minTime: cursor, userID }) : [],
    query: [userID],
  })
  return <ContentListView className={styles.posts} list={list} rows={OPENING} />
}

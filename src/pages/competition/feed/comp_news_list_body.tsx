/*
 * A page of its own for a competition's notices: a title bar above a list that loads page by page,
 * with the cursor sent as minTime.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { RequestTool } from '@/request/request_tool'
import styles from './comp_news_list.module.css'

/**
 * Spread into each request; the news tab calls the same method without it.
 */
const NOTICES = { getType: 1 }

export default function CompNewsListView({ args: comp }: { args: CompDetailsModel }) {
  const list = useContentList({
    // Hands on each page as it came, with or without a list.
    request: ({ cursor }) =>
      new RequestTool().competition.competitionNews({
        competitionID: comp.competitionID,
        minTime: cursor,
        sportType: comp.sportType,
        ...NOTICES,
      }),
    keepsRows: true,
  })
  return (
    <>
      <AppNavBar title="赛事公告" />
      <ContentListView className={styles.list} list={list} rows={{ comp }} />
    </>
  )
}

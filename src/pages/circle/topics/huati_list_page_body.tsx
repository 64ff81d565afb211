/*
 * Searches topics and lists them page by page, either to pick one or to open its page. The typed
 * text is both part of the request and the list's query, which ties the items to the current
 * search. Picking closes the page with the whole topic as its result, while the cancel button
 * closes it with none, so a caller must be ready for an undefined answer.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { SearchField } from '@/components/forms/search_field'
import { CusNoDataView } from '@/components/lists/empty_views'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { HuatiDataModel } from '@/models/content/circle_models'
import { useClose } from '@/platform/route_context'
import { RequestTool } from '@/request/request_tool'
import { CircleMainPageView } from '../circle_main_page_view'
import { TopicPicture } from '../topic_picture'
import { TopicRow } from './topic_row'
import styles from './topics.module.css'

/** With `args` a tap picks the topic; without, it opens the topic's page. */
export default function HuatiListPageBody({ args: picks }: { args?: boolean }) {
  const close = useClose()
  const [text, setText] = useState('')
  const topics = usePagedList<HuatiDataModel>({
    // An empty field sends searchkey as undefined, not as an empty string, so the unfiltered list
    // is requested without a search word.
    request: ({ page }) => new RequestTool().circle.getHuatiList(page, { searchkey: text || undefined }),
    keyOf: ({ topicID }) => topicID,
    query: [text],
  })
  return (
    <>
      <AppNavBar
        bgColor="var(--theme)"
        titleColor="#fff"
        brightness="dark"
        leading={<span className={styles.barStart} />}
        titleView={<SearchField onTheme hint="你可能感兴趣的话题" value={text} onChange={setText} />}
        actions={
          <Button look="text" className={styles.cancel} onClick={() => close()}>
            取消
          </Button>
        }
      />
      <PagedListView
        className={styles.list}
        list={topics}
        empty={<CusNoDataView borderRadius={0} />}
        renderItem={(topic) => (
          <TopicRow
            topic={topic}
            className={styles.listed}
            leading={<TopicPicture url={topic.topicPic} size={80} />}
            onTap={() => (picks ? close(topic) : CircleMainPageView.startMyself(topic.topicName))}
            onLoginClosed={() => void topics.refresh()}
          />
        )}
      />
    </>
  )
}

/*
 * Shows the ranking of hot topics under a decorated header. The paged list fetches the topics and
 * TopicRow draws each one, with its place in front and a HOT mark where the attributes contain
 * that value. A tap opens the topic's page, and the list is refreshed once a login started from a
 * row has closed.
 */
import '@/title_font.css'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { HuatiDataModel } from '@/models/content/circle_models'
import { RequestTool } from '@/request/request_tool'
import { Res } from '@/utils/look/res'
import { CircleMainPageView } from '../circle_main_page_view'
import { TopicRow } from './topic_row'
import styles from './topics.module.css'

const MEDALS = ['data_rank_one', 'data_rank_two', 'data_rank_three']
const HOT = 1

export default function FindTopicRankBody() {
  const topics = usePagedList<HuatiDataModel>({
    request: ({ page }) => new RequestTool().circle.getHotTopicList(page),
    keyOf: ({ topicID }) => topicID,
  })
  return (
    <>
      <div className={styles.rankHeader} style={{ backgroundImage: `url(${Res.png('find_topic_top_bg')})` }}>
        <AppNavBar bgColor="transparent" titleColor="#fff" brightness="dark" />
        <h2>热门话题榜单</h2>
        <p>话题互动热度排名</p>
      </div>
      <div className={styles.rankCard}>
        <PagedListView
          list={topics}
          renderItem={(topic, index) => (
            <TopicRow
              topic={topic}
              className={styles.ranked}
              leading={<RankNumber rank={index + 1} />}
              mark={topic.attributes?.includes(HOT) && <span className={styles.hot}>HOT</span>}
              overlay
              onTap={() => CircleMainPageView.startMyself(topic.topicName)}
              onLoginClosed={() => void topics.refresh()}
            />
          )}
        />
      </div>
    </>
  )
}

function RankNumber({ rank }: { rank: number }) {
  // Ranks count from 1 and the medals from 0. Rank 3 takes MEDALS[2]; rank 4 finds none and is
  // written as "04", while 100 keeps its three digits.
  const medal = MEDALS[rank - 1]
  return (
    <span className={styles.rank}>
      {medal ? <img src={Res.png(medal)} alt={`第${rank}名`} /> : String(rank).padStart(2, '0')}
    </span>
  )
}

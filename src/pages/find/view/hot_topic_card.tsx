/*
 * Draws the hot topics as a grid of buttons with rank and name, under a heading that links to the
 * full ranking. A tap opens the topic by its name set between hash signs; a topic without a name
 * ignores the tap.
 */
import { Icon } from '@/components/pictures/icons'
import type { FindTopicModel } from '@/models/content/feed_models'
import { CircleMainPageView } from '@/pages/circle/circle_main_page_view'
import { FindTopicRankV } from '@/pages/circle/find_topic_rank_view'
import { Res } from '@/utils/look/res'
import styles from './find_cards.module.css'

/** The topics run down the left column, then down the right one. */
export function HotTopicCard({ topics = [] }: { topics?: FindTopicModel[] }) {
  // Half the count, rounded up: five topics give three rows, so three stand on the left and two on
  // the right. At least one row is kept because CSS doesn't accept repeat(0, ...).
  const rows = Math.max(1, Math.ceil(topics.length / 2))
  return (
    <section className={styles.topics} aria-label="热门话题榜">
      <header>
        <img src={Res.png('button_pub_topic_circle')} alt="" />
        <h2>热门话题榜</h2>
        <button type="button" onClick={FindTopicRankV.startMyself}>
          查看更多
          <Icon name="forward" />
        </button>
      </header>
      <div className={styles.topicGrid} style={{ gridTemplateRows: `repeat(${rows}, max-content)` }}>
        {topics.map(({ topicName = '', rank }, at) => (
          <button
            key={at}
            type="button"
            onClick={() => topicName && CircleMainPageView.startMyself(`#${topicName}#`)}
          >
            <span data-rank={rank}>{rank}</span>
            <span className="ellipsis">{topicName}</span>
          </button>
        ))}
      </div>
    </section>
  )
}

/*
 * Shows a fixed voting result, with three medal winners over a background picture and a plain
 * numbered list below. The winners come from one constant and the lower places are counted on from
 * its length, so the two lists join without a gap. Nothing is loaded and no state is kept.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Icon } from '@/components/pictures/icons'
import { Res } from '@/utils/look/res'
import styles from './vote.module.css'

// Voting has no service yet, so its pages show a sample.
const PODIUM = [
  { name: '陈俊杰', votes: '98949票', medal: 'vote_gold' },
  { name: '林雨', votes: '1845票', medal: 'vote_silver' },
  { name: '许羽彤', votes: '100票', medal: 'vote_copper' },
]
/**
 * Counting starts after the podium: with three winners, row 0 gives 0 + 3 + 1 = 4 and row 9 gives
 * 13. A fourth winner would shift the range to 5 to 14.
 */
const PLACES = Array.from({ length: 10 }, (_, row) => row + PODIUM.length + 1)

/**
 * Podium entries are keyed by name, so two winners must not share one. The lower rows differ only
 * in their number.
 */
export default function VoteRankListView() {
  return (
    <>
      <div className={styles.head} style={{ backgroundImage: `url(${Res.png('vote_rank_bg')})` }}>
        <AppNavBar
          title="2021梦想成真 · 人气球员评选"
          titleColor="#fff"
          bgColor="transparent"
          brightness="dark"
          actions={<Icon name="more" className={styles.more} />}
        />
        <h2>排行榜</h2>
        <ol className={styles.podium}>
          {PODIUM.map(({ name, votes, medal }) => (
            <li key={name}>
              <div>
                <img src={Res.defaultAvatar} alt="" />
                <img src={Res.png(medal)} alt="" />
              </div>
              <b className="ellipsis">{name}</b>
              {votes}
            </li>
          ))}
        </ol>
      </div>
      <ol className={styles.places}>
        {PLACES.map((place) => (
          <li key={place}>
            <b>{place}</b>
            <img src={Res.defaultAvatar} alt="" />
            <div>
              王子轩
              <small>
                <i style={{ backgroundImage: `url(${Res.png('shirt_blue')})` }}>10</i>
                青禾联
              </small>
            </div>
            <em>8886票</em>
          </li>
        ))}
      </ol>
    </>
  )
}

/*
 * Draws the prize rankings as a head row and one card for each shown group. The names of the
 * places come from the first of all groups, so the head is the same however many groups are shown.
 */
import { DisplaySecHeadView } from '@/components/display/display_sec_head_view'
import type { OrganizPrizeRankModel } from '@/models/organization/organiz_prize_rank_model'
import styles from './summary.module.css'

interface Props {
  all: readonly OrganizPrizeRankModel[]
  shown: readonly OrganizPrizeRankModel[]
}

/** The first three places of each group, under the names of the places. */
export function PrizeRanks({ all, shown }: Props) {
  return (
    <>
      <DisplaySecHeadView title="赛事名次" hideMore className={styles.head} />
      <div className={styles.cards}>
        <RankRow isHead texts={all[0]?.groupRank?.map(({ rankName }) => rankName)} />
        {shown.map(({ groupName, groupRank }, at) => (
          <section key={at} className={styles.group}>
            <h3 className="ellipsis">{groupName}</h3>
            <RankRow texts={groupRank?.map(({ teamName }) => teamName)} />
          </section>
        ))}
      </div>
    </>
  )
}

/**
 * Draws three cells whatever it is given: a missing place leaves its cell blank, and places after
 * the third are dropped. For ['A', 'B'] the third cell is empty, so each row still has as many
 * cells as the head.
 */
function RankRow({ texts = [], isHead }: { texts?: (string | undefined)[]; isHead?: boolean }) {
  return (
    <div className={styles.ranks} data-head={isHead}>
      {[0, 1, 2].map((place) => (
        <span key={place} className="clamp">
          {texts[place]}
        </span>
      ))}
    </div>
  )
}

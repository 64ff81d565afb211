/*
 * Puts a player's placings into a titled card, as an ordered list in the order they were given.
 * The card decides between the list and the no-data view, so the list itself is only rendered with
 * at least one entry.
 */
import { CusCardView } from '@/components/containers/containers'
import { CusNoDataView } from '@/components/lists/empty_views'
import type { BkbPlayerHonorModel } from '@/models/player/player_honors'
import { Res } from '@/utils/look/res'
import { placeName } from '@/utils/sport/stage_names'
import styles from './honors.module.css'

/**
 * An undefined rank gives '-'. Otherwise a name from `placeName` wins, and a rank it has no name
 * for is spelt out, as 第 12 名 for 12.
 */
function _placeText(rank: number | undefined): string {
  return rank === undefined ? '-' : (placeName(rank) ?? `第 ${rank} 名`)
}

/** The placings in competitions, as a time line in a card. */
export function HonorCard({ honors = [] }: { honors?: readonly BkbPlayerHonorModel[] }) {
  // Three placings give 荣誉(3); with none the number is dropped instead of showing 0.
  const title = honors.length > 0 ? `荣誉(${honors.length})` : '荣誉'
  return (
    <CusCardView title={title} titleSize={34} titleColor="#101010" titleWeight={700} className={styles.card}>
      {honors.length > 0 ? (
        <PlayerHonorTimeLineView honors={honors} />
      ) : (
        <CusNoDataView height={300} bgColor="transparent" />
      )}
    </CusCardView>
  )
}

/**
 * Entries are keyed by position, since nothing read here identifies a placing.
 */
function PlayerHonorTimeLineView({ honors }: { honors: readonly BkbPlayerHonorModel[] }) {
  return (
    <ol className={styles.line}>
      {honors.map(({ rank, competitionName, startDate }, at) => (
        <li key={at}>
          <div className={styles.rail}>
            <img className={styles.cup} src={Res.png('my_match')} alt="" />
            <img src={Res.iconV} alt="" />
          </div>
          <div className={styles.honor}>
            <b className="ellipsis">{_placeText(rank)}</b>
            <h3 className="clamp">{competitionName ?? '-'}</h3>
            <time className="ellipsis">{startDate ?? '-'}</time>
          </div>
        </li>
      ))}
    </ol>
  )
}

/*
 * Draws the head of a ranking of players, teams or fans, with a title and a podium of three. The
 * two flags choose the title, the header and the kind of avatar, while the entries are drawn in
 * the order in which they come. An empty list replaces the podium with the placeholder, or with
 * the view for no data if there is none.
 */
import type { ReactNode } from 'react'
import { CusNoDataView } from '@/components/lists/empty_views'
import { CusDefCircleImgView } from '@/components/pictures/def_images'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './podium.module.css'
import { type OnSupport, SupportButton } from './rank_rows'
import { RANK_TITLES, RankType } from './ranking'

/** The sizes of the pictures inside their rings. */
const PLACES = [
  { className: styles.first, size: 157 },
  { className: styles.second, size: 114 },
  { className: styles.third, size: 117 },
]

/**
 * Nothing is sorted or loaded here; the caller brings the entries and does the work behind both
 * handlers.
 */
interface Props {
  /** Best first; only three are shown. */
  rankList?: readonly PlayerRankModel[]
  /**
   * Wins over `isTeam` when both are set. With neither, the ranking is the players'.
   */
  isContribution?: boolean
  isTeam?: boolean
  /** Between the players and the fans. */
  onSwitch?: () => void
  /**
   * Gets the `playerID` of the entry whose button was tapped. Fans have no button, so it isn't
   * called for them.
   */
  onSupport?: OnSupport
  /** In place of the empty view: that the ranking is loading, or has failed to. */
  placeholder?: ReactNode
}

/** The head of a ranking: its title, and the first three on a podium. */
export function PlayerSuppTopView(props: Props) {
  // A missing list counts as an empty one, so a caller may leave it out while nothing is loaded.
  const { rankList = [], isContribution, isTeam, onSwitch, placeholder } = props
  const isEmpty = rankList.length === 0
  // The same title serves as the heading and as the section's label for screen readers.
  const title = RANK_TITLES[isContribution ? RankType.contribution : isTeam ? RankType.team : RankType.player]
  return (
    <section
      className={cx(styles.panel, isEmpty && styles.empty)}
      style={{ backgroundImage: isEmpty ? undefined : `url("${Res.png('player_support_top_bg')}")` }}
      aria-label={title}
    >
      {isContribution ? (
        <header className={styles.centred}>
          <button type="button" aria-label="返回球员支持榜" onClick={onSwitch}>
            <img src={Res.png('icon_back')} alt="" />
          </button>
          <h2>{title}</h2>
        </header>
      ) : (
        <header>
          <h2 style={{ backgroundImage: `url("${Res.select}")` }}>{title}</h2>
          {!isTeam && (
            <button type="button" onClick={onSwitch}>
              {'贡献榜>'}
            </button>
          )}
        </header>
      )}
      {isEmpty ? (placeholder ?? <CusNoDataView height={300} bgColor="transparent" />) : _buildRank(props)}
    </section>
  )
}

/**
 * Called as a plain function with the whole props, and only when there is at least one entry.
 */
function _buildRank({ rankList = [], isContribution, onSupport }: Props) {
  return (
    <ol className={styles.podium}>
      {PLACES.map(({ className, size }, at) => {
        // The loop runs over the three places and not over the entries, so a short ranking keeps
        // its shape. With two entries the third `entry` is undefined: its place shows no name, a
        // count of 0 and no support button. Entries after the third are ignored.
        const entry = rankList.at(at)
        return (
          <li key={at} className={className}>
            <span className={styles.avatar}>
              {isContribution ? (
                <UserAvatar user={entry} size={size} badgeRight={2} />
              ) : (
                <CusDefCircleImgView url={entry?.photo} width={size} height={size} />
              )}
            </span>
            <h3 className={cx('ellipsis', styles.name)}>{entry?.playerName}</h3>
            <img
              className={styles.medal}
              src={Res.png(`player_support_rank${at + 1}`)}
              alt={`第${at + 1}名`}
            />
            <span className={styles.label}>赞数</span>
            <b className={cx('ellipsis', styles.count)}>{entry?.likeNum ?? 0}</b>
            {entry && !isContribution && (
              <SupportButton className={styles.button} entry={entry} onSupport={onSupport} />
            )}
          </li>
        )
      })}
    </ol>
  )
}

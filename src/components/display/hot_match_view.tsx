/*
 * Draws matches as cards in a strip, each with two team rows and a line for competition and time.
 * `HotMatchView` skips items without a match and picks the keys, each card follows the pushes for
 * its match, and the team rows get that live record from the card. A tap goes to the owner's
 * `onTap` if there is one, and otherwise opens the match.
 */
import { useLiveMatch } from '@/cache/match_web_socket_cache'
import { MatStateType } from '@/common/match_status'
import type { Side } from '@/components/match_card/match_card_texts'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { cx } from '@/platform/class_names'
import { useNow } from '@/platform/clock'
import { Res } from '@/utils/look/res'
import { scoreText, timeText } from './hot_match_texts'
import styles from './hot_match_view.module.css'

interface StripProps {
  items: readonly DisDataModel[]
  /** In place of opening the match. */
  onTap?: (item: DisDataModel) => void
  className?: string
}

/** The strip of matches, two in view. Its owner joins their pushes. `className` may set `--strip-margin`. */
export function HotMatchView({ items, onTap, className }: StripProps) {
  return (
    <div className={cx(styles.strip, className)}>
      {items.map((item, at) => {
        const { match } = item
        if (!match) return null
        // Joins ID and sport, as in '12 0', so that equal IDs in two sports don't clash. Without
        // an ID the position has to do.
        const key = match.matchID ? `${match.matchID} ${match.sportType}` : at
        // A missing `onTap` must stay undefined here, since the card falls back to opening the
        // match only then.
        return <HotMatchItemView key={key} match={match} onTap={onTap && (() => onTap(item))} />
      })}
    </div>
  )
}

/**
 * Separate from the strip so that each match has its own hooks, and a push for one needn't redraw
 * the others.
 */
function HotMatchItemView({ match: record, onTap }: { match: MatInfoDataModel; onTap?: () => void }) {
  const match = useLiveMatch(record)
  // Read through the clock, because the wording of a date near today changes as time passes even
  // when no push arrives.
  const time = useNow(() => timeText(match))
  // Online coverage is enough: a match that hasn't begun or is over also counts as live while it
  // is online.
  const isLive = match.isOnline || match.matchStatus === MatStateType.playing
  // Matters only when the match isn't live: videos then remove the icon beside the time. A
  // recording alone does just that, while the 集锦 label needs `isHaveCollectVideo` and a finished
  // match.
  const hasVideos = match.isHaveCollectVideo || match.isHaveRecord
  const open = () => void MatDetailView.startMyselfById(match)
  return (
    <button type="button" className={styles.card} onClick={onTap ?? open}>
      <HotMatchTeamView match={match} side="home" />
      <HotMatchTeamView match={match} side="away" />
      <span className={styles.bottom}>
        <span className="ellipsis">{match.competitionName}</span>
        {(isLive || !hasVideos) && (
          <img src={Res.png(isLive ? 'home_hot_match_video_living' : 'home_hot_match_video_live')} alt="" />
        )}
        <span className={cx(isLive && styles.live)}>
          {time}
          {match.matchStatus === MatStateType.end && match.isHaveCollectVideo && <em> 集锦</em>}
        </span>
      </span>
    </button>
  )
}

function HotMatchTeamView({ match, side }: { match: MatInfoDataModel; side: Side }) {
  // The lead as this side sees it: at 1 to 3 it is -2 for the home team and 2 for the away team. A
  // missing score counts as 0, so before any score neither side is ahead.
  const lead = ((match.homeScoreAll ?? 0) - (match.awayScoreAll ?? 0)) * (side === 'home' ? 1 : -1)
  const isPlaying = match.matchStatus === MatStateType.playing
  const hasTriangle = lead > 0 ? !isPlaying : lead < 0 && match.matchStatus === MatStateType.end
  return (
    <span className={cx(styles.team, lead < 0 && styles.behind)}>
      <CusImgCacheView
        url={match[`${side}TeamPhoto`]}
        w={40}
        h={40}
        fit="contain"
        defImagePath={Res.png(side === 'home' ? 'default_home_team' : 'default_away_team')}
      />
      <span className="ellipsis">{match[`${side}TeamName`]}</span>
      {match[`${side}TeamRemoved`] && (
        <img className={styles.removed} src={Res.png('icon_remove_tips')} alt="已移除" />
      )}
      <b className={cx(isPlaying && styles.live)}>{scoreText(match, side)}</b>
      {hasTriangle && <img className={styles.triangle} src={Res.png('icon_triangle')} alt="领先" />}
    </span>
  )
}

/*
 * Draws the support strip of a match: a proportion bar and a button for each team. The numbers are
 * worked out afresh from the match by `supportShares` on each render, while a tap goes to
 * `TeamSupportState`, which is given the same match.
 */
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { supportShares } from './support_shares'
import styles from './team_support.module.css'
import { TeamSupportState } from './team_support_state'

/** The strip along the foot of a match's header: each team's share of the support. */
export function MatDetailLikeView({ match, className }: { match: MatDetailModel; className?: string }) {
  const state = useViewState(TeamSupportState, { match })
  // `homeShare` is a fraction that becomes the bar's width, so 0.29 gives 29%. `home` and `rest`
  // are the percentages printed on the two buttons.
  const { homeShare, home, rest } = supportShares(match)
  const button = (isHome: boolean, percent: number) => {
    // 1 stands for the home team and 2 for the away team; with another value neither button is
    // shown as pressed.
    const isChosen = match.userIsSupport === (isHome ? 1 : 2)
    return (
      <button
        type="button"
        className={cx(styles.team, !isHome && styles.away)}
        style={{ backgroundImage: `url("${Res.png(isHome ? 'like_view_home_bg' : 'like_view_away_bg')}")` }}
        aria-label={`支持${isHome ? '主队' : '客队'} ${percent}%`}
        aria-pressed={isChosen}
        onClick={() => state.supportAndRecount(isHome)}
      >
        <img src={Res.png(isChosen ? 'like_view_finger_selected' : 'like_view_finger_normal')} alt="" />
        {percent}%
      </button>
    )
  }
  return (
    <div className={cx(styles.strip, className)}>
      <span className={styles.proportion}>
        <span style={{ width: `${homeShare * 100}%` }} />
      </span>
      {button(true, home)}
      {button(false, rest)}
    </div>
  )
}

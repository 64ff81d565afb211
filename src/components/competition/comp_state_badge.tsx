/*
 * Maps a competition state to its text, tone, icon and background, and draws the badge from that.
 * Cards use the same mapping, so both tell a state alike.
 */
import { CompStateType } from '@/common/competition_enums'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './competition.module.css'

/** How a competition's state is told, on the badge and on the cards of lists. */
export function compStateLook(state: number | undefined) {
  // Editing shares its look with playing, and applying with not started; only the texts differ.
  const active = { tone: 'active', icon: Res.mediaPlayer, bg: Res.matchPlayingBg }
  const ahead = { tone: 'ahead', icon: Res.timer, bg: Res.matchNostartBg }
  switch (state) {
    case CompStateType.editing:
      return { text: '编辑中', ...active }
    case CompStateType.applying:
      return { text: '报名中', ...ahead }
    case CompStateType.playing:
      return { text: '进行中', ...active }
    case CompStateType.finished:
      return { text: '已结束', tone: 'over', icon: Res.stop, bg: Res.matchEndBg }
    // Also takes an undefined state and numbers without a case, so callers always get a complete
    // look.
    default:
      return { text: '未开始', ...ahead }
  }
}

export function CompStateBadge({ state, className }: { state: number | undefined; className?: string }) {
  const { text, icon, tone } = compStateLook(state)
  return (
    <span className={cx(styles.badge, className)} data-tone={tone}>
      <img src={icon} alt="" />
      {text}
    </span>
  )
}

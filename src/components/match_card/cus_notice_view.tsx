/*
 * Draws the follow star of a match as a toggle button. The hook supplies both the state and the
 * tap handler, so the pressed flag and the solid star always go by the same value.
 */
import { SteadyButton } from '@/components/buttons/steady_button'
import { Icon } from '@/components/pictures/icons'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { cx } from '@/platform/class_names'
import styles from './match_card.module.css'
import { useMatchFollow } from './use_match_follow'

/** The star that follows a match. */
export function CusNoticeView({ match }: { match: MatInfoDataModel }) {
  const { isFollow, onTap } = useMatchFollow(match, () => match)
  return (
    <SteadyButton className={styles.follow} aria-label="关注比赛" aria-pressed={isFollow} onClick={onTap}>
      <Icon name="star" className={cx(isFollow && styles.solid)} />
    </SteadyButton>
  )
}

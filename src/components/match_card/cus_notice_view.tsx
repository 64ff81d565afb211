import { FavType } from '@/common/fav_type'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { CusNoticeState, type FollowTarget } from './cus_notice_state'
import styles from './match_card.module.css'

/** The star that follows a match, a live activity or anything else with a `FavType`. */
export function CusNoticeView(props: FollowTarget) {
  const state = useViewState(CusNoticeState, props)
  return (
    <button
      type="button"
      className={styles.follow}
      aria-label={props.favType === FavType.match ? '关注比赛' : '关注'}
      aria-pressed={state.isFollow}
      onClick={() => state.toggle()}
    >
      <Icon name="star" className={cx(state.isFollow && styles.solid)} />
    </button>
  )
}

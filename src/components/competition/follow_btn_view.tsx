import { FavType } from '@/common/fav_type'
import { FollowBtniewState, type FollowProps } from '@/components/buttons/follow_btniew_state'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './competition.module.css'

interface Props {
  competitionId: string | undefined
  sportType: number | undefined
  isFavorite: boolean | undefined
  fansCount: number | undefined
  /** The page keeps both: what it passes in always wins. */
  onChanged: (fansCount: number, isFavorite: boolean) => void
  /** Told when a login that the button opened has ended. */
  refresh?: (didLogin: true) => void
  className?: string
}

/** The star in the title bar of a competition's page. */
export function FollowBtnView({ competitionId, sportType, isFavorite, fansCount = 0, ...props }: Props) {
  const state = useViewState<FollowProps, FollowBtniewState>(FollowBtniewState, {
    favoriteId: competitionId,
    favType: FavType.competition,
    sportType,
    isFollow: isFavorite,
    refresh: props.refresh,
    onChanged: (isFollow: boolean) => props.onChanged(Math.max(0, fansCount + (isFollow ? 1 : -1)), isFollow),
  })
  return (
    <button
      type="button"
      className={cx(styles.follow, props.className)}
      aria-label="关注赛事"
      aria-pressed={state.isFollow}
      onClick={() => state.onFollowClick()}
    >
      <img src={state.isFollow ? Res.detailCollected : Res.png('detail_collect_white')} alt="" />
    </button>
  )
}

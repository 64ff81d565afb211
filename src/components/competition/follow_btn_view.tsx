import { FavType } from '@/common/fav_type'
import { SteadyButton } from '@/components/buttons/steady_button'
import { useFollow } from '@/components/buttons/use_follow'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './competition.module.css'

interface Props {
  competitionID: string | undefined
  sportType: number | undefined
  /** Told when a login that the button opened has ended. */
  refresh?: (didLogin: true) => void
  className?: string
}

/** The star in the title bar of a competition's page. */
export function FollowBtnView({ competitionID, sportType, ...props }: Props) {
  const { isFollow, onTap } = useFollow({
    favoriteID: competitionID,
    favType: FavType.competition,
    sportType,
    refresh: props.refresh,
  })
  return (
    <SteadyButton
      className={cx(styles.follow, props.className)}
      aria-label="关注赛事"
      aria-pressed={isFollow}
      onClick={onTap}
    >
      <img src={isFollow ? Res.detailCollected : Res.png('detail_collect_white')} alt="" />
    </SteadyButton>
  )
}

/*
 * Holds the two small pieces that the match header and its collapsed bar share: the menu button
 * and the team badge. Both are stateless and draw just what their props say.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { MatchBase } from '@/models/match/match_base'
import styles from './header_parts.module.css'

/**
 * The click event isn't passed on, so onTap runs without arguments.
 */
export function MoreButton({ onTap }: { onTap: () => void }) {
  return (
    <button type="button" className={styles.more} aria-label="更多" onClick={() => onTap()}>
      <Icon name="more" />
    </button>
  )
}

/** A team's logo in a white circle of `size` design units. */
export function TeamBadge({ match, home, size }: { match: MatchBase; home: boolean; size: number }) {
  // The border grows with the badge: a size of 60 gives a width of 5, and 104 gives about 8.7. The
  // home flag must fit the picture that is chosen, since the image view is told the side as well.
  return (
    <CusImgCacheView
      className={styles.badge}
      url={home ? match.homeTeamPhoto : match.awayTeamPhoto}
      imageType={ImgCacheType.teamLogo_120}
      isHome={home}
      sportType={match.sportType}
      w={size}
      h={size}
      borderShape="circle"
      borderWidth={size / 12}
      borderColor="#fff"
    />
  )
}

/*
 * Draws the slim bar that takes the header's place as the page scrolls. The page writes its scroll
 * progress into the appBar notifier, and this view uses that value as its opacity. The score comes
 * from the live cache when it has an entry, while the badges come from the loaded match.
 */
import { useMatchCache } from '@/cache/match_web_socket_cache'
import { NavBackButton } from '@/components/bars/app_nav_bar'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { useListen } from '@/platform/notifier'
import type { AppBarOpacityModelNoti } from '@/provider/app_bar_models'
import { Res } from '@/utils/look/res'
import styles from './gradient_app_bar_view.module.css'
import { getBarTexts, isDescribed } from './header_figures'
import { MoreButton, TeamBadge } from './header_parts'

/**
 * Without onMore the bar has no menu button, as for a match that isn't described yet.
 */
interface Props {
  match: MatDetailModel
  appBar: AppBarOpacityModelNoti
  onMore?: () => void
}

/** Keeps the score in sight as the header leaves. */
export function GradientAppBarView({ match, appBar, onMore }: Props) {
  // Both hooks stand before the early return, because React needs the same hooks in the same order
  // on each render.
  const { isShowBar, operator: opacity } = useListen(appBar)
  const entry = useMatchCache(match)
  if (!isShowBar) return null
  // A running 2 to 1 gives "2", "-", "1"; a match yet to start gives "VS" between two empty texts.
  const [home, centre, away] = getBarTexts(entry?.matchInfo ?? match)
  return (
    <header className={styles.bar} style={{ opacity, backgroundImage: `url(${Res.FB_appBarImage})` }}>
      <NavBackButton />
      {isDescribed(match) && (
        <div className={styles.score}>
          <TeamBadge match={match} home size={60} />
          <span>{home}</span>
          <b>{centre}</b>
          <span>{away}</span>
          <TeamBadge match={match} home={false} size={60} />
        </div>
      )}
      {onMore && <MoreButton onTap={onMore} />}
    </header>
  )
}

/*
 * Draws the football part of a poster: a header with both teams and the score over the theme's
 * artwork, then the goals of each side, then the statistics. The match gives the teams and the
 * score, while goals and statistics come from the sections. Goals arrive already split by side,
 * with home at index 0, and each one decides for itself how its time and icon are shown.
 */
import { FtbStatus } from '@/common/match_status'
import { CusTrapezoidContainerView } from '@/components/containers/shapes'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { usePosterTheme } from '@/components/poster/poster_page'
import { type FtbDynamicEventModel, FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { FtbFullCountShareView } from '@/pages/match_tabs/ftb_full_count_share_view'
import { Res } from '@/utils/look/res'
import styles from './football_block.module.css'
import type { PosterSections } from './sections'

interface Props {
  match: MatDetailModel
  sections: PosterSections
}

/** A football match: the score in the theme's stadium, the goals, and the statistics. */
export function MatShareQrFtbEventView({ match, sections }: Props) {
  const theme = usePosterTheme()
  // Missing numbers count as 0, so the sum below stays a number. The penalty line needs at least
  // one scored penalty: 4 and 3 give "点球 4 - 3", while 0 and 0 give no line.
  const { homeScoreAll = 0, awayScoreAll = 0, homeScorePoint = 0, awayScorePoint = 0 } = match
  return (
    <section className={styles.block}>
      <header className={styles.header}>
        <img className={styles.artwork} src={Res.getShareMatchFootBg(theme)} alt="" />
        <Team name={match.homeTeamName} photo={match.homeTeamPhoto} isHome />
        <div className={styles.score}>
          <b>{`${homeScoreAll}-${awayScoreAll}`}</b>
          {homeScorePoint + awayScorePoint > 0 && <p>{`点球 ${homeScorePoint} - ${awayScorePoint}`}</p>}
        </div>
        <Team name={match.awayTeamName} photo={match.awayTeamPhoto} />
      </header>
      <div className={styles.goals}>
        {sections.goals.map((goals, side) => (
          <ul key={side} data-home={side === 0 || undefined}>
            {goals.map((goal, at) => (
              <Goal key={at} goal={goal} />
            ))}
          </ul>
        ))}
      </div>
      <div className={styles.statistics}>
        <FtbFullCountShareView rows={sections.fullCount} />
      </div>
    </section>
  )
}

/**
 * Shows one photo twice, filling the slanted panel and whole in the ring. `|| undefined` drops the
 * attribute for the away side, since React would write `false` out as text and a selector for its
 * mere presence would match both sides.
 */
function Team({ name, photo, isHome }: { name?: string; photo?: string; isHome?: boolean }) {
  // Shared by both pictures, so that they fall back to the same default logo.
  const logo = {
    url: photo,
    defImagePath: Res.png(isHome ? 'default_home_team' : 'default_away_team'),
  }
  return (
    <div className={styles.team} data-home={isHome || undefined}>
      <CusTrapezoidContainerView slantLeft={!isHome} className={styles.slant}>
        <CusImgCacheView {...logo} className={styles.enlarged} fit="cover" defFit="cover" />
        <i />
      </CusTrapezoidContainerView>
      <h2 className="ellipsis">{name}</h2>
      <CusImgCacheView {...logo} className={styles.ring} fit="contain" />
    </div>
  )
}

function Goal({ goal: { type, status, time, icon, playerName } }: { goal: FtbDynamicEventModel }) {
  // Both conditions are needed, because a penalty scored during play has the same type. That one
  // shows its minute, such as 23', and only a kick of the shoot-out shows 点 instead.
  const isShootOut = type === FtbEventType.penaltyGoal && status === FtbStatus.PenaltyKick
  return (
    <li>
      <span className="ellipsis">{playerName}</span>
      <time>{isShootOut ? '点' : `${time ?? ''}'`}</time>
      <img src={type === FtbEventType.ownGoal ? Res.iconOwnGoal2 : icon} alt="" />
    </li>
  )
}

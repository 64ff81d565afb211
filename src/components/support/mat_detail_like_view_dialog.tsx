/*
 * Shows a card with both teams, their logos and a duel of thumbs, on which a tap supports one
 * side. The card can stand inside a page or be opened as a dialog through `show`, which waits a
 * moment first. Either way a tap in the inner view comes back as `isHome` to the card's `support`,
 * which hands it to `supportTeam`.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { cx } from '@/platform/class_names'
import { rootNavigator, showDialog } from '@/platform/navigator'
import { showUnasked } from '@/platform/unasked'
import { useViewState } from '@/platform/view_state'
import type { UIState } from '@/txplayer/ui_state'
import { Res } from '@/utils/look/res'
import { supportTeam } from './support_actions'
import { supportShares } from './support_shares'
import styles from './team_support.module.css'
import { TeamSupportState } from './team_support_state'

const TITLE = '给你支持的球队点赞吧~'
/**
 * In milliseconds, counted from the call of `show`.
 */
const DELAY_MS = 300

interface Props {
  match: MatDetailModel
  /**
   * Set by `show`. It adds the dialog's styling and makes a tap close the card.
   */
  isDialog?: boolean
  /**
   * Only `isLandscape` is read from it, at the moment of the tap; without a player it is passed on
   * as undefined.
   */
  uiState?: UIState
}

/** The card on which the user takes a side. */
export function MatDetailLikeViewDialog({ match, isDialog, uiState }: Props) {
  const state = useViewState(TeamSupportState, { match })
  // The dialog is told to close before the support starts, so the card goes away whatever comes of
  // it. A card inside a page has nothing to close and stays.
  const support = (isHome: boolean) => {
    if (isDialog) state.close()
    supportTeam(match, isHome, { isLandscape: uiState?.isLandscape })
  }
  const logo = (url: string | undefined) => (
    <CusImgCacheView
      url={url}
      imageType={ImgCacheType.teamLogo}
      sportType={match.sportType}
      className={styles.logo}
      fit="cover"
      w={60}
      h={60}
    />
  )
  return (
    <section className={cx(styles.card, isDialog && styles.dialog)} aria-label={TITLE}>
      <h2>{TITLE}</h2>
      <div className={styles.teams}>
        {logo(match.homeTeamPhoto)}
        <span className="ellipsis">{match.homeTeamName}</span>
        <span className="ellipsis">{match.awayTeamName}</span>
        {logo(match.awayTeamPhoto)}
      </div>
      <MatDetailLikeNewView match={match} onTap={support} />
    </section>
  )
}

/** Opens the card in a moment, unless the user has left the page by then. */
MatDetailLikeViewDialog.show = (match: MatDetailModel, uiState?: UIState): void => {
  // Remembered at the call and compared again in `open`: if another page is on top by then, the
  // comparison is false and no dialog is shown.
  const page = rootNavigator.topPage
  const open = () =>
    rootNavigator.topPage === page &&
    showDialog(<MatDetailLikeViewDialog match={match} uiState={uiState} isDialog />)
  // `open` is handed over uncalled, so the page is compared when `showUnasked` runs it and not
  // when the timer is set.
  setTimeout(() => showUnasked(open), DELAY_MS)
}

function MatDetailLikeNewView({ match, onTap }: { match: MatDetailModel; onTap: (isHome: boolean) => void }) {
  // The two bars grow by `homeShare` and by what is left of 1, for example 0.29 and 0.71. Because
  // the factors add up to 1, the bars together take up the free space beside the picture.
  const { homeShare, home, away } = supportShares(match)
  const thumb = <img src={Res.png('mat_like_icon')} alt="" />
  return (
    <div className={styles.duel}>
      <span className={styles.bar} style={{ flexGrow: homeShare }} />
      <img src={Res.png('mat_like_team_pk')} alt="PK" />
      <span className={cx(styles.bar, styles.away)} style={{ flexGrow: 1 - homeShare }} />
      <button type="button" aria-label={`支持主队 ${home}%`} onClick={() => onTap(true)}>
        {thumb}
        {home}%
      </button>
      <button
        type="button"
        className={styles.away}
        aria-label={`支持客队 ${away}%`}
        onClick={() => onTap(false)}
      >
        {thumb}%{away}
      </button>
    </div>
  )
}

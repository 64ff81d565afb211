/*
 * Draws the result as three columns: the home team, the round with date and score, and the away
 * team. Both teams come from one local function, in which the side decides only the default logo.
 * The scores are taken from the match's checked getters and not from its plain fields.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './match_poster.module.css'

/** The teams and their score, over the data of basketball and the net sports. */
export function MatShareQrMatInfoView({ match }: { match: MatDetailModel }) {
  const side = (isHome: boolean, name?: string, photo?: string) => (
    <div className={styles.side}>
      <h2 className="ellipsis">{name}</h2>
      <CusImgCacheView
        className={styles.ring}
        url={photo}
        fit="contain"
        defImagePath={Res.png(isHome ? 'default_home_team' : 'default_away_team')}
      />
    </div>
  )
  // Hyphens are dropped, so "A-1" is shown as "A1". A round that is missing or consists of hyphens
  // alone ends up without text, and its line is left out.
  const round = match.roundName?.replaceAll('-', '')
  return (
    <header className={styles.result}>
      {side(true, match.homeTeamName, match.homeTeamPhoto)}
      <div>
        {round && <p className="ellipsis">{round}</p>}
        <p>{match.date && TimeTool.toMdhm(match.date)}</p>
        <strong>
          {match.getCheckedHomeScoreAll()}
          <i>-</i>
          <b>{match.getCheckedAwayScoreAll()}</b>
        </strong>
      </div>
      {side(false, match.awayTeamName, match.awayTeamPhoto)}
    </header>
  )
}

/*
 * Shows the home team, a "VS" picture and the away team in one row. Both sides come from the same
 * helper, whose flag sets the style and is passed on to the logo. Without a match the row is still
 * drawn, with blank names.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { Res } from '@/utils/look/res'
import styles from './cus_data_team_head_view.module.css'

/** The two teams over a table of statistics. */
export function CusDataTeamHeadView({ match }: { match?: MatDetailModel }) {
  const side = (isHome: boolean, name?: string, photo?: string) => (
    <div className={isHome ? styles.home : styles.away}>
      <CusImgCacheView
        url={photo}
        imageType={ImgCacheType.teamLogo_64}
        isHome={isHome}
        sportType={match?.sportType}
        w={48}
        h={48}
      />
      <span className="ellipsis">{name}</span>
    </div>
  )
  return (
    <div className={styles.row}>
      {side(true, match?.homeTeamName, match?.homeTeamPhoto)}
      <img src={Res.png('match_detail_vs')} alt="VS" />
      {side(false, match?.awayTeamName, match?.awayTeamPhoto)}
    </div>
  )
}

/*
 * Draws a team's place as an optional badge and a name, and keeps the number on the element as
 * data-place.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { CompPrizeRankDetailModel } from '@/models/competition/comp_prize_rank_model'
import { Res } from '@/utils/look/res'
import styles from './prize.module.css'

/** The name of a team's place, behind the organiser's badge for it. */
export function PrizePlace({ team, index }: { team: CompPrizeRankDetailModel; index: number }) {
  // A rank of 0 or none falls back to the position in the list: index 2 gives 3, and without a
  // rankName the text is 第3名.
  const place = team.rank || index + 1
  return (
    <span className={styles.place} data-place={place}>
      {team.rankLogo && (
        <CusImgCacheView url={team.rankLogo} w={30} h={30} fit="contain" defImagePath={Res.trophy} />
      )}
      <span className="ellipsis">{team.rankName || `第${place}名`}</span>
    </span>
  )
}

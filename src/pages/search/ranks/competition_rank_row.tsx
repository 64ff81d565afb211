/*
 * Shows one competition of a ranking with its place, logo and title, and opens it on a tap.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDatas } from '@/models/content/search_models'
import { openCompetitionOf } from '@/pages/competition/comp_details_view'
import { Res } from '@/utils/look/res'
import styles from './ranks.module.css'

/**
 * Places 1 to 3 show a cup picture, so place 2 loads `icon_search_cup_rank2`; place 4 shows its
 * number.
 */
const CUPS = 3

interface Props {
  item: Pick<DisDatas, 'rank' | 'iconUrl' | 'title' | 'contentID' | 'sportType'>
}

export function CompetitionRankRow({ item }: Props) {
  // A missing rank becomes 0, which leaves the place empty.
  const { rank = 0, iconUrl, title } = item
  return (
    <button type="button" className={styles.row} onClick={() => openCompetitionOf(item)}>
      <span className={styles.rank}>
        {rank > CUPS
          ? rank
          : rank > 0 && <img src={Res.png(`icon_search_cup_rank${rank}`)} alt={`第${rank}名`} />}
      </span>
      <CusImgCacheView
        url={iconUrl}
        w={60}
        h={60}
        borderShape="circle"
        defImagePath={Res.png('default_competition_logo')}
      />
      <b className="ellipsis">{title}</b>
    </button>
  )
}

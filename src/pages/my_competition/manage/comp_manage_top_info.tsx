/*
 * Draws the head of the management page: logo, name, dates, state, place, rules and counts. What
 * it shows comes from the loaded detail, except the players per side, which the page passes in,
 * and the number of fans, which `useRelation` supplies for the competition's id and sport. Tapping
 * the state badge is left to the caller.
 */
import { FavType } from '@/common/fav_type'
import { ImgCacheType } from '@/common/img_cache_type'
import { CardButton } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CompStateBadge } from '@/components/competition/comp_state_badge'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { useRelation } from '@/service/use_relation'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './comp_manage.module.css'

interface Props {
  /**
   * May be undefined: the ids are then undefined, the place is blank and the team and player
   * counts read 0.
   */
  detail: CompDetailsModel | undefined
  /** Players per side. */
  rules: number | undefined
  /**
   * Called without a check of the role, so the owner of the page has to decide whether the user
   * may change the state.
   */
  onStateTap: () => void
}

export function CompManageTopInfo({ detail, rules, onStateTap }: Props) {
  const { competitionID: id, sportType } = detail ?? {}
  const { count: fans = 0 } = useRelation({ type: FavType.competition, id, sportType })
  // Both days are cut to the date, so a start of 2024-03-01 08:00:00 reads 2024-03-01.
  const dates = [detail?.startDate, detail?.endDate].map((date) => TimeTool.formatDate(date, 'yyyy-MM-dd'))
  const line = { iconSize: 26, interval: 10 }
  return (
    <header className={styles.top}>
      <div className={styles.title}>
        <CusImgCacheView
          url={detail?.competitionLogo}
          imageType={ImgCacheType.competitionLogo}
          defImagePath={Res.png('default_competition_logo')}
          className={styles.logo}
        />
        <h2 className="clamp">{detail?.competitionName}</h2>
      </div>
      <div className={styles.line}>
        <CusIconBtn {...line} icon={Res.calendar} text={`时间：${dates.join(' 至 ')}`} />
        <CardButton onTap={onStateTap}>
          <CompStateBadge state={detail?.state} className={styles.badge} />
        </CardButton>
      </div>
      <div className={styles.line}>
        <CusIconBtn {...line} icon={Res.position} text={`地点：${detail?.area ?? ''}`} />
        <span>{SportTool.getRulesWithUnit(rules, sportType)}</span>
      </div>
      <p className={styles.counts}>
        <span>参赛球队 : {detail?.teamCount ?? 0}</span>
        <span>参赛球员 : {detail?.playerCount ?? 0}</span>
        <span>粉丝 : {fans}</span>
      </p>
    </header>
  )
}

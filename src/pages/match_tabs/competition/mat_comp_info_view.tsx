/*
 * Draws the card of a match's competition, with its name and follow button, the players per side,
 * the length of play, the place and time, and two tools. Taps go to MatCompInfoViewState, which
 * opens pages and sheets, while the texts come straight from the match's details or through small
 * helpers that give undefined for what is missing.
 */
import { FavType } from '@/common/fav_type'
import { ImgCacheType } from '@/common/img_cache_type'
import { CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { useViewState } from '@/platform/view_state'
import type { TabProps } from '@/service/match_details/tabs'
import { Res } from '@/utils/look/res'
import { dateValue } from '../common/facts_card'
import { playersPerSide } from '../common/players_per_side'
import { TabCard } from '../common/tab_card'
import styles from './mat_comp_info.module.css'
import { MatCompInfoViewState } from './mat_comp_info_state'

/** The competition that a match belongs to, if any. */
export function MatCompInfoView(props: TabProps) {
  // Must stay above the early return, since React needs the same hooks to run in every render.
  const state = useViewState(MatCompInfoViewState, props)
  const { detail } = props
  // Compares with undefined, so an id of 0 would still get a card.
  if (detail.competitionID === undefined) return null
  // The flag picks the sheet: true opens the schedule, false the ranking. It has to agree with the
  // text and image passed beside it.
  const tool = (text: string, image: string, isSchedule: boolean) => (
    <CusIconBtn
      icon={Res.png(image)}
      iconSize={72}
      interval={10}
      arrange="vertical"
      text={text}
      onTap={() => void state.showCompDetailBottomSheet(isSchedule)}
    />
  )
  return (
    <TabCard title="赛事信息">
      <div className={styles.name}>
        <CardTap label={detail.competitionName ?? '赛事'} onTap={() => void state.openCompetition()} />
        <CusImgCacheView
          url={detail.competitionLogo}
          imageType={ImgCacheType.competitionLogo}
          defImagePath={Res.png('default_competition_logo')}
          w={96}
          h={96}
        />
        <div>
          <h3 className="clamp">{detail.competitionName}</h3>
          <small>关注后获得更多精彩赛事</small>
        </div>
        <FollowBtniew
          className={styles.follow}
          favoriteID={String(detail.competitionID)}
          favType={FavType.competition}
          sportType={detail.sportType}
          refresh={() => state.onLoginEnded()}
        />
      </div>
      <div className={styles.pair}>
        <Figure
          icon="icon_comp_people"
          value={playersPerSide(detail.competitionRules, detail.sportType)}
          unit="人制"
        />
        <Figure icon="icon_comp_time" value={state.minutes} unit="分钟" />
      </div>
      <TextRow icon="home_address" label="比赛场地" value={detail.stadiumName} />
      <TextRow icon="schedule" label="开赛时间" value={dateValue(detail.date)} />
      <TabCard title="赛事工具" className={styles.tools}>
        <div className={styles.pair}>
          {tool('数据榜', 'comp_tool_data', false)}
          {tool('赛程', 'comp_tool_schedule', true)}
        </div>
      </TabCard>
    </TabCard>
  )
}

/**
 * The dash stands in for undefined only, so a value of 0 is shown as 0. It appears for a sport
 * without a known format, where playersPerSide and minutes both give undefined. Football with 11
 * players reads 10 + 1 before the unit.
 */
function Figure({ icon, value = '- ', unit }: { icon: string; value?: string | number; unit: string }) {
  return (
    <p className={styles.figure}>
      <img src={Res.png(icon)} alt="" />
      <span>
        <b>{value}</b> {unit}
      </span>
    </p>
  )
}

/**
 * A missing value leaves the bold text empty but keeps the row and its label, so the card has the
 * same rows for every match.
 */
function TextRow({ icon, label, value }: { icon: string; label: string; value?: string }) {
  return (
    <p className={styles.row}>
      <CusIconBtn icon={Res.png(icon)} iconSize={30} interval={12} tinted text={label} />
      <b className="clamp">{value}</b>
    </p>
  )
}

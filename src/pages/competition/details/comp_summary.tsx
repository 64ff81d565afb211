/*
 * Sums up a competition in a few lines: format, heat, dates, place, state and counts. It does so
 * in two layouts, a card with the logo for the page's header and a plain one for the home tab of a
 * page with a banner. Both are built from the same small parts and text helpers, so a change to
 * Hot, Counts or _dates shows in either. The values come from the detail, apart from the format,
 * which needs the info, and the fans, which come from useRelation.
 */
import { CompTypeTool } from '@/common/competition_enums'
import { FavType } from '@/common/fav_type'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CompStateBadge } from '@/components/competition/comp_state_badge'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { CompInfoModel } from '@/models/competition/comp_info_model'
import { useRelation } from '@/service/use_relation'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { dayText } from '../dates'
import styles from './comp_summary.module.css'

const HUNDRED_MILLION = 100_000_000

/**
 * Below the limit G.formatHotCount writes the number. From it on the count is divided first:
 * 250,000,000 becomes 2.5 before 亿 is added. A missing count is taken as 0.
 */
export const hotText = (count = 0) =>
  count < HUNDRED_MILLION ? G.formatHotCount(count, 'W') : `${G.formatNumToStr(count / HUNDRED_MILLION, 1)}亿`

/**
 * The rules are added for football and basketball only; other sports show the type's name alone.
 * Info may be undefined, as the page is shown even when it couldn't be fetched.
 */
export function formatText(sportType: number | undefined, info: CompInfoModel | undefined): string {
  const size = SportTool.isFootOrBasket(sportType)
    ? SportTool.getRulesWithUnit(info?.competitionRules, sportType)
    : ''
  return CompTypeTool.getName(info?.competitionType) + size
}

/**
 * A text that is no date is shown as it came, and a missing one as '-'. With only a start of
 * 2024-05-01 the line reads "2024-05-01 至 -".
 */
const _dates = (detail: CompDetailsModel) =>
  [detail.startDate, detail.endDate].map((date) => dayText(date) || (date ?? '-')).join(' 至 ')

/** The card in the page's header. */
export function NewHomeCompInfoView({ detail, info }: { detail: CompDetailsModel; info?: CompInfoModel }) {
  return (
    <section className={styles.card}>
      <div className={styles.top}>
        <div className={styles.logo}>
          <CusImgCacheView
            url={detail.competitionLogo}
            w={84}
            h={90}
            fit="contain"
            defImagePath={Res.png('default_competition_logo')}
          />
        </div>
        <div className={styles.lines}>
          <Line icon={Res.png('trophy')} text={formatText(detail.sportType, info)} />
          <Hot count={detail.hotCount} />
          <Line icon={Res.calendar} text={_dates(detail)} className={styles.wide} />
          <Line icon={Res.png('position')} text={detail.area?.trim()} />
          <CompStateBadge state={detail.state} />
        </div>
      </div>
      <Counts detail={detail} />
    </section>
  )
}

/** Heads the home tab where the page has a banner in place of its card. */
export function HomeCompInfoView({ detail }: { detail: CompDetailsModel }) {
  // Here the labels stand in the text, so a missing area leaves the bare label.
  return (
    <section className={styles.plain}>
      <h2 className="clamp">{detail.competitionName}</h2>
      <div className={styles.lines}>
        <Line icon={Res.calendar} text={`时间：${_dates(detail)}`} />
        <Hot count={detail.hotCount} />
        <Line icon={Res.png('position')} text={`地点：${detail.area ?? ''}`} />
        <CompStateBadge state={detail.state} />
      </div>
      <Counts detail={detail} />
    </section>
  )
}

function Line(props: { icon: string; text?: string; className?: string }) {
  return <CusIconBtn {...props} iconSize={23} interval={10} tinted />
}

function Hot({ count }: { count?: number }) {
  return (
    <CusIconBtn className={styles.hot} icon={Res.iconHot} iconSize={25} interval={6} text={hotText(count)} />
  )
}

function Counts({ detail }: { detail: CompDetailsModel }) {
  const { competitionID: id, sportType } = detail
  // The fans are read from the relation and not from the detail, and count as 0 while it has no
  // number. The other two counts fall back to 0 in the same way.
  const { count: fans = 0 } = useRelation({ type: FavType.competition, id, sportType })
  return (
    <p className={styles.counts}>
      <span>参赛球队 : {detail.teamCount ?? 0}</span>
      <span>参赛球员 : {detail.playerCount ?? 0}</span>
      <span>粉丝 : {fans}</span>
    </p>
  )
}

/*
 * Draws a competition as a list row with logo, dates, place, state and rule labels. MatchInfoCard
 * turns a competition model into plain texts, and CusMatchInfoCardView lays them out, so the
 * latter can also be used with texts from elsewhere. The cooperation button appears only when the
 * row has both its data and an organisation.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { OrganiType } from '@/common/organization_enums'
import { CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CooperationButton } from '@/components/organisation/cooperation_button'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { CompData } from '@/models/match/mat_comp'
import { cx } from '@/platform/class_names'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { compStateLook } from './comp_state_badge'
import styles from './cus_match_info_card_view.module.css'

const DATE_PATTERN = 'yyyy-MM-dd'

/**
 * What both cards accept; MatchInfoCard passes these on untouched.
 */
interface CommonProps {
  onTap?: () => void
  /** The organisation that the list is shown for. It adds the cooperation button. */
  organizationRouter?: OrganiPageRouter
  /** For another margin or padding. */
  className?: string
}

interface Props extends CommonProps {
  title?: string
  logoUrl?: string
  startText?: string
  endText?: string
  cityText?: string
  /** A `CompStateType`. */
  state?: number
  /**
   * Unless this is set, no rule label appears, whatever ruleTexts holds.
   */
  showRules?: boolean
  ruleTexts?: string[]
  sportType?: number
  /**
   * The record behind the row, used only for the cooperation button; the visible texts come from
   * the other props.
   */
  data?: CompData
}

interface MatchInfoCardProps extends CommonProps {
  compData: CompData
  /** "足球11人制" in place of "足球 10 + 1", and no word for a missing city. */
  plain?: boolean
}

/** The row of competition lists. */
export function MatchInfoCard({ compData, plain, ...props }: MatchInfoCardProps) {
  const { competition, season, cityName } = compData
  const sportType = competition?.sportType
  const players = season?.competitionRules
  // Joined to the sport's name below. The plain form has no space, the other begins with one. If
  // the player number is missing this text is meaningless, which is why showRules is then false.
  const rules = plain ? `${players}人制` : ` ${SportTool.getCompetitionRules(players, sportType)}`
  // The common props are spread first, so the values derived from the model win. An empty city
  // name counts as missing, and plain decides whether that shows as a word or as nothing.
  return (
    <CusMatchInfoCardView
      {...props}
      state={season?.state}
      title={competition?.name}
      logoUrl={season?.competitionLogo}
      startText={TimeTool.formatDate(season?.startDate, DATE_PATTERN)}
      endText={TimeTool.formatDate(season?.endDate, DATE_PATTERN)}
      cityText={cityName || (plain ? '' : '未设置')}
      showRules={players !== undefined}
      ruleTexts={[SportTool.getSportName(sportType) + rules]}
      sportType={sportType}
      data={compData}
    />
  )
}

export function CusMatchInfoCardView(props: Props) {
  // Empty defaults keep the word "undefined" out of the date and place lines.
  const { title, startText = '', endText = '', cityText = '', sportType, data, organizationRouter } = props
  const { ruleTexts = [] } = props
  const state = compStateLook(props.state)
  // For sports other than football and basketball the given text gives way to the sport's bare
  // name. Then empty texts are dropped, so that no label appears without words.
  const rules = ruleTexts
    .map((text) => (SportTool.isFootOrBasket(sportType) ? text : SportTool.getSportName(sportType)))
    .filter((text) => props.showRules && text)
  // One of the two dates is enough for a range; for 2026-03-07 and 2026-11-28 it reads "2026-03-07
  // 至 2026-11-28". Only when both are empty does the line say that nothing is set.
  const dates = startText || endText ? `${startText} 至 ${endText}` : '未设置'
  // CardTap takes the tap for the card as a whole and the title as its label, while the
  // cooperation button inside has an action of its own.
  return (
    <article className={cx(styles.card, props.className)}>
      <CardTap label={title} onTap={props.onTap} />
      <CusImgCacheView
        url={props.logoUrl}
        imageType={ImgCacheType.competitionLogo}
        defImagePath={Res.png('default_competition_logo')}
        className={styles.logo}
      />
      <div className={styles.facts}>
        <h3>{title}</h3>
        <CusIconBtn icon={Res.schedule} iconSize={25} interval={10} text={`时间：${dates}`} />
        <CusIconBtn icon={Res.position} iconSize={25} interval={10} text={`地点：${cityText}`} />
        <div className={styles.labels}>
          <span className={styles.state} style={{ backgroundImage: `url(${state.bg})` }}>
            <img src={state.icon} alt="" />
            {state.text}
          </span>
          {rules.map((text, index) => (
            <span key={index} className={styles.rule} style={{ backgroundImage: `url(${Res.matchRuleBg})` }}>
              {text}
            </span>
          ))}
          {data && organizationRouter && (
            <CooperationButton
              organization={organizationRouter}
              kind={OrganiType.Competition}
              id={data.competition?.competitionID}
              sportType={data.competition?.sportType}
              record={data}
              className={styles.cooperate}
            />
          )}
        </div>
      </div>
    </article>
  )
}

/*
 * Draws the large card of a competition: logo, organiser, period, place, state and total heat,
 * with a follow button and sometimes a link to the ranking. The texts come from the helpers in
 * card_texts and the follow target from competitionFollow, so this component mainly arranges them.
 * A tap on the card opens the competition, while the two inner controls have actions of their own.
 */
import { CardButton, CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { openCompetitionOf } from '@/pages/competition/comp_details_view'
import { cx } from '@/platform/class_names'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { competitionFollow } from './card_actions'
import { CardFollowBtn } from './card_follow_btn'
import { competitionState, periodText, placeText } from './card_texts'
import styles from './hot_com_item_view.module.css'

/**
 * Gives both states of the follow button the same layout: the check goes with the followed text,
 * the plus with the other one.
 */
const _label = (icon: 'check' | 'add', text: string) => (
  <>
    <Icon name={icon} />
    {text}
  </>
)

/** The card of a hot competition. */
export function HotComItemView({ item }: { item: DisDataModel }) {
  // Label and icon come from one call, so they cannot disagree; status 3, for example, gives '进行中'
  // with the living icon.
  const state = competitionState(item.status)
  // CardTap stands beside the follow button and the ranking link, not around them, which avoids
  // nesting one control in another. The ranking pill and the spread layout both depend on
  // topicNames, so they appear together. One '>' at the end of that text is cut off because an
  // arrow icon follows it.
  return (
    <div className={styles.frame}>
      <article className={styles.card}>
        <CardTap label={item.title} onTap={() => openCompetitionOf(item)} />
        <CusImgCacheView
          className={styles.logo}
          url={item.circle?.circlePic}
          fit="contain"
          defImagePath={Res.png('default_competition_logo')}
        />
        <div className={styles.facts}>
          <h3 className="ellipsis">{item.title}</h3>
          <p>
            <img src={Res.png('comp_cup')} alt="" />
            <span className="ellipsis">{item.srcName}</span>
          </p>
          <p>
            <Icon name="calendar" />
            <span className="ellipsis">{periodText(item)}</span>
            <CardFollowBtn
              target={competitionFollow(item)}
              className={styles.follow}
              text={_label('check', '已关注')}
              unText={_label('add', '关注')}
            />
          </p>
          <p>
            <img src={Res.png('home_address')} alt="" />
            <span className="ellipsis">{placeText(item.areaName)}</span>
          </p>
        </div>
        <footer className={cx(styles.pills, item.topicNames && styles.spread)}>
          <span>
            <img src={state.icon} alt="" />
            {state.label}
          </span>
          <span>
            <img src={Res.png('hot_count_people')} alt="" />
            赛事总人气{G.formatHotCount(item.hotCount, 'W')}
          </span>
          {item.topicNames && (
            <CardButton className={styles.ranking} onTap={() => G.pushNamed('/displayComHotTopListView')}>
              <img src={Res.png('hot_claybank')} alt="" />
              <span className="ellipsis">{item.topicNames.replace(/>$/, '')}</span>
              <Icon name="forward" />
            </CardButton>
          )}
        </footer>
      </article>
    </div>
  )
}

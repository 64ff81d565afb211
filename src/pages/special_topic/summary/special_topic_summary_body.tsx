/*
 * Lays out the summary tab: the figures and the introduction come from the organisation passed in,
 * the sections below them from what the state loads. A section is drawn only when the state has
 * items for it, so its component can count on a list that is not empty. The rankings arrive by a
 * request of their own and appear whenever they are there. Pulling down loads the groups again,
 * and the state's load asks for the rankings along with them.
 */
import { DisplaySecHeadView } from '@/components/display/display_sec_head_view'
import { HotMatchView } from '@/components/display/hot_match_view'
import { CusLoadingView } from '@/components/lists/empty_views'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { Icon } from '@/components/pictures/icons'
import { VideoEntryView } from '@/components/video/team_video_item_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { openCompetitionOf } from '@/pages/competition/comp_details_view'
import { OrganizCollectReplayMore, OrganizMatchViewMore } from '@/pages/organisation/organiz_more_view'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { JoinCard } from '../join_card'
import { SpecialTopicCompView } from '../special_topic_comp_view'
import { sortHotMatchData } from './hot_match_order'
import { PrizeRanks } from './prize_ranks'
import { SpecialTopicSummaryState, type TopicSection } from './special_topic_summary_state'
import styles from './summary.module.css'
import { SummaryDataV, SummaryDesView } from './summary_head'

/**
 * The videos beyond these are reached through the section's head.
 */
const VIDEOS_SHOWN = 4

interface Props {
  organization: OrganiDetailModel
}

export default function SpecialTopicSummaryView(props: Props) {
  const state = useViewState(SpecialTopicSummaryState, props)
  const { organization } = props
  const { groups } = state
  // Undefined when the group is missing or has no items; the section is then left out, title and
  // all.
  const matches = state.sectionOf('match')
  const competitions = state.sectionOf('competition')
  return (
    <RefreshScroll controller={groups.controller} onRefresh={() => void groups.refresh()}>
      <div className={styles.summary}>
        <SummaryDataV organization={organization} />
        <DisplaySecHeadView title="简介" hideMore className={styles.head} />
        <SummaryDesView organization={organization} />
        {groups.phase === 'loading' && <CusLoadingView />}
        {matches && <Matches section={matches} organization={organization} />}
        {competitions && <OpenCompetitions section={competitions} organization={organization} />}
        {['collection', 'record'].map((key, videoType) => {
          // The place of the key in the list is the video type, collection 0 and record 1. Another
          // order would give the sections the wrong titles and open the wrong kind of video.
          const section = state.sectionOf(key)
          return section && <Videos key={key} {...{ section, organization, videoType }} />
        })}
        {state.ranks.length > 0 && <PrizeRanks all={state.ranks} shown={state.shownRanks} />}
        {state.canExpand && (
          <button
            type="button"
            className={styles.toggle}
            aria-expanded={state.isExpanded}
            onClick={() => state.toggleRanks()}
          >
            <Icon name="down" />
            {state.isExpanded ? '收起' : '查看全部数据'}
          </button>
        )}
      </div>
    </RefreshScroll>
  )
}

interface SectionProps extends Props {
  section: TopicSection
}

/**
 * Sorts on every render and not once in the state, because a push leaves the items as they are and
 * shows only in the phase that the sorting reads for them. The subscription is there just to cause
 * that render.
 */
function Matches({ section, organization }: SectionProps) {
  // Any push may change the order.
  useProvider(ScorePushModelNoti)
  return (
    <>
      <DisplaySecHeadView
        title={section.title || '近期比赛'}
        moreTitle="更多比赛"
        className={styles.head}
        onTapMore={() => OrganizMatchViewMore.push(organization)}
      />
      <HotMatchView className={styles.matches} items={sortHotMatchData(section.items)} />
    </>
  )
}

function OpenCompetitions({ section, organization }: SectionProps) {
  const { organizationID } = organization
  // The page gets a new model that carries nothing but the id, so it can't count on other fields
  // of the organisation, such as its sport. The title is the group's own and may be undefined; the
  // fallback below is for this head only.
  const showAll = () => SpecialTopicCompView.push(OrganiDetailModel.of({ organizationID }), section.title)
  return (
    <>
      <DisplaySecHeadView
        title={section.title || '报名赛事'}
        moreTitle="查看更多"
        className={styles.head}
        onTapMore={showAll}
      />
      <div className={styles.cards}>
        {section.items.map((item, at) => (
          <JoinCard
            key={at}
            title={item.title}
            label={item.srcName}
            teams={item.participatingTeamCount}
            fewestPlayers={item.leastPlayerNum}
            mostPlayers={item.mostPlayerNum}
            onJoinTap={() => openCompetitionOf(item)}
          />
        ))}
      </div>
    </>
  )
}

/** `videoType`: 0 highlights, 1 replays. */
function Videos({ section, organization, videoType }: SectionProps & { videoType: number }) {
  // The organisation's id goes to the route as plain `id`, and `isOrganization` tells whose it is.
  // The tapped item goes along with the video type and the sport.
  const { organizationID: id, sportType } = organization
  const open = (item: DisDataModel) =>
    G.pushNamed(
      '/organizationCollectRelay',
      CollectReplayData.of({ isOrganization: true, videoType, sportType, id, item }),
    )
  return (
    <>
      <DisplaySecHeadView
        title={section.title || ['比赛集锦', '比赛回放'][videoType]}
        className={styles.head}
        onTapMore={() => OrganizCollectReplayMore.push(organization, videoType)}
      />
      <div className={styles.videos}>
        {section.items.slice(0, VIDEOS_SHOWN).map((item, at) => (
          <VideoEntryView key={item.contentID ?? at} entry={item} onTap={() => open(item)} />
        ))}
      </div>
    </>
  )
}

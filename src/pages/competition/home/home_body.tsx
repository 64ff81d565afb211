/*
 * Draws the home tab as a scrolling column of cards under a pull to refresh. homeRows splits the
 * record into a prize row, placed near the top, and the other rows, and _card picks the component
 * for each row by its type. The cities come from HomeViewState and not from the rows. Refreshing
 * is left to the page, whose controller and callback are passed through, as is animateTo for cards
 * that lead to another tab.
 */
import { Fragment, useDeferredValue } from 'react'
import { SportType } from '@/common/sport_type'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { CompPrizeRankView } from '@/pages/competition_data/comp_prize_rank_view'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { HomeCompInfoView } from '../details/comp_summary'
import { CompSponsorsView } from '../sponsors/comp_sponsors_view'
import { BasketballBestPlayerWidget, CompBestPlayerView, CompBestTeamView } from './best_cards'
import { CompDataView } from './comp_data_view'
import styles from './home.module.css'
import { CardType, type HomeProps, type HomeRow, HomeViewState, homeRows } from './home_state'
import { HostCities } from './host_cities'
import { CompeActiveView, RecentMatches, Videos } from './match_cards'
import { NoticeBar } from './notice_bar'

/**
 * The number of rows in the first render. With five rows, slice gives two at first and all five
 * once hasShown is true, as an undefined end means no limit. The prize card and the cities aren't
 * counted.
 */
const CARDS_IN_SIGHT = 2

export default function HomeBody(props: HomeProps) {
  const { cities } = useViewState(HomeViewState, props)
  const { detail } = props
  const { prize, rows } = homeRows(detail)
  // The cards below the screen follow once the page is there.
  const hasShown = useDeferredValue(true, false)
  return (
    <RefreshScroll className={styles.tab} controller={props.controller} onRefresh={props.onRefresh}>
      <div className={styles.cards}>
        {props.showsHeader && <HomeCompInfoView detail={detail} />}
        <NoticeBar detail={detail} />
        {prize && _card(prize, props)}
        <HostCities cities={cities} />
        {rows.slice(0, hasShown ? undefined : CARDS_IN_SIGHT).map((row, at) => (
          <Fragment key={`${row.type} ${at}`}>{_card(row, props)}</Fragment>
        ))}
      </div>
    </RefreshScroll>
  )
}

/**
 * Takes the type out, so that the rest of the row can be spread onto a card as its props.
 */
function _card({ type, ...row }: HomeRow, { detail, animateTo }: HomeProps) {
  const { sportType, competitionID, competitionData } = detail
  switch (type) {
    case CardType.recentMatches:
      return <RecentMatches {...row} animateTo={animateTo} />
    case CardType.videos:
      return <Videos {...row} detail={detail} animateTo={animateTo} />
    case CardType.sponsors:
      return <CompSponsorsView {...row} />
    case CardType.bestTeams:
      return <CompBestTeamView {...row} />
    // The card itself knows no sport, so the football icon is chosen here.
    case CardType.bestPlayer:
      return (
        <CompBestPlayerView
          {...row}
          icon={sportType === SportType.football ? Res.iconGoalBlack : undefined}
        />
      )
    case CardType.basketballPlayers: {
      // The players come from the record's last 'player' group and not from the row, which only
      // marks the card's place. Without such a group nothing is drawn.
      const group = competitionData?.groupData?.findLast(({ groupKey }) => groupKey === 'player')
      return group && <BasketballBestPlayerWidget group={group} />
    }
    case CardType.data:
      return <CompDataView {...row} sportType={sportType} />
    case CardType.prizes:
      // Takes the items alone, so the row's name isn't passed on.
      return (
        <CompPrizeRankView
          sportType={sportType}
          competitionID={competitionID}
          items={row.items}
          className={styles.card}
        />
      )
    case CardType.activities:
      return <CompeActiveView {...row} />
    // A row of any other type is passed over without disturbing its neighbours.
    default:
      return null
  }
}

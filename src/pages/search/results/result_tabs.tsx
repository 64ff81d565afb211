/*
 * Supplies one result view for each search tab, looked up in RESULT_VIEWS. A view turns the
 * keyword into list options, lets a list fetch the rows, and adds the card and the tap action that
 * suit its kind of result. They share the same empty view. The team and player views also hand an
 * organisation's search on to their rows, and the news view leaves the building of its list to a
 * component that is loaded on demand.
 */
import { type ComponentType, useMemo } from 'react'
import { FavType } from '@/common/fav_type'
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { CardTap } from '@/components/buttons/card_tap'
import { CusActivView } from '@/components/cards/cus_activ_view'
import { CusPlayerGroupItem } from '@/components/cards/cus_player_group_item'
import { FollowRow } from '@/components/cards/follow_row'
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import { CusNoSearchView } from '@/components/lists/empty_views'
import { type PagedListOptions, usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { LiProgCardView } from '@/components/match_card/li_prog_card_view'
import { MatCardView } from '@/components/match_card/mat_card_view'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import { matchesOf } from '@/components/match_days/match_rows'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusTeamGroupItem } from '@/components/team/cus_team_group_item'
import { TeamListType } from '@/components/team/team_item_state'
import type { MatDataModel } from '@/models/match/mat_data_model'
import type { TeamModel } from '@/models/team/team_model'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { openActivity } from '@/pages/live_room/open_activity'
import { openMatch, openProgramme } from '@/pages/match/open_match'
import { cx } from '@/platform/class_names'
import { screen } from '@/platform/screen'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { SearchPageRouter } from '@/routes/entity/page_routers'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { pushStreamer } from '@/service/open_user'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import { CardListView } from '../card_list_view'
import styles from '../search_lists.module.css'
import { matchResults, resultsOf } from './search_results'
import type { SearchTab } from './search_state'

interface Props {
  keyword: string
  /** An organisation's search, whose rows offer cooperation. */
  search?: SearchPageRouter
}

/**
 * Typed by SearchTab, so a new tab does not compile until it has a view here. The functions stand
 * further down, which works because function declarations are hoisted.
 */
export const RESULT_VIEWS: Record<SearchTab, ComponentType<Props>> = {
  match: SearhMatSubView,
  competition: SearCompSubView,
  streamer: SearAuthorSubView,
  team: SearTeamSubView,
  player: SearPlayerSubView,
  activity: SearActSubView,
  news: SearNewsSubView,
}

/**
 * For requests that go by page number: it picks `page` out of the list's request argument, so the
 * views don't deal with the rest of it.
 */
function useResults<T>(
  keyword: string,
  request: (page: number) => Promise<T[] | undefined>,
  options?: Pick<PagedListOptions<T>, 'goesOn'>,
) {
  // The options come last and so win over what `resultsOf` sets.
  return usePagedList<T>({ ...resultsOf(keyword, ({ page }) => request(page)), ...options })
}

function NoResults() {
  return <CusNoSearchView margin={StyleUtil.css(20)} />
}

/**
 * Used for the header inside each day and for the pinned one, so that both read the same while the
 * list scrolls.
 */
function _dayHeader({ headDate = '', headWeek = '' }: MatDataModel) {
  return <MatTimeHeaderView title={`${headDate} ${headWeek}`} align="left" />
}

function SearhMatSubView({ keyword }: Props) {
  const list = usePagedList(matchResults(keyword))
  // The rows are days, but the scores need single matches. The flat list is remembered until the
  // items change, so that a render for another reason does not pass a new array.
  useLiveScores(useMemo(() => matchesOf(list.items), [list.items]))
  // Each row is a day with its matches on one card. An entry with a `liveProgram` is a programme
  // and not a normal match, so it gets its own card and its own way of opening.
  return (
    <PagedListView
      list={list}
      empty={<NoResults />}
      renderPinned={_dayHeader}
      renderItem={(day) => (
        <>
          {_dayHeader(day)}
          <div className={styles.inset}>
            <div className={styles.day}>
              {day.matchInfos?.map((match, at) =>
                match.liveProgram ? (
                  <LiProgCardView key={at} match={match} onTap={() => openProgramme(match)} />
                ) : (
                  <MatCardView key={at} match={match} onTap={() => openMatch(match)} />
                ),
              )}
            </div>
          </div>
        </>
      )}
    />
  )
}

function SearCompSubView({ keyword }: Props) {
  const list = useResults(
    keyword,
    async (page) => (await new RequestTool().search.getSearchCompetition(keyword, page))?.list ?? [],
  )
  return (
    <PagedListView
      list={list}
      empty={<NoResults />}
      renderItem={(compData) => {
        const { competition, season } = compData
        // Puts the season before the competition: "2024 " and "Cup" give "2024 Cup", and a missing
        // part adds nothing. The name goes to the opened page, while the card gets the untouched
        // data.
        const name = `${season?.seasonName ?? ''}${competition?.name ?? ''}`
        return (
          <div className={cx(styles.inset, styles.spaced)}>
            <MatchInfoCard compData={compData} onTap={() => openCompetition({ ...competition, name })} />
          </div>
        )
      }}
    />
  )
}

function SearAuthorSubView({ keyword }: Props) {
  const action = useAction()
  // Streamers come from the `find` requests, not from `search`, and the keyword goes in as a
  // filter of the general list.
  const list = useResults(keyword, (page) =>
    new RequestTool().find.getAnchorList(page, { keyWords: keyword }),
  )
  // The same user ID opens the streamer and tells the follow button whom to follow, with the type
  // set to user.
  return (
    <CardListView
      list={list}
      empty={<NoResults />}
      renderItem={(anchor) => (
        <FollowRow
          name={anchor.authorName}
          leading={<UserAvatar user={anchor} size={88} borderWidth={2} borderColor="#eee" />}
          mark={<CusUserLvMarkView user={anchor} className={styles.level} />}
          onTap={() => void pushStreamer(action, anchor.userID)}
          follow={{ favoriteID: anchor.userID, favType: FavType.user }}
        />
      )}
    />
  )
}

function SearTeamSubView({ keyword, search }: Props) {
  const list = useResults(keyword, (page) => new RequestTool().search.getSearchTeam(keyword, page))
  // Name and logo go along with the IDs, so the team's page receives them with its route data.
  const open = (team: TeamModel) => {
    const { sportType, teamID, teamName, teamLogo } = team
    G.pushNamed('/teamDetailsV2', TeamDetailsPageRouter.of({ sportType, teamID, teamName, teamLogo }))
  }
  // `search` is undefined in an ordinary search; an organisation's search reaches the row through
  // it, beside the type that marks the row as a search result.
  return (
    <CardListView
      list={list}
      empty={<NoResults />}
      renderItem={(team) => (
        <CusTeamGroupItem
          team={team}
          type={TeamListType.search}
          searchRouter={search}
          onTap={() => open(team)}
        />
      )}
    />
  )
}

function SearPlayerSubView({ keyword, search }: Props) {
  // The list hook is called inside the JSX. That is allowed because it runs at every render, in
  // the same order; it must not move into a condition or into `renderItem`.
  return (
    <CardListView
      list={useResults(keyword, (page) => new RequestTool().search.getSearchPlayer(keyword, page))}
      empty={<NoResults />}
      renderItem={(player) => {
        const { sportType, playerID } = player
        // Just the sport and the player's ID are passed on, so the page has to load the rest by
        // itself.
        const open = () => G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID }))
        return <CusPlayerGroupItem player={player} search={search} onTap={open} />
      }}
    />
  )
}

function SearActSubView({ keyword }: Props) {
  const request = (page: number) => new RequestTool().search.getSearchLiveProgram(keyword, page)
  // Each activity has its own spaced card, unlike teams and players, whose rows share one. The tap
  // area is a labelled element beside the content, so the card's view needs no tap handling from
  // here.
  return (
    <PagedListView
      list={useResults(keyword, request, { goesOn: true })}
      empty={<NoResults />}
      renderItem={(activity) => (
        <div className={cx(styles.inset, styles.spaced)}>
          <div className={styles.activity}>
            <CardTap label={activity.title} onTap={() => void openActivity(activity)} />
            <CusActivView model={activity} />
          </div>
        </div>
      )}
    />
  )
}

/** The feed's cards load with their tab. */
const NewsList = screen(() => import('./news_list_body'))

/**
 * Pages by cursor where the other views here use page numbers, so it calls `resultsOf` directly.
 * It passes options instead of a finished list because the hook that builds the list belongs to
 * the component loaded on demand.
 */
function SearNewsSubView({ keyword }: Props) {
  return (
    <NewsList
      options={resultsOf(keyword, ({ cursor }) => new RequestTool().search.getSearchCont(keyword, cursor))}
      empty={<NoResults />}
    />
  )
}

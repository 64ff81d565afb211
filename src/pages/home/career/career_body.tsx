/*
 * Shows the signed-in user's career, or a login button when there is no user. Career creates the
 * view state, and its loader decides between the cards and an offer to start a career. The archive
 * reaches the cards through that loader, while the summary comes from MyCareerDataModelNoti, which
 * the state fills after a load. Teams and competitions have loaders of their own, which are passed
 * down whole so that their cards can follow them separately. Pulling down refreshes them together.
 */
import { SportType } from '@/common/sport_type'
import { Button } from '@/components/buttons/button'
import { CareerExperView } from '@/components/cards/career_exper_view'
import { InkWellColumnView } from '@/components/forms/ink_well_column_view'
import { LoaderView } from '@/components/lists/loader_view'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { TabBar } from '@/components/tabs/tab_bar'
import { MyArchivesCoachEditView, MyArchivesPraetorEditView } from '@/pages/career/staff_edit_view'
import { StartCareerView } from '@/pages/career/start_career_view'
import { CompMoreView } from '@/pages/competition/comp_more_view'
import { OrganizEnterView } from '@/pages/organisation/organiz_enter_view'
import { CreateTeamView } from '@/pages/team/create_team_view'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { MyCareerDataModelNoti } from '@/provider/my_career_data_model_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { SearchPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import styles from './career.module.css'
import { CareerMyDataView } from './career_my_data_view'
import { CareerMyCompView, CareerMyTeamView } from './career_my_lists'
import { CareerRecentMatView } from './career_recent_mat_view'
import { CareerSelTeamView } from './career_sel_team_view'
import { HomeContentCareerViewState } from './career_state'

/**
 * Kept outside the component so that each render passes the same object to useViewState.
 */
const OPTIONS = {}
/**
 * The tab of the search page that the find-a-team menu opens.
 */
const TEAMS_TAB = 3
/**
 * The tab bar turns a sport into a position and back through this array, so its order is the order
 * of the tabs: position 1 is basketball.
 */
const SPORTS = [SportType.football, SportType.basketball]

/** The "生涯" tab: the user's own career, in one sport at a time. */
export default function ContentCareerView() {
  const { user } = useProvider(UserModelNoti)
  // The key remounts Career when another user signs in, so a new state loads and nothing of the
  // previous user's stays on show.
  if (user) return <Career key={user.id} />
  return (
    <div className={styles.signIn}>
      <Button onClick={() => void G.launchLogin()}>去登录</Button>
    </div>
  )
}

/**
 * The menus and the sport tabs stand outside the LoaderView, so they can be used while the career
 * is still loading or has failed. The tabs appear only while the state allows switching.
 */
function Career() {
  const state = useViewState(HomeContentCareerViewState, OPTIONS)
  const { sportType, career } = state
  return (
    <RefreshScroll
      className={styles.tab}
      controller={career.controller}
      onRefresh={() => void state.refresh()}
    >
      <div className={styles.sheet}>
        <Menus />
        {state.canSwitch && (
          <TabBar
            look="pill"
            className={styles.sports}
            tabs={SPORTS.map((sport) => (
              <>
                <img src={SportTool.getSportIcon(sport)} alt="" />
                {SportTool.getSportName(sport)}
              </>
            ))}
            index={SPORTS.indexOf(sportType)}
            onChange={(at) => state.switchSport(SPORTS[at])}
          />
        )}
        <LoaderView loader={career}>
          {({ hasArchive, archive }) =>
            hasArchive ? (
              <Cards state={state} archive={archive} />
            ) : (
              <div className={styles.start}>
                <StartCareerView sportType={sportType} onTap={() => state.startCareer()} />
              </div>
            )
          }
        </LoaderView>
      </div>
    </RefreshScroll>
  )
}

/**
 * The shortcuts do not depend on the career or the sport on show. Creating a match from here
 * passes no sport, so the team sheet offers teams of all sports, unlike the same action in the
 * recent matches card.
 */
function Menus() {
  const findTeam = () => G.pushNamed('/search', SearchPageRouter.of({ tabIndex: TEAMS_TAB }))
  // Some of these return a promise and others may return nothing, hence the unknown result, which
  // the tap handler discards. The title is also the React key, so two menus must not share one.
  const menus: [title: string, icon: string, open: () => unknown][] = [
    ['创建比赛', 'home_create_match', () => CareerSelTeamView.createMatch()],
    ['赛事报名', 'competition_schedule', () => CompMoreView.startMyself({ isHot: undefined })],
    ['创建球队', 'home_create_team', () => CreateTeamView.start()],
    ['机构注册', 'home_career_recommend', () => OrganizEnterView.startMyselfCallback()],
    ['查找球队', 'home_find_team', findTeam],
  ]
  return (
    <nav className={styles.menus} aria-label="生涯">
      {menus.map(([title, icon, open]) => (
        <InkWellColumnView
          key={title}
          icon={Res.png(icon)}
          label={title}
          w={52}
          fit="contain"
          paddingTop={14}
          className={styles.menu}
          onTap={() => void open()}
        />
      ))}
    </nav>
  )
}

/**
 * Derived from the loader so that it follows the state's own type. NonNullable strips the
 * undefined of a loader without a value, but the archive itself may still be undefined.
 */
type Archive = NonNullable<HomeContentCareerViewState['career']['value']>['archive']

/**
 * Drawn only for a user with an archive. The sport on show goes to the cards that start something
 * as well, so a match, team, referee or coach created here belongs to that sport.
 */
function Cards({ state, archive }: { state: HomeContentCareerViewState; archive: Archive }) {
  // Listening to the notifier redraws the cards when the summary changes there. It may be
  // undefined, so each read below is optional and the cards must cope without figures.
  const { careerData: summary } = useProvider(MyCareerDataModelNoti)
  const { sportType } = state
  return (
    <div className={styles.cards}>
      <CareerMyDataView sportType={sportType} archive={archive} videos={summary?.videosStatistics} />
      <CareerRecentMatView
        sportType={sportType}
        summary={summary}
        onCreate={() => void CareerSelTeamView.createMatch(sportType)}
      />
      <CareerExperView
        title="执裁经历"
        kind="referee"
        sportType={sportType}
        staffID={summary?.refereeID}
        statistics={summary?.refereeStatistics}
        onStart={() => void MyArchivesPraetorEditView.show(sportType)}
      />
      <CareerExperView
        title="执教经历"
        kind="coach"
        sportType={sportType}
        staffID={summary?.coachID}
        statistics={summary?.coachStatistics}
        onStart={() => void MyArchivesCoachEditView.show(sportType)}
      />
      <CareerMyTeamView teams={state.teams} onCreate={() => void CreateTeamView.start({ sportType })} />
      <CareerMyCompView competitions={state.competitions} />
    </div>
  )
}

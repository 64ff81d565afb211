/*
 * Draws the user's player archive for one sport: a loading view first, then either the invitation
 * to start a career or the cards of facts, rings, teams and honours. The view state owns the
 * loader, the teams and the selected statistics tab; the components here read them and send taps
 * back to it. The ring figures come from a function without side effects, so they can be computed
 * without drawing anything.
 */
import { SportType } from '@/common/sport_type'
import { FactCard, playerFacts } from '@/components/cards/fact_card'
import { TextCard } from '@/components/cards/text_card'
import { CustomCircleView } from '@/components/charts/custom_circle_view'
import { CusLoadingView } from '@/components/lists/empty_views'
import { LoaderView } from '@/components/lists/loader_view'
import { TabBar } from '@/components/tabs/tab_bar'
import { HistoryTeamRow } from '@/components/team/history_team_row'
import type { ArchiveDataModel } from '@/models/career/archive_data_model'
import type { HistoryTeamsModel } from '@/models/player/history_teams_model'
import { TeamDetailView2 } from '@/pages/team/team_details_view'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { hasPlayerArchive } from '@/service/player_archive'
import { StartCareerView } from '../start_career_view'
import styles from './archives.module.css'
import { EditButton } from './edit_button'
import { MineArchivesSubPlayerState, type PlayerArchiveProps } from './player_archive_state'

const RED = '#E41B23'
const BLUE = '#3067FF'
const GREEN = '#19BB68'

export function MyArchivesSubPlayerView(props: PlayerArchiveProps) {
  const state = useViewState(MineArchivesSubPlayerState, props)
  // The result isn't used. The call ties the view to the user model, so that the archive check
  // below runs again when the model changes.
  useProvider(UserModelNoti)
  // The teams are taken from the state, not from the archive, because the state keeps the earlier
  // ones when a later reply has none.
  const { loader, teams } = state
  const { sportType } = props
  // Must precede the archive check, or the invitation to start a career could show during a first
  // load.
  if (loader.phase === 'loading') return <CusLoadingView />
  if (!hasPlayerArchive(sportType)) {
    return <StartCareerView sportType={sportType} onTap={() => state.startCareer()} />
  }
  const edit = () => void state.toArchiveEditView()
  return (
    <LoaderView loader={loader} failed="暂无数据" scrolls>
      {(archive) => (
        <div className={styles.cards}>
          <FactCard
            photo={archive.photo}
            name={archive.playerName}
            columns={playerFacts(archive, sportType)}
            onPhotoTap={edit}
            action={<EditButton onTap={edit} />}
          />
          <Exploits state={state} archive={archive} />
          <TextCard title="个人简介" text={archive.profile} />
          <TextCard title="效力球队">
            {teams.length > 0 &&
              teams.map((team, at) => <HistoryTeamRow key={at} team={team} onTap={() => _openTeam(team)} />)}
          </TextCard>
          <TextCard title="个人荣誉" text={archive.honours} />
        </div>
      )}
    </LoaderView>
  )
}

/**
 * The archive's team id goes first: with archiveTeamID 12 and teamID 40, team 12 opens. Only null
 * or undefined falls back to teamID, so an id of 0 would be kept.
 */
function _openTeam(team: HistoryTeamsModel): void {
  const { sportType, archiveTeamID, teamName, teamLogo } = team
  const teamID = archiveTeamID ?? team.teamID
  TeamDetailView2.startMyself(TeamDetailsPageRouter.of({ sportType, teamID, teamName, teamLogo }))
}

type Ring = [label: string, value: number, of: number, color: string]

/** Those of the record, and those of the figures. */
export function ringsOf(archive: ArchiveDataModel, sportType: number): Ring[][] {
  // Undefined figures count as 0, so an empty archive still gives complete groups, with 0 as both
  // value and maximum.
  const { total = 0, win = 0, flat = 0, lose = 0 } = archive
  const { goalNum = 0, assisted = 0, score = 0, totalBoards = 0 } = archive
  const [won, lost]: Ring[] = [
    ['胜', win, total, RED],
    ['负', lose, total, GREEN],
  ]
  // Only football has a ring for draws. Goals and assists are measured against their sum: 3 and 1
  // give 3 of 4 and 1 of 4.
  if (sportType === SportType.football) {
    const deeds = goalNum + assisted
    return [
      [won, ['平', flat, total, BLUE], lost],
      [
        ['进球', goalNum, deeds, BLUE],
        ['助攻', assisted, deeds, GREEN],
      ],
    ]
  }
  // The same idea with three parts: 12 points, 3 assists and 5 rebounds make 20, so the rings show
  // 12, 3 and 5 of 20.
  const deeds = score + assisted + totalBoards
  return [
    [won, lost],
    [
      ['得分', score, deeds, RED],
      ['助攻', assisted, deeds, BLUE],
      ['篮板', totalBoards, deeds, GREEN],
    ],
  ]
}

function Exploits({ state, archive }: { state: MineArchivesSubPlayerState; archive: ArchiveDataModel }) {
  // The tab's index also picks the group of rings, so the tabs must stay in the order in which
  // ringsOf returns its groups.
  return (
    <section>
      <TabBar
        look="stroke"
        scrollable
        className={styles.statTabs}
        tabs={['战绩', '统计']}
        index={state.statTab}
        onChange={(index) => state.switchTab(index)}
      />
      <div className={styles.rings}>
        <p>
          <b>{archive.total ?? 0}</b>
          总比赛
        </p>
        {ringsOf(archive, state.props.sportType)[state.statTab].map(([label, value, of, color]) => (
          <span key={label}>
            <CustomCircleView value={value} maxValue={of} text={String(value)} progressColor={color} />
            {label}
          </span>
        ))}
      </div>
    </section>
  )
}

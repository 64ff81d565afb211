/*
 * Shows the start of the user's teams and competitions on two cards, with a way to the full lists.
 * Both cards hand their loader to FirstRows, which follows its phase and chooses between rows, a
 * placeholder and a retry button. The cards themselves supply just the placeholder and the drawing
 * of a row. Loading is started elsewhere, apart from the retry.
 */
import type { ReactNode } from 'react'
import { CusCareerCardView } from '@/components/cards/cus_career_card_view'
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import type { Loader } from '@/components/lists/loader'
import { Icon } from '@/components/pictures/icons'
import { CusTeamGroupItem } from '@/components/team/cus_team_group_item'
import { TeamListType } from '@/components/team/team_item_state'
import type { CompData } from '@/models/match/mat_comp'
import type { TeamModel } from '@/models/team/team_model'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { MyTeamView } from '@/pages/team/my_team_view'
import { TeamDetailView2 } from '@/pages/team/team_details_view'
import { useListen } from '@/platform/notifier'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import styles from './my_lists.module.css'

/**
 * With seven teams the card shows the first five, and the rest are reached through the link in its
 * title.
 */
const MOST_ROWS = 5

/**
 * The placeholder replaces the white card altogether, so it has to bring its own background.
 */
interface FirstRowsProps<T> {
  loader: Loader<T[]>
  empty: ReactNode
  /**
   * Passed straight to map, so the element it returns must carry a key. The position counts within
   * the rows shown, from 0.
   */
  children: (row: T, at: number) => ReactNode
}

/** The first rows of a list, on the white of a card. */
function FirstRows<T>({ loader, empty, children }: FirstRowsProps<T>) {
  // Listening redraws the rows whenever the loader changes. Before a first result there is no
  // value, and the empty default leaves a blank card marked as busy.
  const { phase, value = [] } = useListen(loader)
  // The phase decides this, not the length of the list, so a first load or a failure is not
  // mistaken for having no rows.
  if (phase === 'empty') return empty
  // Rows already held stay visible above the retry button when a later load fails or the device is
  // offline.
  return (
    <div className={styles.card} aria-busy={phase === 'loading'}>
      {value.slice(0, MOST_ROWS).map(children)}
      {(phase === 'failed' || phase === 'offline') && (
        <button type="button" className={styles.note} onClick={() => void loader.reload()}>
          加载失败，点击重试
        </button>
      )}
    </div>
  )
}

export function CareerMyTeamView({ teams, onCreate }: { teams: Loader<TeamModel[]>; onCreate: () => void }) {
  // Passes on the few fields the route takes, so the details page can be opened with the name and
  // logo already known here.
  function open(team: TeamModel) {
    const { sportType, teamID, teamName, teamLogo } = team
    TeamDetailView2.startMyself(TeamDetailsPageRouter.of({ sportType, teamID, teamName, teamLogo }))
  }
  // The teams carry an id that serves as key, so a row keeps its element when the order changes.
  // Creating a team is left to the caller, which knows the sport.
  return (
    <CusCareerCardView title="我的球队" suffixText="更多球队" onSuffixTap={() => MyTeamView.startMyself()}>
      <FirstRows
        loader={teams}
        empty={
          <button type="button" className={styles.createTeam} onClick={onCreate}>
            <Icon name="add" />
            没有球队？点击创建一个吧~
          </button>
        }
      >
        {(team) => (
          <CusTeamGroupItem
            key={team.teamID}
            team={team}
            type={TeamListType.managed}
            showMoreButton={false}
            className={styles.team}
            onTap={() => open(team)}
          />
        )}
      </FirstRows>
    </CusCareerCardView>
  )
}

/**
 * Unlike the team card, the placeholder here is plain text on a white card of its own, as it
 * offers no action. Rows are keyed by position.
 */
export function CareerMyCompView({ competitions }: { competitions: Loader<CompData[]> }) {
  return (
    <CusCareerCardView
      title="我的赛事"
      suffixText="更多赛事"
      onSuffixTap={() => G.pushNamed('/mineCompetition')}
    >
      <FirstRows
        loader={competitions}
        empty={
          <div className={styles.card}>
            <p className={styles.note}>暂无赛事</p>
          </div>
        }
      >
        {(data, at) => (
          <MatchInfoCard
            key={at}
            compData={data}
            plain
            className={styles.competition}
            onTap={() => openCompetition(data.competition)}
          />
        )}
      </FirstRows>
    </CusCareerCardView>
  )
}

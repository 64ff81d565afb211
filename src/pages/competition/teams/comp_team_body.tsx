/*
 * Lists teams with a search box, and lets the user open a team's entry list, manage its players or
 * sign up for it. The search words and the user's id form the list's query, and teamListPage
 * fetches each page for the route and the words. Every row gets the same router, which supplies
 * the competition for its actions and decides whether signing up is open.
 */
import { useState } from 'react'
import { CompStateType } from '@/common/competition_enums'
import { Button } from '@/components/buttons/button'
import { CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { SearchBox } from '@/components/forms/search_box'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { TeamModel } from '@/models/team/team_model'
import { ContestListView } from '@/pages/team/contest_list_view'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { teamListPage } from '@/service/team_list'
import { Res } from '@/utils/look/res'
import { chooseTeamPlayers, joinApply } from '../open_entry_pages'
import { Stamp, TeamNaming } from './team_naming'
import styles from './teams.module.css'

interface Props {
  /** Without a competition the user's own teams are listed. */
  router: TeamDetailsPageRouter
}

export default function CompTeamView({ router }: Props) {
  const { competitionID } = router
  const { user } = useProvider(UserModelNoti)
  // Held as an object, so each submit stores a new one even when the words are the same. It starts
  // without keywords, which is not the same as an empty text.
  const [search, setSearch] = useState<{ keywords?: string }>({})
  // The user's id is part of the query because the rows depend on who is signed in, such as the
  // button for a team's manager.
  const list = usePagedList<TeamModel>({
    request: ({ page }) => teamListPage(router, page, search),
    query: [search, user?.id],
    isWhole: competitionID !== undefined,
    shows: competitionID === undefined ? 'team' : 'competition',
  })
  return (
    <>
      <SearchBox
        className={styles.search}
        hint="搜索球队..."
        onSearch={(keywords) => setSearch({ keywords })}
      />
      <h2 className={styles.heading}>球队列表</h2>
      <PagedListView list={list} renderItem={(team) => <TeamRow team={team} router={router} />} />
    </>
  )
}

function _openEntryList(router: TeamDetailsPageRouter, { sportType, teamID, teamName, teamLogo }: TeamModel) {
  // The order matters: the route's fields are spread first, and the team's sport, id, name and
  // logo then override them. The competition's fields carry over to the next page.
  const args = TeamDetailsPageRouter.of({ ...router, sportType, teamID, teamName, teamLogo })
  ContestListView.startMyself(args)
}

function TeamRow({ team, router }: Props & { team: TeamModel }) {
  // Governs signing up only; a manager's button shows in any state of the competition. While entry
  // is open, a full team bears a stamp and any other the sign-up button, never both. A playerSum
  // of 0 is shown as not yet published, just like a missing one.
  const isOpen = router.competitionState === CompStateType.applying
  return (
    <article className={styles.team}>
      <CardTap label={team.teamName} onTap={() => _openEntryList(router, team)} />
      <TeamNaming team={team} place={team.cityName ?? '未设置'}>
        <p className={styles.chip}>
          <CusIconBtn icon={Res.png('icon_comp_people')} iconSize={24} interval={8} text="参赛名单" />{' '}
          {team.playerSum ? <b>{`${team.playerSum}人 >`}</b> : '未公布'}
        </p>
      </TeamNaming>
      {team.isTeamManager && (
        <Button size="small" className={styles.action} onClick={() => chooseTeamPlayers(router, team)}>
          管理
        </Button>
      )}
      {isOpen && team.isFullPlayer && <Stamp text="已满员" tone="grey" />}
      {isOpen && !team.isFullPlayer && (
        <Button
          size="small"
          look="outlined"
          className={styles.action}
          onClick={() => joinApply(router, team)}
        >
          报名
        </Button>
      )}
    </article>
  )
}

/*
 * Shows teams in a searchable grid of three columns, and a tap opens the team's page. The search
 * box writes its words into state, which goes into the list both as part of the request and as its
 * `query`. Whose teams are listed depends on the arguments, which `teamListPage` receives
 * unchanged.
 */
import { useState } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { SearchBox } from '@/components/forms/search_box'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamModel } from '@/models/team/team_model'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { teamListPage } from '@/service/team_list'
import { TeamDetailView2 } from '../team_details_view'
import styles from './team_list_body.module.css'

/** The user's teams, or those of a competition. */
export default function TeamListView({ args }: { args: TeamDetailsPageRouter }) {
  // Each search makes a new object, so React renders again even when the same words are sent
  // twice.
  const [search, setSearch] = useState<{ keywords?: string }>({})
  // Whether this is a competition's list hangs on `competitionID` being defined, so an ID of 0
  // would count as one too.
  const list = usePagedList<TeamModel>({
    request: ({ page }) => teamListPage(args, page, search),
    keyOf: (team) => team.teamID,
    query: [search],
    isWhole: args.competitionID !== undefined,
    shows: args.competitionID === undefined ? 'team' : 'competition',
  })
  // Only these four fields travel on to the team's page, not the whole model.
  const open = ({ sportType, teamID, teamName, teamLogo }: TeamModel) =>
    TeamDetailView2.startMyself(TeamDetailsPageRouter.of({ sportType, teamID, teamName, teamLogo }))
  return (
    <div className={styles.page}>
      <AppNavBar title="球队" />
      <SearchBox
        className={styles.search}
        hint="搜索球队..."
        onSearch={(keywords) => setSearch({ keywords })}
      />
      <h2>球队列表</h2>
      <PagedListView
        list={list}
        columns={3}
        gap={25}
        renderItem={(team) => (
          <button type="button" className={styles.team} onClick={() => open(team)}>
            <CusImgCacheView
              url={team.teamLogo}
              sportType={team.sportType}
              imageType={ImgCacheType.sportTeamCircle}
              w={96}
              h={96}
            />
            <span className="ellipsis">{team.teamName}</span>
          </button>
        )}
      />
    </div>
  )
}

/*
 * Lists the hot teams page by page. The rows come from ToolBarReqService through usePagedList, and
 * row lays out a team as a ListRow with its logo, record, area and follow button, leaving out the
 * parts for which the team has no data.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamModel } from '@/models/team/team_model'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { Res } from '@/utils/look/res'
import { openTeam, teamFollow } from '../cards/card_actions'
import { CardFollowBtn } from '../cards/card_follow_btn'
import { recordText } from '../cards/card_texts'
import { ListGround } from './list_ground'
import { keyInSport } from './list_keys'
import { ListRow } from './list_row'
import styles from './lists.module.css'

export default function HotTeamListView() {
  const list = usePagedList<TeamModel>({
    request: ({ page }) => new ToolBarReqService().getHotTeamsList(page),
    // A team ID is taken together with its sport, so equal IDs in two sports don't clash.
    keyOf: ({ sportType, teamID }) => keyInSport(sportType, teamID),
  })
  // The record appears once any of its three counts is above zero: 0, 0 and 3 shows it, 0, 0 and 0
  // doesn't. The double negation matters, since React would print a bare 0 as text. The address
  // icon depends on the area name, so it never stands without one.
  const row = (team: TeamModel) => (
    <ListRow
      picture={
        <CusImgCacheView
          className={styles.picture}
          url={team.teamLogo}
          imageType={ImgCacheType.sportTeamCircle}
          sportType={team.sportType}
        />
      }
      name={team.teamName}
      mark={
        !!(team.win || team.flat || team.lose) && <span className={styles.record}>{recordText(team)}</span>
      }
      note={
        team.areaName && (
          <>
            <img src={Res.png('home_address')} alt="" />
            {team.areaName}
          </>
        )
      }
      button={<CardFollowBtn target={teamFollow(team)} />}
      onTap={() => openTeam(team)}
    />
  )
  return (
    <>
      <AppNavBar title="热门球队" />
      <ListGround isPanel={list.phase === 'ready'}>
        <PagedListView list={list} renderItem={row} />
      </ListGround>
    </>
  )
}

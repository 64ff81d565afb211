/*
 * Shows the team row as the different lists use it. The managed and joined lists come from
 * `MyTeams`, which combines the user's teams with separately kept pins and loads again after a pin
 * changes. The search and follow samples draw fixed teams instead, and an action names the teams
 * that the service counts as followed.
 */
import { useState } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OrganiType } from '@/common/organization_enums'
import { CusNoDataView } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import { Action, Sample } from '@/gallery/sample'
import { Organization, picture, SignedIn, tapped } from '@/gallery/support'
import { TeamModel } from '@/models/team/team_model'
import { RequestTool } from '@/request/request_tool'
import { SearchPageRouter } from '@/routes/entity/page_routers'
import { TeamTopReqService } from '@/service/team_top_req_service'
import { CusTeamGroupItem } from './cus_team_group_item'
import { TeamListType } from './team_item_state'

const team = (teamID: number, teamName: string, areaName?: string) =>
  TeamModel.of({ teamID, teamName, sportType: 0, teamLogo: picture('team', teamName), areaName })

/**
 * An ordinary team, one whose name and area are too long for a line, and one without an area, for
 * which the row has a fallback text.
 */
const found = () => [
  team(20_001, '青禾联', '浙江 杭州 西湖区'),
  team(20_009, '之江理工大学机械工程学院校友足球俱乐部', '新疆维吾尔自治区 克孜勒苏柯尔克孜自治州 阿克陶县'),
  team(20_003, '西溪白鹭'),
]

function MyTeams({ type }: { type: TeamListType }) {
  const pins = new TeamTopReqService()
  const userID = CacheUserTool.user?.id ?? ''
  const teams = useLoader({
    shows: 'team',
    async request() {
      // Neither request needs the other's answer, so they run side by side; if one fails, the load
      // fails.
      const [mine, pinned] = await Promise.all([
        new RequestTool().team.getMineTeam({ page: 1, teamType: type }),
        pins.list(type, userID),
      ])
      // `some` gives every team a plain true or false, which the subtraction in the sort relies
      // on: `Number(undefined)` would be NaN.
      for (const one of mine) one.isPinned = pinned.some((pin) => pin.teamID === one.teamID)
      // For a pinned `b` and an unpinned `a` this is 1 - 0, so `b` goes first. The sort is stable
      // and keeps the service's order within both groups.
      return mine.sort((a, b) => Number(b.isPinned) - Number(a.isPinned))
    },
  })
  const togglePin = ({ teamID, isPinned }: TeamModel) => {
    const pin = { userID, topType: type, teamID }
    // The mark from the last load decides the direction. The refresh waits for the write, or the
    // list could come back with the old pins.
    return (isPinned ? pins.deleteBy(pin) : pins.save(pin)).then(() => teams.refresh())
  }
  if (teams.phase === 'empty') return <CusNoDataView />
  return teams.value?.map((one) => (
    <CusTeamGroupItem
      key={one.teamID}
      team={one}
      type={type}
      onTap={tapped('球队')}
      isShowTeamTop={type === TeamListType.managed}
      teamTopCallback={() => togglePin(one)}
    />
  ))
}

export default function TeamGroupItemGallery() {
  // Kept in state, so the rows hold the same records when the gallery draws again.
  const [toFollow] = useState(found)
  // Asked anew at each run, so it tells what the service holds at that moment.
  const followed = async () =>
    (await new RequestTool().team.getMineTeam({ page: 1, teamType: TeamListType.followed })).map(
      (one) => one.teamName,
    )
  return (
    <>
      <SignedIn>
        <Sample title="managed (hand over to 13800000002)">
          <MyTeams type={TeamListType.managed} />
        </Sample>
        <Sample title="joined">
          <MyTeams type={TeamListType.joined} />
        </Sample>
        <Sample title="search for an organisation">
          <Organization kind={OrganiType.Team}>
            {(organization) =>
              found().map((one) => (
                <CusTeamGroupItem
                  key={one.teamID}
                  team={one}
                  type={TeamListType.search}
                  searchRouter={SearchPageRouter.of({ organization })}
                  onTap={tapped('球队')}
                />
              ))
            }
          </Organization>
        </Sample>
        <Action title="followed teams" run={followed} />
      </SignedIn>
      <Sample title="follow">
        {toFollow.map((one) => (
          <CusTeamGroupItem key={one.teamID} team={one} type={TeamListType.followed} onTap={tapped('球队')} />
        ))}
      </Sample>
      <Sample title="no data, no actions">
        <CusTeamGroupItem team={TeamModel.of({})} type={TeamListType.managed} showMoreButton={false} />
      </Sample>
    </>
  )
}

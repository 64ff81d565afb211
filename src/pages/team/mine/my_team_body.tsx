/*
 * Shows the user's teams under three tabs, one list for each kind of tie to a team, and offers to
 * create a team once the user is signed in.
 */
import { useState } from 'react'
import { BandTabsView } from '@/components/tabs/band_tabs_view'
import { TeamListType } from '@/components/team/team_item_state'
import { G } from '@/utils/g'
import { CreateTeamView } from '../create_team_view'
import MyTeamSubView from './my_team_sub_body'

/**
 * Titles and `TYPES` are matched by position, so reorder both together.
 */
const TITLES = ['我管理的', '我加入的', '我关注的']
const TYPES = [TeamListType.managed, TeamListType.joined, TeamListType.followed] as const

export default function MyTeamView() {
  const [index, setIndex] = useState(0)
  return (
    <BandTabsView
      title="我的球队"
      tabs={TITLES}
      index={index}
      onChange={setIndex}
      addLabel="创建球队"
      onAdd={() => G.requireSignIn() && void CreateTeamView.start()}
    >
      {TYPES.map((type) => (
        <MyTeamSubView key={type} type={type} />
      ))}
    </BandTabsView>
  )
}

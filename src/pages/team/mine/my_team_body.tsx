import { useRef, useState } from 'react'
import type { PagedList } from '@/components/lists/paged_list'
import { BandTabsView } from '@/components/tabs/band_tabs_view'
import { TeamListType } from '@/components/team/team_item_state'
import type { TeamModel } from '@/models/team/team_model'
import { G } from '@/utils/g'
import { CreateTeamView } from '../create_team_view'
import MyTeamSubView from './my_team_sub_body'

const TITLES = ['我管理的', '我加入的', '我关注的']
const TYPES = [TeamListType.managed, TeamListType.joined, TeamListType.followed] as const

export default function MyTeamView() {
  const [index, setIndex] = useState(0)
  const shown = useRef<PagedList<TeamModel>>(null)

  async function create() {
    if (!G.requireSignIn()) return
    await CreateTeamView.start()
    const teams = shown.current
    // A new team has it load by itself.
    if (!teams?.isReloading) await teams?.run(() => teams.refreshQuietly())
  }

  return (
    <BandTabsView
      title="我的球队"
      tabs={TITLES}
      index={index}
      onChange={setIndex}
      addLabel="创建球队"
      onAdd={() => void create()}
    >
      {TYPES.map((type, at) => (
        <MyTeamSubView key={type} type={type} ref={at === index ? shown : undefined} />
      ))}
    </BandTabsView>
  )
}

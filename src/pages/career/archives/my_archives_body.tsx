import { useEffect } from 'react'
import type { MineArchivesPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import MyArchivesSubView from './my_archives_sub_body'
import { SportTabs } from './sport_tabs'

export default function MyArchives({ args }: { args?: MineArchivesPageRouter }) {
  useEffect(() => void G.reloadUser(), [])
  return (
    <SportTabs
      titles={['足球生涯', '篮球生涯']}
      sportType={args?.sportType}
      page={(sportType) => (
        <MyArchivesSubView sportType={sportType} createdCallback={args?.createdCallback} />
      )}
    />
  )
}

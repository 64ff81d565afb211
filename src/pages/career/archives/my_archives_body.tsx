import { useEffect, useRef } from 'react'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import type { MineArchivesPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import MyArchivesSubView from './my_archives_sub_body'
import { SportTabs } from './sport_tabs'

export default function MyArchives({ args }: { args?: MineArchivesPageRouter }) {
  const { user } = useProvider(UserModelNoti)
  useEffect(() => void G.reloadUser(), [])
  // Each user has archives of their own. Those of one who has gone stay, empty: new ones would ask for a login.
  const owner = useRef(user?.id)
  owner.current = user?.id ?? owner.current
  return (
    <SportTabs
      titles={['足球生涯', '篮球生涯']}
      sportType={args?.sportType}
      page={(sportType) => (
        <MyArchivesSubView
          key={`${owner.current} ${sportType}`}
          sportType={sportType}
          createdCallback={args?.createdCallback}
        />
      )}
    />
  )
}

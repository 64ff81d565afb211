import { useEffect } from 'react'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import type { MineArchivesPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import MyArchivesSubView from './my_archives_sub_body'
import { SportTabs } from './sport_tabs'

export default function MyArchives({ args }: { args?: MineArchivesPageRouter }) {
  const { user } = useProvider(UserModelNoti)
  useEffect(() => void G.reloadUser(), [])
  return (
    <SportTabs
      titles={['足球生涯', '篮球生涯']}
      sportType={args?.sportType}
      page={(sportType) => (
        // A web page can open it for somebody who signs in only here.
        <MyArchivesSubView
          key={`${user?.id} ${sportType}`}
          sportType={sportType}
          createdCallback={args?.createdCallback}
        />
      )}
    />
  )
}

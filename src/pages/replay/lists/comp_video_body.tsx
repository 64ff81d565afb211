import { useEffect, useState } from 'react'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { CompCollePos } from '@/provider/comp_colle_pos'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import styles from './comp_video_body.module.css'
import { VideoGrid } from './video_grid'
import { VideoListState } from './video_list_state'

/** A tab's index is its video type. */
const TITLES = ['集锦', '回放']

type Props = { router: CompPageRouter }

export default function CompVideoBody({ router }: Props) {
  const position = useProvider(CompCollePos)
  const asked = position.index
  const [index, setIndex] = useState((asked ?? router.tabIndex) === 1 ? 1 : 0)
  // A wish is followed once, so that the same wish works again and no other competition inherits it.
  useEffect(() => {
    if (asked === undefined) return
    position.index = undefined
    setIndex(asked)
  })
  return (
    <div className={styles.videos}>
      <header>
        <TabBar look="pill" className={styles.tabs} tabs={TITLES} index={index} onChange={setIndex} />
      </header>
      <CusTabBarV index={index} onChange={setIndex}>
        {TITLES.map((title, videoType) => (
          <CompVideoSubView key={title} router={router} videoType={videoType} />
        ))}
      </CusTabBarV>
    </div>
  )
}

function CompVideoSubView({ router, videoType }: Props & { videoType: number }) {
  const owner = { videoType, sportType: router.sportType, id: router.competitionID }
  const { list } = useViewState(VideoListState, { source: CollectReplayData.of(owner) })
  const open = (item: DisDataModel) => {
    if (item.match) item.match.compVIPId = router.vipId
    G.pushNamed('/collectRelay', CollectReplayData.of({ ...owner, item }))
  }
  return <VideoGrid list={list} onTap={open} />
}

import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { useViewState } from '@/platform/view_state'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { VideoGrid } from './video_grid'
import { VideoListState } from './video_list_state'
import styles from './video_tabs.module.css'

/** A tab's index is its video type. */
const TITLES = ['集锦', '回放']

interface TabProps {
  index: number
  onChange: (index: number) => void
}

export function VideoTabBar(props: TabProps) {
  return <TabBar look="pill" className={styles.tabs} tabs={TITLES} {...props} />
}

interface SourceProps {
  /** Whose videos they are. */
  owner: Partial<Omit<CollectReplayData, 'videoType' | 'item'>>
  /** Completes the video that is about to be played. */
  onOpen?: (item: DisDataModel) => void
}

/** The highlights and the replays of a competition, a team or a player. */
export function VideoTabPages({ index, onChange, ...source }: TabProps & SourceProps) {
  return (
    <CusTabBarV index={index} onChange={onChange}>
      {TITLES.map((title, videoType) => (
        <VideosOfKind key={title} videoType={videoType} {...source} />
      ))}
    </CusTabBarV>
  )
}

/** One of the two lists. */
export function VideosOfKind({ owner, onOpen, videoType }: SourceProps & { videoType: number }) {
  const source = CollectReplayData.of({ ...owner, videoType })
  const { list } = useViewState(VideoListState, { source })
  const open = (item: DisDataModel) => {
    onOpen?.(item)
    const route = source.isOrganization ? '/organizationCollectRelay' : '/collectRelay'
    G.pushNamed(route, CollectReplayData.of({ ...source, item }))
  }
  return <VideoGrid list={list} onTap={open} />
}

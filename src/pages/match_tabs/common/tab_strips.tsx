import { MatTabBanner } from '@/components/match_strips/mat_banner_view'
import { MatLiveSourceView } from '@/components/match_strips/mat_live_source_view'
import type { TabProps } from '@/service/match_details/tabs'
import styles from './tab.module.css'

/** What every dynamic tab begins with: an advert, and the match's streamers. */
export function TabStrips({ detail, isLiveRoom, playVideo, authorRates }: TabProps) {
  return (
    <>
      <MatTabBanner className={styles.strip} match={detail} />
      {!isLiveRoom && <MatLiveSourceView className={styles.strip} {...{ detail, playVideo, authorRates }} />}
    </>
  )
}

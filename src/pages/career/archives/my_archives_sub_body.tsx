import { useState } from 'react'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import styles from './archives.module.css'
import { MyArchivesSubPlayerView } from './player_archive_card'
import { MyArchivesSubCoachView, MyArchivesSubPraetorView } from './staff_archive_card'

interface Props {
  sportType: number
  /** Runs when the user has started a career as a player here. */
  createdCallback?: () => void
}

/** The user's archives as a player, a referee and a coach of one sport. */
export default function MyArchivesSubView({ sportType, createdCallback }: Props) {
  const [index, setIndex] = useState(0)
  return (
    <div className={styles.page}>
      <div className={styles.strip}>
        <TabBar
          look="stroke"
          className={styles.roles}
          tabs={['球员', '裁判', '教练']}
          index={index}
          onChange={setIndex}
        />
      </div>
      <CusTabBarV index={index} onChange={setIndex}>
        <MyArchivesSubPlayerView sportType={sportType} createdCallback={createdCallback} />
        <MyArchivesSubPraetorView sportType={sportType} />
        <MyArchivesSubCoachView sportType={sportType} />
      </CusTabBarV>
    </div>
  )
}

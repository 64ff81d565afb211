/*
 * Shows a competition's two video tabs, with the tab bar and the pages sharing one index. The
 * index starts from the position asked for through the provider, or else from the route, and
 * afterwards follows taps, swipes and new wishes.
 */
import { useEffect, useState } from 'react'
import { VideoTabBar, VideoTabPages } from '@/components/video/video_tabs'
import { useProvider } from '@/platform/notifier'
import { CompCollePos } from '@/provider/comp_colle_pos'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import styles from './comp_video_body.module.css'

type Props = { router: CompPageRouter }

export default function CompVideoBody({ router }: Props) {
  const position = useProvider(CompCollePos)
  const asked = position.index
  // Only 1 opens the second tab. Another value, such as 3 or undefined, opens the first.
  const [index, setIndex] = useState((asked ?? router.tabIndex) === 1 ? 1 : 0)
  // A wish is followed once, so that the same wish works again and no other competition inherits it.
  useEffect(() => {
    // The effect runs after every render, and the cleared wish makes it stop here.
    if (asked === undefined) return
    position.index = undefined
    setIndex(asked)
  })
  return (
    <div className={styles.videos}>
      <header>
        <VideoTabBar index={index} onChange={setIndex} />
      </header>
      <VideoTabPages
        index={index}
        onChange={setIndex}
        owner={{ sportType: router.sportType, id: router.competitionID }}
        onOpen={({ match }) => {
          if (match) match.compVIPID = router.vipID
        }}
      />
    </div>
  )
}

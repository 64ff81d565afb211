/*
 * Shows one owner's videos as a tab bar over swipeable pages, the owner being a team or a single
 * player. The bar and the pages share one index and setter, so a change made in either moves both.
 * Only the team page gets the app's navigation bar around the tabs.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { VideoTabBar, VideoTabPages } from '@/components/video/video_tabs'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import styles from './team_video_body.module.css'

interface Props {
  args: TeamDetailsPageRouter
  /** 0 highlights, 1 replays. */
  initialIndex?: number
}

/** A team's videos, or in player mode those of one player, which are part of another page. */
export default function TeamVideoBody({ args, initialIndex = 0 }: Props) {
  // Anything but 1 opens the highlights, so an unexpected index can't select a tab that doesn't
  // exist.
  const [index, setIndex] = useState(initialIndex === 1 ? 1 : 0)
  const { sportType, playerMode: isPlayer = false } = args
  // The id must match the flags: a player's id in player mode, the team's otherwise.
  const owner = { sportType, isPlayer, isTeam: !isPlayer, id: isPlayer ? args.playerID : args.teamID }
  const tabs = <VideoTabBar index={index} onChange={setIndex} />
  return (
    <div className={styles.videos}>
      {isPlayer ? <header>{tabs}</header> : <AppNavBar titleView={tabs} />}
      <VideoTabPages index={index} onChange={setIndex} owner={owner} />
    </div>
  )
}

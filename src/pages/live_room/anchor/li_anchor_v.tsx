/*
 * Puts the streamer's header above five tabs and holds the index that the bar and the pages share.
 * The props for the header pass through in `info`, and the rest are handed to the tab that needs
 * them.
 */
import { useState } from 'react'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { screen } from '@/platform/screen'
import styles from './anchor.module.css'
import { type AnchorInfoProps, AnchorInfoView } from './anchor_info_view'
import { LiAnchorMatListView, OfficialAccount, Programmes, type ReplayProps, Replays } from './sub_tabs'

/**
 * Loaded apart from the other tabs, which come with this module.
 */
const Posts = screen(() => import('./posts'))

/**
 * The order must match the children of `CusTabBarV` below, because a name and its page are tied by
 * position alone. `REPLAYS_TAB` counts on it too.
 */
const TABS = ['比赛', '回放', '节目单', '公众号', '动态']
const REPLAYS_TAB = 1

interface Props extends AnchorInfoProps, ReplayProps {
  /** The room whose programme the page has among its own tabs. */
  shownRoomID?: string
  /**
   * Read on the first render only; a later change doesn't move the tab.
   */
  opensOnReplays?: boolean
}

/** The streamer's pages. They fill a flex column: a tab or a sheet. */
export default function LiAnchorV({ playingID, onPlayReplay, shownRoomID, opensOnReplays, ...info }: Props) {
  const [index, setIndex] = useState(opensOnReplays ? REPLAYS_TAB : 0)
  // The matches are asked for by `id`, or by `roomID` when `id` is missing or empty.
  const { id, roomID, userID, officialAccountsQrCode } = info.room
  return (
    <>
      <AnchorInfoView {...info} />
      <TabBar className={styles.tabBar} tabs={TABS} index={index} onChange={setIndex} />
      <CusTabBarV className={styles.pages} index={index} onChange={setIndex}>
        <LiAnchorMatListView roomID={id || roomID} />
        <Replays userID={userID} playingID={playingID} onPlayReplay={onPlayReplay} />
        <Programmes userID={userID} shownRoomID={shownRoomID} />
        <OfficialAccount qrCode={officialAccountsQrCode} />
        <Posts userID={userID} />
      </CusTabBarV>
    </>
  )
}

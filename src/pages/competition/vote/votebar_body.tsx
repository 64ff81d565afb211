/*
 * Joins three pages under one tab bar and remembers which of them have been opened. A single list
 * of tab positions holds both facts: its head is the tab on show, and the whole list is the set of
 * visited tabs.
 */
import { useState } from 'react'
import { TabShell } from '@/components/bars/tab_shell'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { HomeControl } from '@/pages/home/home_control_view'
import { MatIndexView } from '@/pages/toolbar/mat_index_view'
import EventDetailView from './event_detail_body'

const TABS = [
  { label: '投票主页', icon: 'bottom_nav_home', page: <HomeControl /> },
  { label: '选手排名', icon: 'bottom_nav_match', page: <MatIndexView /> },
  { label: '活动详情', icon: 'bottom_nav_release', page: <EventDetailView /> },
]
/**
 * Position of the event page in the tabs above; it has to move with that entry.
 */
const EVENT_TAB = 2

export default function VotebarView() {
  // Newest first and without repeats: from [0], tapping 2 gives [2, 0], and tapping 0 again gives
  // [0, 2].
  const [visits, setVisits] = useState([0])
  const [index] = visits
  useStatusBar(index === EVENT_TAB ? 'dark' : 'light')
  return (
    <TabShell
      tabs={TABS}
      index={index}
      visited={new Set(visits)}
      onTap={(at) => setVisits([...new Set([at, ...visits])])}
    />
  )
}

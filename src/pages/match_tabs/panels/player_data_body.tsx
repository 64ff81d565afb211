/*
 * Shows a match's tabs with the chat tab taken out: a bar of names and, below it, the view of the
 * chosen tab. The bar and the body share one index and set it through the same setter, so a change
 * in either moves both. With no tab left, an empty view chosen by the network state stands in.
 */
import { useState } from 'react'
import { CusNoMatchInfoView, CusNoNetView } from '@/components/lists/empty_views'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { TabBarDataModel } from '@/models/config/tab_models'
import { MatchTabType } from '@/service/match_details/tab_type'
import { NetStateTool } from '@/utils/host/net_state_tool'
import styles from './panels.module.css'

type Props = { tabs: readonly TabBarDataModel[] }

/** The page's tabs beside the landscape player, which has a chat of its own. */
export default function PlayerDataBody({ tabs }: Props) {
  const shown = tabs.filter(({ tabType }) => tabType !== MatchTabType.chat)
  // The key makes a new Tabs when the count of given tabs changes, which puts the index back to 0.
  // Without it, an index of 4 could outlive a list cut to 3.
  return shown.length > 0 ? <Tabs key={tabs.length} tabs={shown} /> : <NoTabs />
}

function Tabs({ tabs }: Props) {
  const [index, setIndex] = useState(0)
  const names = tabs.map((tab) => tab.tabName ?? '')
  return (
    <>
      <TabBar
        className={styles.tabBar}
        look="stroke"
        scrollable
        tabs={names}
        index={index}
        onChange={setIndex}
      />
      <CusTabBarV index={index} onChange={setIndex}>
        {tabs.map((tab) => tab.view)}
      </CusTabBarV>
    </>
  )
}

function NoTabs() {
  const [isOffline, setOffline] = useState(NetStateTool.isOffline)
  // A tap reads the network state again and requests nothing; between taps the view keeps the
  // value it last read.
  const initData = () => setOffline(NetStateTool.isOffline)
  return isOffline ? <CusNoNetView onTap={initData} /> : <CusNoMatchInfoView onTap={initData} />
}

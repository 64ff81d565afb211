/*
 * Shows the user's competitions in three tabs, with a button to apply for holding a new one. The
 * titles, the lists and the tab number in `args` share one order.
 */
import { useState } from 'react'
import { BandTabsView } from '@/components/tabs/band_tabs_view'
import { MyCompSubView } from './my_comp_list'
import { MyCompView } from './my_comp_view'

const TITLES = ['我管理的', '我参与的', '我关注的']

export default function MyCompBody({ args = 0 }: { args?: number }) {
  // A number without a tab, such as 3 or -1, falls back to the first.
  const [index, setIndex] = useState(args in TITLES ? args : 0)
  return (
    <BandTabsView
      title="我的赛事"
      tabs={TITLES}
      index={index}
      onChange={setIndex}
      addLabel="申请办赛"
      onAdd={MyCompView.apply}
    >
      <MyCompSubView tab="managed" />
      <MyCompSubView tab="joined" />
      <MyCompSubView tab="followed" />
    </BandTabsView>
  )
}

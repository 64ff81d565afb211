/*
 * Shows a player's statistics as tabs, with a set of views that depends on the sport. One index
 * drives both the tab bar and the pager, and either can change it, so a tap and a swipe end in the
 * same state.
 */
import { useState } from 'react'
import { SportType } from '@/common/sport_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { StatBattleView, StatCareerView, StatLeagueView } from './basketball_stat_views'
import { FootPlayerDataView } from './foot_player_data_view'
import { PlayerHonorView } from './player_honor_view'
import styles from './player_stat_data_body.module.css'

/**
 * The order of the entries is the order of the tabs, and a key is both the label and the React
 * key. Each view has to work with `data` as its only prop.
 */
const FOOTBALL = { 个人数据: FootPlayerDataView, 个人荣誉: PlayerHonorView }
const BASKETBALL = { 生涯: StatCareerView, 联赛: StatLeagueView, 友谊赛: StatBattleView }

interface Props {
  args: PlayerDetailsPageRouter
  /** It is a tab of another page. */
  hideBack?: boolean
}

export default function PlayerStatDataBody({ args, hideBack }: Props) {
  const [index, setIndex] = useState(0)
  // Every sport other than basketball gets the football tabs.
  const tabs = Object.entries(args.sportType === SportType.basketball ? BASKETBALL : FOOTBALL)
  const bar = (
    <TabBar
      look="stroke"
      scrollable
      className={styles.tabs}
      tabs={tabs.map(([name]) => name)}
      index={index}
      onChange={setIndex}
    />
  )
  return (
    <div className={styles.page}>
      {hideBack ? <div className={styles.strip}>{bar}</div> : <AppNavBar titleView={bar} />}
      <CusTabBarV index={index} onChange={setIndex}>
        {tabs.map(([name, View]) => (
          <View key={name} data={args} />
        ))}
      </CusTabBarV>
    </div>
  )
}

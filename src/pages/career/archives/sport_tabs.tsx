import { type ReactNode, useState } from 'react'
import { SportType } from '@/common/sport_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import styles from './sport_tabs.module.css'

interface Props {
  /** Football's and basketball's. */
  titles: [string, string]
  /** The sport to begin with, football by default. */
  sportType: number | undefined
  page: (sportType: number) => ReactNode
}

/** A page of the user's own that has a half for each of the two big sports. */
export function SportTabs({ titles, sportType, page }: Props) {
  const [index, setIndex] = useState(sportType === SportType.basketball ? 1 : 0)
  return (
    <div className={styles.page}>
      <AppNavBar
        titleView={
          <TabBar look="pill" className={styles.tabs} tabs={titles} index={index} onChange={setIndex} />
        }
        titleColor="#fff"
        bgColor="var(--theme)"
        brightness="dark"
      />
      <CusTabBarV index={index} onChange={setIndex}>
        {page(SportType.football)}
        {page(SportType.basketball)}
      </CusTabBarV>
    </div>
  )
}

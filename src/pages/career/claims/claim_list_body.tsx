/*
 * Shows the claimable records of sport 0 and sport 1 as two pages. One index drives both the pill
 * bar and the pages, so a tap on a tab and a change reported by the pages end in the same state.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { customSportType } from '@/utils/g/home_choices'
import { ClaimListSubV } from './claim_list_sub_view'
import styles from './claims.module.css'

/** The recorded player data that the user can claim. Who favours one sport sees only that. */
export default function ClaimListView() {
  // Just 0 and 1 count as a favoured sport; with another setting this is undefined and both tabs
  // appear. The initializer runs once per mount, so the layout doesn't switch while the page is
  // open.
  const [only] = useState(() => [0, 1].find((sportType) => sportType === customSportType))
  const [index, setIndex] = useState(only ?? 0)
  return (
    <div className={styles.page}>
      <AppNavBar title="选择数据" />
      {only === undefined && (
        <div className={styles.strip}>
          <TabBar
            look="pill"
            className={styles.tabs}
            tabs={['足球', '篮球']}
            index={index}
            onChange={setIndex}
          />
        </div>
      )}
      <CusTabBarV index={index} onChange={only === undefined ? setIndex : undefined}>
        <ClaimListSubV sportType={0} />
        <ClaimListSubV sportType={1} />
      </CusTabBarV>
    </div>
  )
}

/*
 * Shows the organisations the user manages and those the user follows as two tabs, with a button
 * for registering one. The tab bar and the pages below share a single index that either can
 * change, which keeps them in step.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { Res } from '@/utils/look/res'
import { OrganizEnterView } from '../organiz_enter_view'
import frame from '../page.module.css'
import styles from './mine_organiz.module.css'
import { FollowedOrganisations, ManagedOrganisations } from './mine_organiz_sub_view'

/**
 * The order has to match the children of CusTabBarV, as both go by index.
 */
const TABS = ['我管理的', '我关注的']

export default function MineOrganizView() {
  const [index, setIndex] = useState(0)
  const register = async () => {
    // A truthy result brings the managed tab forward; otherwise the current tab stays.
    if (await OrganizEnterView.startMyselfCallback()) setIndex(0)
  }
  return (
    <div className={frame.page}>
      <AppNavBar
        titleView={
          <TabBar look="pill" className={styles.tabs} tabs={TABS} index={index} onChange={setIndex} />
        }
        actions={
          <button type="button" className={styles.add} aria-label="机构入驻" onClick={() => void register()}>
            <img src={Res.png('album_add')} alt="" />
          </button>
        }
      />
      <CusTabBarV index={index} onChange={setIndex}>
        <ManagedOrganisations />
        <FollowedOrganisations />
      </CusTabBarV>
    </div>
  )
}

import { useState } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Icon } from '@/components/pictures/icons'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'
import styles from './my_comp.module.css'
import { MyCompSubView } from './my_comp_list'

const TITLES = ['我管理的', '我参与的', '我关注的']

export default function MyCompView({ args = 0 }: { args?: number }) {
  const [index, setIndex] = useState(args in TITLES ? args : 0)
  const [applications, setApplications] = useState(0)

  async function apply() {
    if (!CacheUserTool.user) return G.pushNamed('/login')
    const url = WebviewUtil.getUrl(`${WEB_APP}/pages/CompetitionApplication/CompetitionApplication`)
    await CusWebView.launch(WebviewPageRouter.of({ url, statusBarBrightness: 'dark' }))
    setApplications((count) => count + 1)
  }

  return (
    <div className={styles.page}>
      <div className={styles.band}>
        <AppNavBar
          title="我的赛事"
          titleColor="#fff"
          bgColor="transparent"
          brightness="dark"
          actions={
            <button type="button" className={styles.add} aria-label="申请办赛" onClick={apply}>
              <Icon name="add" />
            </button>
          }
        />
        <TabBar look="pill" className={styles.tabs} tabs={TITLES} index={index} onChange={setIndex} />
      </div>
      <CusTabBarV index={index} onChange={setIndex}>
        <MyCompSubView tab="managed" turn={applications} />
        <MyCompSubView tab="joined" />
        <MyCompSubView tab="followed" />
      </CusTabBarV>
    </div>
  )
}

/*
 * Shows the user's orders in three tabs: watched matches, venue videos and insurance, the last
 * being a web page. The tab bar and the swiped content share one index, so their order must agree.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { EmbeddedWebView } from '@/pages/webview/embedded_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { WebviewUtil } from '@/utils/web/webview_util'
import { CommonOrderView } from './common_order_view'
import styles from './order.module.css'
import { VenueVideoOrderView } from './venue_video_order_view'

const INSURANCE = 'tovaweb/index.html#/pagesUser/_MyOrder/_Order2'

export default function MineOrderView({ tabIndex = 0 }: { args?: undefined; tabIndex?: number }) {
  // `tabIndex` sets the opening tab only. The venue tab compares that opening value with 1, so
  // switching tabs later does not alter `isFromCamera`.
  const [index, setIndex] = useState(tabIndex)
  // Built once in the initialiser, so the web view gets the same object on every render.
  const [insurance] = useState(() => WebviewPageRouter.of({ url: WebviewUtil.getUrl(INSURANCE) }))
  return (
    <div className={styles.page}>
      <AppNavBar title="订单" />
      <div className={styles.strip}>
        <TabBar
          look="pill"
          className={styles.tabs}
          tabs={['观看比赛', '场馆视频', '保险']}
          index={index}
          onChange={setIndex}
        />
      </div>
      <CusTabBarV index={index} onChange={setIndex}>
        <CommonOrderView />
        <VenueVideoOrderView isFromCamera={tabIndex === 1} />
        <EmbeddedWebView args={insurance} />
      </CusTabBarV>
    </div>
  )
}

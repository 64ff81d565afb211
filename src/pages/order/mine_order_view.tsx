import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

const COURT_VIDEOS = 1

/** The user's orders. */
export const MineOrderView = screen(() => import('./mine_order_body'), {
  /** On the tab of the court videos. */
  push: () =>
    void showPage(<MineOrderView tabIndex={COURT_VIDEOS} />).then(() => console.log('从订单列表返回了')),
})

import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { type Loader, useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { WALLET } from '@/components/pay/wallet_loader'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { WalletTabs } from '@/models/config/launch_page_model'
import { openWebAppPage } from '@/utils/account/own_pages'
import { G } from '@/utils/g'
import { MyGiftPageView } from '../my_gift_page_view'
import { MyTicketView } from '../my_ticket_view'
import { RechargeTicketPageView } from '../recharge_ticket_page_view'
import styles from './wallet.module.css'

const WALLET_PAGES = 'tovaweb/index.html#/pagesWallet/Wallet/'
const BALANCE = 1

/** By `tabType`. */
const ENTRIES: Record<number, () => void> = {
  2: () =>
    openWebAppPage(`${WALLET_PAGES}Profit`, {
      query: '&navBgColor=ffffff&navColor=000000&nohead=true',
      statusBarBrightness: 'dark',
    }),
  3: () => openWebAppPage(`${WALLET_PAGES}Integral`),
  4: () => openWebAppPage(`${WALLET_PAGES}Coupon`),
  5: () => MyTicketView.show(),
  6: () => void MyGiftPageView.startMyselfCallback(),
  7: () => openWebAppPage(`${WALLET_PAGES}MyInsurance`),
}

export default function MyWalletView() {
  const tabs = useLoader({
    async request() {
      const launch = await StartUpAppCached.getKnown()
      return launch && (launch.walletTabs ?? [])
    },
  })
  const wallet = useLoader(WALLET)
  return (
    <div className={styles.page}>
      <AppNavBar title="我的钱包" />
      <div className={styles.scroller}>
        <div className={styles.card}>
          <LoaderView loader={tabs}>
            {(rows) => rows.map((tab, at) => <Row key={at} tab={tab} wallet={wallet} />)}
          </LoaderView>
        </div>
      </div>
      <Button
        size="large"
        className={styles.recharge}
        onClick={() => RechargeTicketPageView.startMyself(wallet.value)}
      >
        + 充值球票
      </Button>
    </div>
  )
}

function Row({ tab, wallet }: { tab: WalletTabs; wallet: Loader<number> }) {
  const { tabIcon, tabName, tabType = 0 } = tab
  const isBalance = tabType === BALANCE
  const hasFailed = wallet.phase === 'failed' || wallet.phase === 'offline'
  return (
    <button
      type="button"
      className={styles.row}
      disabled={isBalance && !hasFailed}
      onClick={() => (isBalance ? void wallet.reload() : ENTRIES[tabType]?.())}
    >
      <CusImgCacheView url={tabIcon?.trim()} imageType={ImgCacheType.menus} w={39} h={39} />
      <b className="ellipsis">{tabName}</b>
      {isBalance ? (
        <span className={styles.balance}>
          {hasFailed ? (
            '加载失败，点击重试'
          ) : (
            <>
              <em className="ellipsis">{G.formatNumToStr(wallet.value ?? 0, 0)}</em>张
            </>
          )}
        </span>
      ) : (
        <Icon name="forward" />
      )}
    </button>
  )
}

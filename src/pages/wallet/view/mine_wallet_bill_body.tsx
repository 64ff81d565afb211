import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { Icon } from '@/components/pictures/icons'
import { Res } from '@/utils/look/res'
import styles from './wallet.module.css'

const ENTRIES = { 球票兑换: 'bill_exchange', 球票商城: 'bill_store' }

/** Nothing leads here yet, and nothing on it can be tapped. */
export default function MineWalletBillView() {
  return (
    <div className={styles.page}>
      <AppNavBar title="球票" actions={<span className={styles.barText}>明细</span>} />
      <div className={styles.scroller}>
        <section className={styles.bill} style={{ backgroundImage: `url(${Res.png('bill_bg')})` }}>
          <b>600</b>
          <span>
            <img src={Res.myWalletBillBorder} alt="" />
            球票
          </span>
          <small>
            <Icon name="error" />
            使用说明
          </small>
        </section>
        <div className={styles.card}>
          {Object.entries(ENTRIES).map(([title, icon]) => (
            <div key={title} className={styles.row}>
              <img src={Res.png(icon)} alt="" />
              <b>{title}</b>
              <Icon name="forward" />
            </div>
          ))}
        </div>
      </div>
      <Button size="large" className={styles.recharge}>
        + 充值球票
      </Button>
    </div>
  )
}

/*
 * Draws the page for buying tickets: the balance, the offers, the agreement and the button that
 * starts the purchase. The view keeps nothing itself; it reads the offers, the selection and the
 * consent from one state object and turns taps into calls on it. The offers come through a loader,
 * so everything below the navigation bar waits for them, and an empty answer shows a button to
 * load again.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusLoadErrorView } from '@/components/lists/empty_views'
import { LoaderView } from '@/components/lists/loader_view'
import type { TicketRechargeItemModel } from '@/models/wallet/ticket_models'
import { useViewState } from '@/platform/view_state'
import { openWebAppPage } from '@/utils/account/own_pages'
import { G } from '@/utils/g'
import { openServiceChat } from '@/utils/host/service_chat'
import { Res } from '@/utils/look/res'
import styles from './recharge.module.css'
import { RechargeTicketPageState } from './recharge_state'

/**
 * Counted in characters of the ticket number: 1234567 has 7 and is marked as long, 999999 has 6
 * and is not.
 */
const LONG_COUNT = 7
/**
 * Each text is also its React key, so no two notes may be the same.
 */
const NOTES = [
  '1、充值会有缓冲时间，可能会有延迟到账问题，请耐心等候；',
  '2、充值球票仅限平台内消费，不可参与钱包-球票兑换；',
  '3、充值的球票不能提现或者退款，禁止未成年人消费；',
]

const _openDetails = () =>
  openWebAppPage('tovaweb/index.html#/pagesWallet/Wallet/rechargeDetails', { statusBarBrightness: 'dark' })

export default function RechargeTicketPageBody(props: { args?: number }) {
  // The props go to the state object, which makes it the one place that handles the optional args.
  // A balance that isn't known yet is drawn as 0, and consent is only displayed here: the purchase
  // button stays enabled and leaves the decision to the state.
  const state = useViewState(RechargeTicketPageState, props)
  return (
    <>
      <AppNavBar
        title="充值"
        actions={
          <>
            <button
              type="button"
              className={styles.contact}
              aria-label="联系客服"
              onClick={() => void openServiceChat()}
            >
              <img src={Res.png('mine_recharge_contact')} alt="" />
            </button>
            <Button look="text" onClick={_openDetails}>
              明细
            </Button>
          </>
        }
      />
      <LoaderView
        loader={state.offers}
        scrolls
        empty={<CusLoadErrorView showButton onTap={() => void state.offers.reload()} />}
      >
        {(offers) => (
          <div className={styles.page}>
            <section
              className={styles.balance}
              style={{ backgroundImage: `url(${Res.png('bg_ticket_top')})` }}
            >
              <h2>球票余额</h2>
              <p>
                <b>{G.formatNumToStr(state.balance ?? 0, 0)}</b>张
              </p>
            </section>
            <section className={styles.offers} aria-label="充值金额" data-costs>
              {offers.map((offer, at) => (
                <Offer
                  key={offer.id ?? at}
                  offer={offer}
                  isSelected={offer === state.selected}
                  onTap={() => state.select(offer)}
                />
              ))}
            </section>
            <div className={styles.agreement}>
              <button type="button" aria-pressed={state.hasAgreed} onClick={() => state.toggleAgreement()}>
                <img src={state.hasAgreed ? Res.selectCircle : Res.selectCircleN} alt="" />
                我已同意
              </button>
              <button type="button" onClick={() => state.showAgreement()}>
                《Korvel充值协议》
              </button>
            </div>
            <Button size="large" wide onClick={() => void state.recharge()}>
              充值
            </Button>
            <section className={styles.notes}>
              <h2>提示：</h2>
              {NOTES.map((note) => (
                <p key={note}>{note}</p>
              ))}
            </section>
          </div>
        )}
      </LoaderView>
    </>
  )
}

interface OfferProps {
  offer: TicketRechargeItemModel
  /**
   * Decided by identity with the selected offer, not by id. The selection must therefore be an
   * object out of the loaded list; an equal copy would leave every offer unmarked.
   */
  isSelected: boolean
  onTap: () => void
}

/**
 * A missing ticket count or price is drawn as 0, and an offer without a name is called 球票. The
 * long mark becomes undefined instead of false, because React would write a data attribute with
 * the text "false", and a style that only asks whether the attribute exists would match it.
 */
function Offer({ offer: { name, ticket = 0, price = 0 }, isSelected, onTap }: OfferProps) {
  const background = `url(${Res.png(isSelected ? 'bg_ticket_on' : 'bg_ticket_off')})`
  return (
    <button
      type="button"
      aria-pressed={isSelected}
      className={styles.offer}
      style={{ backgroundImage: background }}
      onClick={onTap}
    >
      <span>
        <small className="ellipsis">{name || '球票'}</small>
        <b data-long={String(ticket).length >= LONG_COUNT || undefined}>{Math.trunc(ticket)}</b>
      </span>
      <em>
        {Math.trunc(price)}
        <small>元</small>
      </em>
    </button>
  )
}

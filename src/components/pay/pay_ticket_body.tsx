/*
 * Draws the sheet that sells a single ticket or the competition's package. The selection, the
 * balance and the payment live in `PayTicketState`; the buttons call its methods, and the next
 * render reads the outcome from its fields. `Option` keeps no state of its own either.
 */
import { Button } from '@/components/buttons/button'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { Icon } from '@/components/pictures/icons'
import { RechargeTicketPageView } from '@/pages/wallet/recharge_ticket_page_view'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './pay_ticket_body.module.css'
import { type PayTicketProps, PayTicketState } from './pay_ticket_state'

/**
 * `PayTicketSheet` loads this module on demand and takes its default export.
 */
export default function PayTicketBody(props: PayTicketProps) {
  const state = useViewState(PayTicketState, props)
  const { matchProduct, compProduct, shortfall } = state
  const kind = props.isLive ? '直播' : '集锦/回放'
  // The package appears only when there is one, whereas the single ticket is drawn even before its
  // price is known. `??` keeps a balance of 0 apart from an unknown one, which reads '--'. The buy
  // button stays enabled during a payment, so it is `tapBuy` that has to deal with a second tap.
  return (
    <SheetFrame aria-label="购买观赛券">
      <button type="button" className={styles.close} aria-label="关闭" onClick={() => state.close()}>
        <Icon name="close" />
      </button>
      <div className={styles.offers} data-costs>
        {compProduct && (
          <Option
            heading="购买赛事套票"
            name={`赛事套票-${kind}`}
            description={compProduct.discountInfo}
            price={compProduct.price}
            isSelected={state.isPackageSelected}
            onSelect={() => state.select(true)}
          />
        )}
        <Option
          heading="购买单场比赛"
          name={`单场观赛券-${kind}`}
          description={`观看本场精彩${kind}`}
          price={matchProduct?.price}
          isSelected={!state.isPackageSelected}
          onSelect={() => state.select(false)}
        />
        {state.usesVoucher && (
          <p className={styles.voucher}>
            观赛券<span>已-{matchProduct?.price}球票</span>
          </p>
        )}
      </div>
      <footer className={styles.footer}>
        <p className={styles.balance}>
          <span>球票余额: {state.balance ?? '--'}</span>
          <img src={Res.png('live_gift_panel_bill')} alt="" />
          {shortfall > 0 && <span className={styles.shortfall}>(还差{shortfall}张)</span>}
          <button type="button" onClick={() => RechargeTicketPageView.startMyself(state.balance)}>
            充值
            <Icon name="forward" />
          </button>
        </p>
        <Button size="large" wide data-costs onClick={() => state.tapBuy()}>
          {state.isPaying ? '支付中...' : '立即购买'}
        </Button>
      </footer>
    </SheetFrame>
  )
}

/**
 * An undefined `price` means not known and shows as '-'; 0 shows as 0.
 */
interface OptionProps {
  heading: string
  name: string
  description?: string
  price?: number
  isSelected: boolean
  onSelect: () => void
}

/**
 * `|| undefined` removes the attribute, where false would be written out as the text "false" and
 * still match a selector for `data-long`. So 1000 has it, while 999 and a missing price don't.
 */
function Option({ heading, name, description, price, isSelected, onSelect }: OptionProps) {
  return (
    <>
      <h3>{heading}</h3>
      <button type="button" className={styles.option} aria-pressed={isSelected} onClick={onSelect}>
        <span className={styles.about}>
          <b>{name}</b>
          {description && <span className="clamp">{description}</span>}
        </span>
        <span className={styles.price}>
          球票<b data-long={(price ?? 0) > 999 || undefined}>{price ?? '-'}</b>
        </span>
      </button>
    </>
  )
}

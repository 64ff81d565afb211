import { Loader } from '@/components/lists/loader'
import { WALLET } from '@/components/pay/wallet_loader'
import type { TicketRechargeItemModel } from '@/models/wallet/ticket_models'
import { showSheet, whileHere } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import { HOST_PAY_TYPES, PayType, payOrder, requirePayment, watchPayments } from '@/service/host_payment'
import { openTerms } from '@/service/open_terms'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { PayChooseViewDialog } from './pay_choose_view_dialog'

const PAID = 2
/** The server books a payment a moment after the payment app has told of it. */
const PAUSE_MS = 500

const _pause = () => new Promise((resolve) => setTimeout(resolve, PAUSE_MS))

export class RechargeTicketPageState extends BasicUmengState<{ args?: number }> {
  readonly offers = this.part(
    new Loader({
      request: async () => {
        const offers = await new RequestTool().wallet.getRechargeList()
        this.balance = offers?.userTicket ?? this.balance
        return offers?.list
      },
      isOwn: true,
      // An earlier order may be booked while the next one is being made, and a slow gift paid.
      shows: WALLET.shows,
      onLoaded: (offers) => {
        this.selected &&= offers.find(({ id }) => id === this.selected?.id)
      },
    }),
  )
  /** Who opened the page may not know it. */
  balance = this.props.args
  selected?: TicketRechargeItemModel
  hasAgreed = false
  payType: number = PayType.alipay
  private _orderNo?: string

  getName() {
    return 'RechargeTicketPageView'
  }

  initState() {
    this.own(
      watchPayments(
        ({ orderNo }) => orderNo !== undefined && orderNo === this._orderNo,
        () => void this._confirm(),
      ),
    )
  }

  select(offer: TicketRechargeItemModel): void {
    this.setState(() => {
      this.selected = offer
    })
  }

  toggleAgreement(): void {
    this.setState(() => {
      this.hasAgreed = !this.hasAgreed
    })
  }

  showAgreement(): void {
    const page = { title: 'Korvel充值协议', showShare: false, showSave: false }
    void openTerms(this, 'rechargeAgreementUrl', page)
  }

  async recharge(): Promise<void> {
    if (!this.hasAgreed) return G.toast('请同意《Korvel充值协议》')
    if (!this.selected) return G.toast('请选择充值球票金额')
    if (!requirePayment()) return
    const onConfirm = (payType: number) => {
      this.payType = payType
      void this.run(() => this._order(), { failure: '支付失败' })
    }
    const { price } = this.selected
    const chosen = await showSheet<number>(
      <PayChooseViewDialog amount={price} payType={this.payType} onConfirm={onConfirm} />,
    )
    if (chosen) this.payType = chosen
  }

  private async _order(): Promise<void> {
    const { wallet } = new RequestTool()
    const order = await whileHere(wallet.getTicketRecharge(this.selected?.id, this.payType))
    if (!order) return
    this._orderNo = order.orderNo
    // The user may take their time over it, and may order again meanwhile.
    order.payType = HOST_PAY_TYPES[this.payType]
    payOrder('recharge', order).catch(() => G.toast('支付失败'))
  }

  private async _confirm(): Promise<void> {
    const orderNo = this._orderNo
    this._orderNo = undefined
    const check = async () => {
      await _pause()
      return new RequestTool().wallet.getTicketRechargeResult(orderNo)
    }
    const reply = await this.run(check, { key: 'confirm', failure: '' })
    G.toast(reply?.map?.orderStatus === PAID ? '充值成功' : '支付成功，球票稍后到账')
    this.after(PAUSE_MS, () => this.close())
  }
}

import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel, PayByTicketSucceEventModel, RefTicketEBModel } from '@/common/events'
import { Loader } from '@/components/lists/loader'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { PayTicketModel } from '@/models/wallet/pay_ticket_model'
import { parseStr } from '@/platform/loose'
import { whileHere } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { UnsureError } from '@/platform/readable_error'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { settle } from '@/request/settle'
import { dropOrder, findTicketOrder, followTickets, openOrder, type TicketOrder } from '@/service/open_orders'
import { agreeToRepeat } from '@/service/send_once'
import { type Access, TicketAccess } from '@/service/ticket_access'
import { G } from '@/utils/g'
import { agreeToCost } from './agree_to_cost'
import { checkIsSupportBuyByTicket, getProductModel, productTypeOf } from './ticket_products'
import { WALLET } from './wallet_loader'

const MAX_QUERIES = 12
const QUERY_PAUSE_MS = 3000
const LOST_QUERIES = 3
const UNCONFIRMED = '未能确认支付结果，请稍后再试'

export interface PayTicketProps {
  match: Pick<MatDetailModel, 'matchID' | 'sportType'>
  /** The live stream; otherwise the highlights and replays. */
  isLive: boolean
  onSuccess?: () => void
  /** The products, when the caller has them already. */
  ticketModel?: PayTicketModel
}

export class PayTicketState extends ViewState<PayTicketProps> {
  products = this.props.ticketModel
  isPackageSelected = false
  readonly wallet = this.part(new Loader(WALLET))
  private readonly _api = new RequestTool()
  private readonly _access = Provider.of(TicketAccess)
  private _unfollow = () => {}

  /** While it isn't known, the server decides what the user can afford. */
  get balance(): number | undefined {
    return this.wallet.value && Math.trunc(this.wallet.value)
  }

  get matchProduct() {
    return getProductModel(this.products, this.props.isLive, true)
  }

  get compProduct() {
    return getProductModel(this.products, this.props.isLive, false)
  }

  get selected() {
    return this.isPackageSelected ? this.compProduct : this.matchProduct
  }

  get usesVoucher(): boolean {
    return !this.isPackageSelected && this.matchProduct?.hasFreeDiscount === true
  }

  get shortfall(): number {
    return Math.max(0, (this.selected?.price ?? 0) - (this.balance ?? Infinity))
  }

  get isPaying(): boolean {
    return this.isRunning() && !this.isRunning('cost')
  }

  override initState(): void {
    if (!this.products) this._loadTicketProductData().catch(console.warn)
    // It may become known only later what came of an order.
    this._unfollow = this.own(
      this._access.addListener(() => !this.isRunning() && this._isOpen && this._dealWithBuySuccess()),
    )
  }

  select(isPackage: boolean): void {
    this.setState(() => (this.isPackageSelected = isPackage))
  }

  async tapBuy(): Promise<void> {
    if (await this.run(() => this._buy(), { overlay: false, failure: '购买失败' })) this._dealWithBuySuccess()
  }

  private async _buy(): Promise<boolean> {
    // A package may have been ordered at another match of the competition, which only they name.
    if (!this.products) await this._loadTicketProductData().catch(console.warn)
    const known = this._openOrder
    // It has been placed, so another would be a second one.
    if (known?.orderID) return this._follow(known, () => this._checkOrderFinish(known))
    const agree = () => this._agree(known !== undefined)
    if (!(await this.run(agree, { key: 'cost', failure: '加载失败' }))) return this._isOpen
    if (known) dropOrder(known)
    const order = { ...this._ids, orderNo: String(Date.now()) }
    if (!this.isPackageSelected) order.competitionID = undefined
    // Before it goes out: the phone may end the app meanwhile.
    openOrder('ticket', order)
    return this._follow(order, () => this._postBuy(order))
  }

  /** When it isn't known what came of the order, the app goes on asking, also without the sheet. */
  private async _follow(order: TicketOrder, pay: () => Promise<boolean | undefined>): Promise<boolean> {
    try {
      const isPaid = await settle(pay(), () => this._comesToLight())
      if (isPaid === false) dropOrder(order)
      return isPaid === true
    } catch (error) {
      if (error instanceof UnsureError) followTickets()
      else dropOrder(order)
      throw error
    } finally {
      // The order was one change, and its payment is another, which may have happened whatever came of the rest.
      G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' }))
    }
  }

  /** An order that got no answer is paid within seconds, or most likely never arrived. */
  private async _comesToLight(): Promise<true | null> {
    for (let queries = 1; ; queries++) {
      if ((await this._ask().catch(console.warn)) === 'open') return true
      if (queries === LOST_QUERIES) return null
      await G.sleep(QUERY_PAUSE_MS)
    }
  }

  private async _agree(isDoubted: boolean): Promise<boolean> {
    if (isDoubted) {
      const access = await whileHere(this._ask())
      if (!access || (access !== 'open' && !(await agreeToRepeat()))) return false
    }
    return agreeToCost(() => this._costNow())
  }

  private async _costNow(): Promise<string | undefined> {
    const loading = [this._loadTicketProductData(), this.wallet.refreshQuietly()]
    const [access] = await Promise.all([this._ask(), ...loading])
    if (!this.mounted || !checkIsSupportBuyByTicket(this.products) || access === 'open') return undefined
    if (access === 'over') {
      this.close()
      return void G.toast('直播已结束')
    }
    if (!this.selected?.hasFreeDiscount && (this.balance === 0 || this.shortfall > 0))
      return void G.toast('您的球票不足，请先充值后，再操作')
    return this.usesVoucher
      ? '将使用掉您的观赛券，不会扣除您的球票'
      : `将扣除您${this.selected?.price ?? '-'}球票`
  }

  private async _loadTicketProductData(): Promise<void> {
    const { sportType, matchID } = this.props.match
    const products = await this._api.match.ticketProduct({ sportType, matchID })
    this.setState(() => (this.products = products))
  }

  /** Goes on when the sheet is closed: the tickets are spent either way. */
  private async _postBuy(order: TicketOrder): Promise<boolean | undefined> {
    const { matchId: matchID, sportType, competitionID } = order
    const productType = productTypeOf(this.props.isLive)
    const { match } = this._api
    const reply = await (this.isPackageSelected
      ? match.competitionTicketBuy({ sportType, competitionID, productType })
      : match.matchTicketBuy({ sportType, matchID, productType }))
    if (!reply.okOrToast('购买失败')) return false
    const orderID = parseStr(reply.map?.orderId)
    if (!orderID) throw new UnsureError('订单号异常')
    openOrder('ticket', { ...order, orderID })
    return this._checkOrderFinish({ ...order, orderID })
  }

  /** Nothing for another user, to whom the server would deny that there is such an order. */
  private async _checkOrderFinish({ orderID }: TicketOrder): Promise<boolean | undefined> {
    const buyer = CacheUserTool.user?.id
    for (let queries = 1; ; queries++) {
      const reply = await this._api.match.matchQueryOrder(orderID).catch(() => undefined)
      const isPaid = reply?.ok && reply.map?.paySuccess === true
      if (isPaid && (await this._ask().catch(console.warn)) === 'open') return true
      if (queries === MAX_QUERIES) {
        if (reply?.msg && !reply.okOrToast()) return false
        throw new UnsureError((!isPaid && reply?.msg) || UNCONFIRMED)
      }
      if (queries > 1) await G.sleep(QUERY_PAUSE_MS)
      if (CacheUserTool.user?.id !== buyer) return undefined
    }
  }

  private _ask(): Promise<Access> {
    return this._access.askToBuy(this.props.match, this.props.isLive)
  }

  private get _isOpen(): boolean {
    return this._access.get(this.props.match, this.props.isLive) === 'open'
  }

  private get _ids(): TicketOrder {
    const { match, isLive } = this.props
    const { matchID: matchId, sportType } = match
    return { matchId, sportType, isLive, competitionID: this.compProduct?.competitionID }
  }

  /** One that would open the match too, and of which nobody knows yet what came. */
  private get _openOrder(): TicketOrder | undefined {
    return findTicketOrder(this._ids)
  }

  private _dealWithBuySuccess(): void {
    this._unfollow()
    if (this._openOrder) dropOrder(this._openOrder)
    this.close()
    if (this.matchProduct?.hasFreeDiscount) G.eventBus.fire(new RefTicketEBModel())
    this.props.onSuccess?.()
    G.eventBus.fire(PayByTicketSucceEventModel.of({ isLive: this.props.isLive }))
  }
}

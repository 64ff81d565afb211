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
import { TransportError } from '@/request/http_client'
import { RequestTool } from '@/request/request_tool'
import { settle } from '@/request/settle'
import {
  dropOrder,
  findOrderID,
  findTicketOrders,
  followTickets,
  type OpenOrder,
  openOrder,
  updateOrder,
} from '@/service/open_orders'
import { agreeToRepeat } from '@/service/send_once'
import { type Access, TicketAccess } from '@/service/ticket_access'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { agreeToCost } from './agree_to_cost'
import { checkIsSupportBuyByTicket, getProductModel, productTypeOf } from './ticket_products'
import { WALLET } from './wallet_loader'

const MAX_QUERIES = 12
const QUERY_PAUSE_MS = 3000
const LOST_QUERIES = 3
const UNCONFIRMED = '未能确认支付结果，请稍后再试'

/** By the numbers of their orders. Whoever opens the sheet again meanwhile waits for the same one. */
const _payments = new Map<string | undefined, Promise<boolean>>()

export interface PayTicketProps {
  match: Pick<MatDetailModel, 'matchID' | 'sportType' | 'date'>
  /** The live stream; otherwise the highlights and replays. */
  isLive: boolean
  onSuccess?: () => void
  /** The products, when the caller has them already. */
  ticketModel?: PayTicketModel
  /** The live room whose stream the user wants to watch. */
  roomID?: string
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

  didReturn(lacksSomething: boolean): void {
    if (lacksSomething && !this.products) this._loadTicketProductData().catch(console.warn)
  }

  /** What is being bought stays until its order goes out. */
  select(isPackage: boolean): void {
    if (this.isRunning('cost')) return
    this.setState(() => (this.isPackageSelected = isPackage))
  }

  async tapBuy(): Promise<void> {
    if (!G.requireSignIn()) return
    if (await this.run(() => this._buy(), { overlay: false, failure: '购买失败' })) this._dealWithBuySuccess()
  }

  private async _buy(): Promise<boolean> {
    const order = await this.run(() => this._agree(), { key: 'cost', failure: '加载失败' })
    if (!order) return this._isOpen
    const { orderNo } = order
    const payment = _payments.get(orderNo) ?? this._pay(order).finally(() => _payments.delete(orderNo))
    _payments.set(orderNo, payment)
    return payment
  }

  /** What is to be paid: an order for the same that was placed or is on its way, or else a new one. */
  private async _agree(): Promise<OpenOrder | undefined> {
    // A package may have been ordered at another match of the competition, which only they name.
    if (!this.products) await this._loadTicketProductData().catch(console.warn)
    const settled: OpenOrder['orderNo'][] = []
    // It looks again after the question for the price: another tab may have ordered the like meanwhile.
    for (let isAgreed = false; ; ) {
      const last = findTicketOrders(this._ids).find(({ orderNo }) => !settled.includes(orderNo))
      if (last && (await this._ask()) !== 'open') {
        const found = findOrderID(last).catch(console.warn)
        const orderID = await whileHere(found.then((id) => id ?? ''))
        const isSame = last.competitionID === this._chosen.competitionID
        if (orderID === false) dropOrder(last)
        else if (isSame && (orderID || _payments.has(last.orderNo))) return { ...last, orderID }
        else if (orderID === undefined || !(await agreeToRepeat())) return undefined
      }
      if (last) settled.push(last.orderNo)
      // Before it goes out: the phone may end the app meanwhile.
      else if (isAgreed) return openOrder('ticket', { ...this._chosen, orderNo: String(Date.now()) })
      else if (await agreeToCost(() => this._costNow())) isAgreed = true
      else return undefined
    }
  }

  private async _costNow(): Promise<string | undefined> {
    const loading = [this._loadTicketProductData(), this.wallet.refreshQuietly()]
    const [access] = await Promise.all([this._ask(), ...loading])
    if (!this.mounted || !checkIsSupportBuyByTicket(this.products)) return undefined
    if (access === 'open') return void G.toast('已经可以观看，无需支付')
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
    const asking = this._api.match.ticketProduct({ sportType, matchID })
    // A refusal means that nothing is sold, a lost answer or an ended session that nobody knows.
    const products = await asking.catch((error) => {
      if (this.products || error instanceof TransportError || !CacheUserTool.user) throw error
      return undefined
    })
    this.setState(() => {
      this.products = products
      this.isPackageSelected &&= this.compProduct !== undefined
    })
  }

  /**
   * Goes on when the sheet is closed: the tickets are spent either way. While it isn't known what came of the order, the
   * app goes on asking.
   */
  private async _pay(order: OpenOrder): Promise<boolean> {
    try {
      const orderID = order.orderID ?? (await settle(this._place(order), () => this._findPlaced(order)))
      if (orderID === '') throw new UnsureError('订单号异常')
      if (orderID) updateOrder(order, { orderID })
      const isPaid = orderID && (await this._checkOrderFinish(orderID, order.userID))
      if (isPaid === false) dropOrder(order)
      return isPaid === true
    } catch (error) {
      if (error instanceof UnsureError) {
        updateOrder(order, { arrivesWithin: error.arrivesWithin })
        followTickets()
      } else dropOrder(order)
      throw error
    } finally {
      // The order was one change, and its payment is another, which may have happened whatever came of the rest.
      G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' }))
    }
  }

  /** Answers the order's id, or false when it is refused. */
  private async _place({ matchID, sportType, competitionID }: OpenOrder): Promise<string | false> {
    const productType = productTypeOf(this.props.isLive)
    const { match } = this._api
    const reply = await (competitionID
      ? match.competitionTicketBuy({ sportType, competitionID, productType })
      : match.matchTicketBuy({ sportType, matchID, productType }))
    return reply.okOrToast('购买失败') && (parseStr(reply.map?.orderId) ?? '')
  }

  /** A slow server lists it a little later. */
  private async _findPlaced(order: OpenOrder): Promise<string | false | undefined> {
    for (let queries = 1; ; queries++) {
      const orderID = await findOrderID(order).catch(() => undefined)
      if (orderID || queries === LOST_QUERIES || NetStateTool.isOffline) return orderID
      await G.sleep(QUERY_PAUSE_MS)
    }
  }

  /** Nothing for another user, to whom the server would deny that there is such an order. */
  private async _checkOrderFinish(orderID: string, buyer?: string): Promise<boolean | undefined> {
    for (let queries = 1; CacheUserTool.user?.id === buyer; queries++) {
      const reply = await this._api.match.matchQueryOrder(orderID).catch(() => undefined)
      const isPaid = reply?.ok && reply.map?.paySuccess === true
      if (isPaid && (await this._ask().catch(console.warn)) === 'open') return true
      if (queries === MAX_QUERIES) {
        if (reply?.msg && !reply.okOrToast()) return false
        throw new UnsureError((!isPaid && reply?.msg) || UNCONFIRMED)
      }
      if (queries > 1) await G.sleep(QUERY_PAUSE_MS)
    }
    return undefined
  }

  private _ask(): Promise<Access> {
    const { match, isLive, roomID } = this.props
    return this._access.askToBuy(match, isLive, roomID)
  }

  private get _isOpen(): boolean {
    return this._access.get(this.props.match, this.props.isLive) === 'open'
  }

  private get _ids() {
    const { match, isLive } = this.props
    const { matchID, sportType } = match
    return { matchID, sportType, isLive, competitionID: this.compProduct?.competitionID }
  }

  /** Only a package has a competition. */
  private get _chosen() {
    const ids = this._ids
    return { ...ids, competitionID: this.isPackageSelected ? ids.competitionID : undefined }
  }

  private _dealWithBuySuccess(): void {
    this._unfollow()
    for (const order of findTicketOrders(this._ids)) dropOrder(order)
    this.close()
    if (this.matchProduct?.hasFreeDiscount) G.eventBus.fire(new RefTicketEBModel())
    this.props.onSuccess?.()
    G.eventBus.fire(PayByTicketSucceEventModel.of({ isLive: this.props.isLive }))
  }
}

import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel, PayByTicketSucceEventModel, RefTicketEBModel } from '@/common/events'
import { Loader } from '@/components/lists/loader'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { PayTicketModel } from '@/models/wallet/pay_ticket_model'
import { parseStr } from '@/platform/loose'
import { UnsureError } from '@/platform/readable_error'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { sendOnce } from '@/service/send_once'
import { G } from '@/utils/g'
import { agreeToCost } from './agree_to_cost'
import { checkIsSupportBuyByTicket, getProductModel, productTypeOf } from './ticket_products'
import { WALLET } from './wallet_loader'

const MAX_QUERIES = 12
const QUERY_PAUSE_MS = 3000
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
  }

  select(isPackage: boolean): void {
    this.setState(() => (this.isPackageSelected = isPackage))
  }

  async tapBuy(): Promise<void> {
    const { isLive, match } = this.props
    // Whichever was paid before an answer was lost, the package opens the match too.
    const deed = `ticket ${isLive} ${match.matchID} ${match.sportType}`
    const find = async () => (await this._checkIsBuySuccess()) || null
    const buy = () => sendOnce(deed, () => this._buy(), find)
    if (await this.run(buy, { overlay: false, failure: '购买失败' })) this._dealWithBuySuccess()
  }

  private async _buy(): Promise<boolean> {
    const agree = () => agreeToCost(() => this._costNow())
    if (!(await this.run(agree, { key: 'cost', failure: '加载失败' }))) return false
    // The order was one change, and its payment is another, which may have happened whatever came of the rest.
    return this._postBuy().finally(() => G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' })))
  }

  private async _costNow(): Promise<string | undefined> {
    await Promise.all([this._loadTicketProductData(), this.wallet.refreshQuietly()])
    if (!this.mounted || !checkIsSupportBuyByTicket(this.products)) return undefined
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
  private async _postBuy(): Promise<boolean> {
    const { matchID, sportType } = this.props.match
    const type = productTypeOf(this.props.isLive)
    const { match } = this._api
    const reply = await (this.isPackageSelected
      ? match.competitionTicketBuy({
          sportType,
          competitionID: this.compProduct?.competitionID,
          productType: type,
        })
      : match.matchTicketBuy({ sportType, matchID, productType: type }))
    if (!reply.okOrToast('购买失败')) return false
    const orderId = parseStr(reply.map?.orderId)
    if (!orderId) throw new UnsureError('订单号异常')
    if (!(await this._checkOrderFinishByOrderId(orderId))) return false
    if (await this._checkIsBuySuccess().catch(() => false)) return true
    throw new UnsureError(UNCONFIRMED)
  }

  private async _checkOrderFinishByOrderId(orderId: string): Promise<boolean> {
    const buyer = CacheUserTool.user?.id
    for (let queries = 1; ; queries++) {
      const reply = await this._api.match.matchQueryOrder(orderId).catch(() => undefined)
      if (reply?.ok && reply.map?.paySuccess === true) return true
      if (queries === MAX_QUERIES) {
        if (reply?.msg && !reply.okOrToast()) return false
        throw new UnsureError(reply?.msg ?? UNCONFIRMED)
      }
      if (queries > 1) await G.sleep(QUERY_PAUSE_MS)
      // To the next user the server would deny that there is such an order.
      if (CacheUserTool.user?.id !== buyer) return false
    }
  }

  private _checkIsBuySuccess(): Promise<boolean> {
    const { matchID, sportType } = this.props.match
    const { matchDetails } = this._api
    return this.props.isLive
      ? matchDetails.verifyTheMatchLivePurchase({ matchId: matchID, sportType })
      : matchDetails.verifyTheMatchVideoPurchase({ matchId: matchID, sportType })
  }

  private _dealWithBuySuccess(): void {
    this.close()
    if (this.matchProduct?.hasFreeDiscount) G.eventBus.fire(new RefTicketEBModel())
    this.props.onSuccess?.()
    G.eventBus.fire(PayByTicketSucceEventModel.of({ isLive: this.props.isLive }))
  }
}

import { RefTicketEBModel } from '@/common/events'
import { MatchStatusType } from '@/common/match_status'
import { PagedList } from '@/components/lists/paged_list'
import { agreeToCost } from '@/components/pay/agree_to_cost'
import type { CouModelListModel } from '@/models/wallet/ticket_models'
import { whileHere } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import { settle } from '@/request/settle'
import { followOrders, openOrder } from '@/service/open_orders'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { WebviewUtil } from '@/utils/web/webview_util'

export interface TicketRow {
  ticket: CouModelListModel
  /** On the first ticket of each group: its name. */
  groupName?: string
}

const PAID = 2
const CANCELLED = 5

async function _loadTickets(): Promise<TicketRow[]> {
  const groups = await new RequestTool().wallet.getMyCoupons()
  return groups.flatMap(({ groupName = '', coupons = [] }) =>
    coupons.map((ticket, at) => ({ ticket, groupName: at === 0 ? groupName : undefined })),
  )
}

export class MyTicketViewState extends BasicUmengState {
  readonly list = this.part(
    new PagedList<TicketRow>({ request: _loadTickets, isWhole: true, isOwn: true, shows: 'wallet' }),
  )

  getName() {
    return 'MyTicketView'
  }

  initState() {
    this.own(G.eventBus.on(RefTicketEBModel, () => void this.list.refreshQuietly()))
  }

  /** The group that a ticket is in. */
  groupOf(row: TicketRow): string | undefined {
    const { items } = this.list
    return items.slice(0, items.indexOf(row) + 1).findLast(({ groupName }) => groupName !== undefined)
      ?.groupName
  }

  /** A web page takes the payment. */
  async pay(ticket: CouModelListModel): Promise<void> {
    const costNow = async () => {
      await this.list.refreshQuietly()
      const now = this.list.items.find((row) => row.ticket.id === ticket.id)?.ticket
      if (!now || now.payStatus === PAID) return undefined
      return MatchStatusType.isOver(now.sportType, now.matchStatus)
        ? void G.toast('本场比赛已结束或取消，无法购票')
        : ''
    }
    if (!(await whileHere(this.run(() => agreeToCost(costNow))))) return
    // The phone may end the app while another takes the money.
    openOrder('coupon', { orderID: ticket.id })
    await WebviewUtil.showTicketCode(ticket, { pay: true })
    void followOrders()
  }

  async cancel(ticket: CouModelListModel): Promise<void> {
    if (!(await G.showConfirmDialog('确定取消该观赛券订单吗？', undefined, { costs: true }))) return
    const find = async () => {
      const tickets = await _loadTickets()
      const isIt = ({ ticket: { id, payStatus } }: TicketRow) => id === ticket.id && payStatus === CANCELLED
      return tickets.some(isIt) || undefined
    }
    const isDone = await this.run(() => settle(new RequestTool().wallet.cancelCouponOrder(ticket.id), find))
    if (isDone) this.setState(() => (ticket.payStatus = CANCELLED))
    // It may have been paid or cancelled elsewhere.
    else void this.list.refreshQuietly()
  }
}

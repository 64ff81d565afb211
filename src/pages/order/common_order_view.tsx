/*
 * Lists the user's orders for watching matches or whole competitions, and lets them cancel, pay or
 * open what was ordered. Paying runs in a fixed order: check that the order is still worth paying,
 * ask the service for the payment data, then hand these to the payment. `onPaid` marks the order
 * afterwards and tells the rest of the app. Cancelling goes through the shared `askToCancel`.
 */
import { useContext } from 'react'
import { PayByTicketSucceEventModel } from '@/common/events'
import { SportType } from '@/common/sport_type'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { UserMatOrderModel } from '@/models/match/user_mat_order_model'
import { PayParamModel } from '@/models/wallet/pay_models'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { rootNavigator, whileHere } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { RouteContext } from '@/platform/route_context'
import { type ActionRunner, useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { findAlike } from '@/service/find_sent'
import { payOrder, requirePayment } from '@/service/host_payment'
import { TicketAccess } from '@/service/ticket_access'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './order.module.css'
import { askToCancel, type OrderInList, unpaidText, usePaymentSeconds } from './order_actions'
import { OrderButton, OrderCard, UnpaidMark } from './order_card'
import { OrderListView } from './order_list_view'

/**
 * A product type, unlike the two order statuses below. Status 1 means unpaid, so the two kinds of
 * number must not be mixed.
 */
const LIVE = 1
const PAID = 2
const CLOSED = 3
/**
 * Unpaid orders are absent because their text carries the remaining time.
 */
const STATE_TEXTS: Record<number, string> = { [PAID]: '支付成功', [CLOSED]: '交易关闭' }

/**
 * Used both to fill the list and to search the user's orders for a paid package.
 */
const _read = (page: number) => new RequestTool().user.getMineMatchLiveOrders(page)

/** Orders for watching matches, and for all of a competition's. */
export function CommonOrderView() {
  const route = useContext(RouteContext)
  const onPaid = (order: UserMatOrderModel) => {
    // A list that was loaded since knows it.
    if (order.orderStatus === PAID) return
    // Set before the event is fired, so a second call for this order returns early and does not
    // announce it twice.
    order.orderStatus = PAID
    G.eventBus.fire(PayByTicketSucceEventModel.of({ isLive: order.productType === LIVE }))
    // An order without a match was for a whole competition; the page of orders closes after it.
    if (order.matchID === undefined) rootNavigator.close(route)
  }
  return (
    <OrderListView<UserMatOrderModel>
      request={_read}
      onPaid={onPaid}
      renderItem={(card) => <OrderItemView {...card} />}
    />
  )
}

type Card = OrderInList<UserMatOrderModel>

function OrderItemView(card: Card) {
  const action = useAction()
  const { order } = card
  // A missing status becomes -1, which matches no case: the card then shows neither a state nor a
  // button.
  const { orderStatus = -1, sportType, date, homeName, awayName } = order
  const isUnpaid = orderStatus === 0 || orderStatus === 1
  // Counts down from 1800 seconds, so 600 seconds after creation 1200 are left. At 0 the pay
  // button goes while cancelling stays possible. An unreadable date gives undefined, which keeps
  // the button.
  const secondsLeft = usePaymentSeconds(isUnpaid, order.createdTime)

  // Must have as many entries as `titles`: two for a package, three for a match.
  const values = order.isTaoPiao
    ? [order.competitionName, <span key="package">套票</span>]
    : [
        order.competitionName,
        TimeTool.formatDate(date, 'MM-dd HH:mm'),
        <span key="teams" className={styles.teams}>
          <i>{homeName}</i> VS <i>{awayName}</i>
        </span>,
      ]
  const sport = sportType === SportType.football ? '足球' : '篮球'
  return (
    <OrderCard
      orderID={order.orderID}
      createdTime={order.createdTime}
      state={isUnpaid ? unpaidText(secondsLeft) : STATE_TEXTS[orderStatus]}
      isClosed={orderStatus === CLOSED}
      titles={order.isTaoPiao ? [sport, ''] : [sport, '时间', '主队 VS 客队']}
      values={values}
      tickets={order.price}
      onTap={() => _open(order)}
    >
      {isUnpaid && (
        <OrderButton kind="cancel" onClick={() => askToCancel(action, card, { orderStatus: CLOSED })}>
          取消订单
        </OrderButton>
      )}
      {isUnpaid && secondsLeft !== 0 && (
        <OrderButton kind="pay" onClick={() => void _requestPay(card, action)}>
          支付
        </OrderButton>
      )}
      {orderStatus === PAID && (
        <OrderButton onClick={() => _open(order)}>
          观看{order.productType === LIVE ? '直播' : '集锦 | 回放'}
        </OrderButton>
      )}
      {orderStatus === CLOSED && <UnpaidMark />}
    </OrderCard>
  )
}

/** A stream ends, and what was ordered may have been bought with tickets since. */
async function _isForSale(order: UserMatOrderModel): Promise<boolean> {
  const { isTaoPiao, competitionID, sportType, productType } = order
  // Looks for a paid package of the same competition, sport and product type among the user's own
  // orders.
  const findPackage = () =>
    findAlike(_read, { isTaoPiao, competitionID, sportType, productType, orderStatus: PAID })
  // Packages are judged by the user's orders, single matches by TicketAccess; both answer 'open'
  // when there is nothing left to pay for.
  const asking = isTaoPiao
    ? findPackage().then((bought) => bought && 'open')
    : Provider.of(TicketAccess).askToBuy(order, productType === LIVE)
  // A failed check counts as no answer, so the order remains for sale and the payment goes on.
  const access = await asking.catch(() => undefined)
  if (access === 'open') G.toast('已经可以观看，无需支付')
  else if (access === 'over') G.toast('直播已结束')
  else return true
  return false
}

async function _requestPay({ order, list }: Card, action: ActionRunner): Promise<void> {
  // Stops before a request is made if the user clause or the payment requirement is not met.
  if (!G.tryCheckUserClause() || !requirePayment()) return
  const failure = '支付失败'
  const { orderID, matchID } = order
  // Gives false when the order is no longer for sale. The user has been told by then, so the check
  // on `reply` below ends quietly.
  const ask = async () => (await _isForSale(order)) && new RequestTool().match.matchLiveOrderPay(orderID)
  const reply = await whileHere(action.run(ask, { failure }))
  if (!reply) return
  const { payData, priceType } = reply.map ?? {}
  // The payment needs status 1 and an object as its data. The last test is for null, whose typeof
  // is also 'object'.
  if (reply.status !== 1 || typeof payData !== 'object' || !payData) {
    // It may have been paid or closed elsewhere.
    void list.refreshQuietly()
    return G.toast(reply.msg ?? failure)
  }
  const payType = typeof priceType === 'number' ? priceType : undefined
  // The order's own ids and the checked pay type are assigned last, so they replace fields of the
  // same name from the service.
  const payment = Object.assign(PayParamModel.fromJsonLower({ ...payData }), { payType, orderID, matchID })
  await action.run(() => payOrder('match', payment), { failure, overlay: false })
}

/** What it is for: a match, or a competition. */
function _open(order: UserMatOrderModel): void {
  const { sportType, competitionID, competitionName, matchID, homeName, awayName, date } = order
  // A package covers a competition and has no single match to show, so it leads to the
  // competition's page.
  if (order.isTaoPiao) {
    CompDetailsView2.startMyself(CompPageRouter.of({ sportType, competitionID }))
    return
  }
  const teams = { homeTeamName: homeName, awayTeamName: awayName }
  MatDetailView.startMyself(MatInfoDataModel.of({ matchID, sportType, competitionName, date, ...teams }))
}

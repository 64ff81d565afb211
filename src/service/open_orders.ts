import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel } from '@/common/events'
import type { UserMatOrderModel } from '@/models/match/user_mat_order_model'
import { PayResultModel } from '@/models/wallet/pay_models'
import { watchBackground } from '@/platform/app_lifecycle'
import { SLOP_MS, serverNow } from '@/platform/clock'
import { Provider } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { respellIDs } from '@/platform/saved_ids'
import { PayNoti } from '@/provider/pay_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { mayArrive } from './find_sent'

const KEY = 'open_orders'
/** So long the server takes a payment. */
const LIFE_MS = 1_800_000
/** The server books a payment some seconds after it was made. */
const PAUSES_S = [0, 2, 4, 8, 16]
/** Tickets have gone or not, so that is asked for until it is known, with such pauses. */
const TICKETS_PAUSE_MS = 60_000
const PAID = 2
const CLOSED = 3
const LIVE = 1

/** What tickets are to open: a match, or all of a competition. */
interface TicketIds {
  sportType?: number
  isLive?: boolean
  competitionID?: number
}

type Ids = Pick<PayResultModel, 'orderNo' | 'orderID' | 'matchID'>
type TicketOrder = Ids & TicketIds

/** What the user is paying for, in another app that may never tell how it went, or with tickets. */
export interface OpenOrder extends TicketOrder {
  kind: keyof typeof IS_PAID
  userID?: string
  openedAt: number
  /** If the server gets it at all, then within so many milliseconds. */
  arrivesWithin?: number
  /** The user knows that it is paid. */
  isTold?: boolean
  isBooked?: boolean
}

/** Each asks the server. */
const IS_PAID = {
  recharge: async ({ orderNo }: Ids) =>
    (await new RequestTool().wallet.getTicketRechargeResult(orderNo)).map?.orderStatus === PAID,
  match: async ({ orderID }: Ids) =>
    (await new RequestTool().match.matchQueryOrder(orderID)).map?.paySuccess === true,
  coupon: async ({ orderID }: Ids) =>
    (await new RequestTool().wallet.getMyCoupons()).some(({ coupons }) =>
      coupons?.some(({ id, payStatus }) => id === orderID && payStatus === PAID),
    ),
  /** The server may book the tickets only when it is asked about the order. */
  ticket: async (order: OpenOrder) => {
    const { matchID, sportType, isLive } = order
    const { match, matchDetails } = new RequestTool()
    const orderID = await findOrderID(order).catch(console.warn)
    if (orderID) await match.matchQueryOrder(orderID).catch(console.warn)
    return matchDetails.verifyPurchase({ matchID, sportType }, isLive)
  },
}

const _isSame = (one: Ids, other: Ids) =>
  (['orderID', 'orderNo'] as const).some((key) => one[key] !== undefined && one[key] === other[key])

/** They outlive the run: the phone may end the app while another is in front. */
function _read(): OpenOrder[] {
  const saved = preferences.getJson(KEY)
  const orders = Array.isArray(saved) ? saved.map(respellIDs<OpenOrder>) : []
  return orders.filter(({ openedAt }) => Date.now() - openedAt < LIFE_MS)
}

export function updateOrder(order: Ids, news: Partial<OpenOrder>): void {
  preferences.setJson(
    KEY,
    _read().map((one) => (_isSame(one, order) ? { ...one, ...news } : one)),
  )
}

/** Answers whether a screen has waited for it. */
function _tellScreens(result: PayResultModel): boolean {
  const payments = Provider.of(PayNoti)
  payments.setPayResult(result)
  return payments.payResult === undefined
}

async function _ask(order: OpenOrder): Promise<void> {
  const isPaid = await IS_PAID[order.kind](order).catch(() => false)
  // The host may have told meanwhile, or another user be here.
  const known = _read().find((one) => _isSame(one, order))
  if (!isPaid || !known || known.isBooked || known.userID !== CacheUserTool.user?.id) return
  updateOrder(order, { isTold: true, isBooked: true })
  const { orderNo, orderID, matchID } = order
  const result = PayResultModel.of({ orderNo, orderID, matchID, success: true })
  const isTold = known.isTold || (order.kind !== 'ticket' && _tellScreens(result))
  if (!isTold) G.toast(order.kind === 'recharge' ? '充值成功' : '支付成功')
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' }))
}

function _openOrders(): OpenOrder[] {
  return _read().filter(({ isBooked, userID }) => !isBooked && userID === CacheUserTool.user?.id)
}

let _round = 0
let _timer: ReturnType<typeof setTimeout> | undefined

/** Asks the server for the user's open orders until it has booked them, for half a minute. */
export async function followOrders(): Promise<void> {
  const round = ++_round
  for (const pause of PAUSES_S) {
    if (pause > 0) await G.sleep(pause * 1000)
    if (round !== _round || globalThis.document?.hidden || NetStateTool.isOffline) return
    const open = _openOrders()
    if (open.length === 0) return
    await Promise.all(open.map(_ask))
  }
  if (round === _round) followTickets(TICKETS_PAUSE_MS)
}

/** Goes on asking what came of orders for tickets. */
export function followTickets(pause = 10_000): void {
  clearTimeout(_timer)
  if (_openOrders().some(({ kind }) => kind === 'ticket'))
    _timer = setTimeout(() => void followOrders(), pause)
}

/**
 * The id of an order for tickets. When the answer with it was lost, the user's orders have it, if the order arrived:
 * false when it surely didn't.
 */
export async function findOrderID(order: OpenOrder): Promise<string | false | undefined> {
  if (order.orderID) return order.orderID
  const { matchID, sportType, isLive, competitionID, openedAt, arrivesWithin } = order
  // By the server's clock.
  const since = openedAt + serverNow() - Date.now() - SLOP_MS
  const isPlaced = (one: UserMatOrderModel) =>
    one.orderStatus !== CLOSED &&
    one.sportType === sportType &&
    (one.productType === LIVE) === isLive &&
    (competitionID ? one.isTaoPiao && one.competitionID === competitionID : one.matchID === matchID) &&
    TimeTool.isSince(one.createdTime, since)
  const isOpen = mayArrive(Date.now() - openedAt, arrivesWithin)
  const orders = await new RequestTool().user.getMineMatchLiveOrders(1)
  return orders.find(isPlaced)?.orderID ?? (isOpen ? undefined : false)
}

/** The orders for tickets of which nobody knows yet what came, and which would open this match too. */
export function findTicketOrders(match: TicketOrder): OpenOrder[] {
  const isOfCompetition = ({ competitionID: id }: TicketOrder) =>
    id !== undefined && id === match.competitionID
  return _openOrders().filter(
    (order) =>
      order.kind === 'ticket' &&
      order.isLive === match.isLive &&
      order.sportType === match.sportType &&
      (order.matchID === match.matchID || isOfCompetition(order)),
  )
}

export function openOrder(kind: OpenOrder['kind'], ids: TicketOrder): OpenOrder {
  const { orderNo, orderID, matchID, sportType, isLive, competitionID } = ids
  const what = { orderNo, orderID, matchID, sportType, isLive, competitionID }
  const order = { kind, ...what, userID: CacheUserTool.user?.id, openedAt: Date.now() }
  preferences.setJson(KEY, [..._read().filter((one) => !_isSame(one, order)), order])
  return order
}

/** It was not handed over after all. */
export function dropOrder(order: Ids): void {
  preferences.setJson(
    KEY,
    _read().filter((one) => !_isSame(one, order)),
  )
}

/** The host tells of a payment, which the server may have told already. */
export function reportPayment(result: PayResultModel): void {
  const order = _read().find((one) => _isSame(one, result))
  if (!result.success || order?.isTold) return
  // Another user hears nothing of it.
  if (order && order.userID !== CacheUserTool.user?.id) return
  if (_tellScreens(result)) updateOrder(result, { isTold: true })
  void followOrders()
}

/** For the whole run: asks at its start, on each return to the front or of the network, and for another user. */
export function watchOrders(): void {
  const follow = () => void followOrders()
  follow()
  watchBackground(follow)
  NetStateTool.state.addListener(follow)
  Provider.of(UserModelNoti).identity.addListener(follow)
}

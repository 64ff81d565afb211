/*
 * Serves two kinds of order, for match tickets and for clips cut from a court's camera: listing,
 * paying, creating and cancelling them. The state lives in the world's two order stores, and the
 * handlers read or change the orders those return, then shape them with matchOrderJson or
 * clipOrderJson. The controls at the end shift times or set a failure so that expiry and failed
 * clips can be tried without waiting.
 */
import { type Call, Done, type Handlers, Refusal } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { videoCoverUrl, videoUrl } from '../../media/samples.ts'
import { type ClipOrder, ClipState, clipOrdersOf, PAYMENT_MS, Transcoding } from '../../world/clip_orders.ts'
import { timeText } from '../../world/dates.ts'
import { type MatchOrder, MatchOrderState, matchOrdersOf } from '../../world/match_orders.ts'
import { cameraById } from '../../world/recordings.ts'
import { priceOf } from '../../world/tickets.ts'
import { clipPrice } from '../courts/cameras.ts'
import { payDataOf } from './pay_data.ts'

const ALIPAY = 3

function matchOrderJson(order: MatchOrder) {
  const { subject } = order
  // An order's subject is a match or a whole competition. Only a match has a competition property,
  // so its presence decides, and the match id, team names and date are added just for that case.
  const isMatch = 'competition' in subject
  const competition = isMatch ? subject.competition : subject
  return {
    orderID: order.id,
    price: priceOf(order),
    orderStatus: order.state,
    createdTime: timeText(order.createdAt),
    competitionID: competition.id,
    competitionName: competition.name,
    sportType: subject.sportType,
    productType: order.access,
    ...(isMatch && {
      matchID: subject.id,
      homeName: subject.teams[0].name,
      awayName: subject.teams[1].name,
      date: timeText(subject.kickOff),
    }),
  }
}

function clipOrderJson({ world, origin }: Call, order: ClipOrder) {
  const { court, state } = order
  const isPaid = state !== ClipState.unpaid && state !== ClipState.closed
  // An unpaid or closed order reports the queued stage without asking the store for one. Cover,
  // play address, size and expiry are sent only when a paid order's stage is done.
  const stage = isPaid ? clipOrdersOf(world).stageOf(order) : Transcoding.queued
  const isDone = stage === Transcoding.done
  // videoTime is in seconds: a clip from 10:00:00 to 10:01:30 spans 90,000 ms and gives 90.
  return {
    orderID: order.id,
    title: order.title,
    stadiumID: court.id,
    stadiumName: court.name,
    fieldName: order.fieldName,
    deviceId: order.deviceId,
    channelId: order.channelId,
    startTime: order.startTime,
    endTime: order.endTime,
    ticket: order.tickets,
    status: state,
    createdTime: timeText(order.createdAt),
    videoStatus: stage,
    videoTime: (Date.parse(order.endTime) - Date.parse(order.startTime)) / 1000,
    ...(isDone && {
      coverUrl: videoCoverUrl(origin, 'long'),
      playUrl: videoUrl(origin, 'long', { id: order.id.slice(0, 8) }),
      videoSize: 2048,
      expireTime: timeText(clipOrdersOf(world).expiryOf(order)),
    }),
  }
}

export const handlers: Handlers = {
  QueryMyMatchOrders(call) {
    const orders = matchOrdersOf(call.world).of(call.requireUser())
    return { orders: pageByNumber(orders, call.int('Page')).map(matchOrderJson) }
  },

  MatchLiveOrderPay(call) {
    const orders = matchOrdersOf(call.world)
    // An order that is already paid or closed is refused here, before a payment is made for it.
    const order = orders.requireUnpaid(call.requirePayer(), call.requireText('OrderID'))
    return { payData: payDataOf(orders.payment(order), { isAlipay: true }), priceType: ALIPAY }
  },

  GetStadiumVideoOrder(call) {
    const orders = clipOrdersOf(call.world).of(call.requireUser())
    return pageByNumber(orders, call.int('Page')).map((order) => clipOrderJson(call, order))
  },

  StadiumVideoOrderCreate(call) {
    const { world } = call
    const camera = cameraById(world, call.text('DeviceId'))
    // The refusal has to precede buy, which charges the payer. Court and channel come from the
    // camera found, not from the request.
    if (!camera) throw new Refusal('摄像机不存在')
    const [startTime, endTime] = [call.requireText('StartTime'), call.requireText('EndTime')]
    const clip = {
      court: camera.court,
      fieldName: call.text('FieldName') ?? camera.court.name,
      deviceId: camera.deviceId,
      channelId: camera.channelId,
      startTime,
      endTime,
      title: call.text('title') ?? '',
    }
    clipOrdersOf(world).buy(call.requirePayer(), clip, clipPrice(startTime, endTime))
    return new Done('购买成功，视频正在合成')
  },

  CancelMatchLiveOrder(call) {
    const user = call.requireUser()
    const id = call.requireText('OrderID')
    const clip = clipOrdersOf(call.world)
      .of(user)
      .find((order) => order.id === id)
    // An id that isn't among the user's clip orders is taken for a match order, and requireUnpaid
    // refuses it unless it can still be closed. A clip order has to pass its own check for the
    // unpaid state, with the same message on refusal.
    if (!clip) matchOrdersOf(call.world).requireUnpaid(user, id).state = MatchOrderState.closed
    else if (clip.state === ClipState.unpaid) clip.state = ClipState.closed
    else throw new Refusal('订单已支付或已关闭')
  },
}

export const controls: Handlers = {
  /** User 1001's unpaid orders run out in so many `seconds`. */
  ageOrders({ world, ...call }) {
    const [user] = world.users.named
    // Backdates the orders so that the given time is left: with 5 seconds, each becomes PAYMENT_MS
    // less 5,000 ms old.
    const createdAt = Date.now() - PAYMENT_MS + Number(call.body.seconds) * 1000
    const orders = [...matchOrdersOf(world).of(user), ...clipOrdersOf(world).of(user)]
    // One comparison with 0 covers both kinds, so the unpaid state of each must stay 0.
    for (const order of orders) if (order.state === 0) order.createdAt = createdAt
  },

  /** User 1001's finished clips expire in so many `seconds`. */
  ageClips({ world, ...call }) {
    const expiresAt = Date.now() + Number(call.body.seconds) * 1000
    for (const order of clipOrdersOf(world).of(world.users.named[0])) order.expiresAt = expiresAt
  },

  failNextClip: ({ world }) => {
    clipOrdersOf(world).failsNext = true
  },
}

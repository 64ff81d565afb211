/*
 * Draws the account pages: membership, recharges, a ticket, the daily check-in and the notice of a
 * live room. Each page function returns elements, or nested lists of them, built from data that
 * the app's bridge fetches. After a change a page redraws itself or tells the app, rather than
 * patching what is shown. The room editor also installs window handlers that the app bar and the
 * back button call.
 */
import {
  api,
  button,
  el,
  field,
  param,
  post,
  redraw,
  row,
  rows,
  say,
  signedIn,
  signInButton,
  text,
} from './kit.js'

/**
 * Amounts arrive in cents: 1250 becomes ¥12.50.
 */
const yuan = (cents) => `¥${(cents / 100).toFixed(2)}`

export async function membership() {
  const { products, vipId, nickName } = await api('WebMemberships')
  async function buy(id) {
    await api('WebBuyMembership', { id })
    post('refreshUserInfo', { vipType: id })
    redraw()
  }
  // Visitors without a nickname still see the products, but get one sign-in button in place of the
  // buy buttons.
  return [
    nickName && row(nickName, products.find(({ id }) => id === vipId)?.name ?? '还不是会员'),
    products.map(({ id, name, cents }) => [
      row(name, `${yuan(cents)} / 月`),
      nickName && button(`开通${name}`, () => buy(id), { disabled: id === vipId }),
    ]),
    !nickName && signInButton(),
  ]
}

export const recharges = signedIn(async () => [
  row('球票余额', (await api('WebAccount')).tickets),
  rows(await api('WebRecharges'), '还没有充值记录。'),
])

/** The rows that an endpoint answers. */
export const listed = (endpoint, empty) => signedIn(async () => rows(await api(endpoint), empty))

/** Opened to pay it, a ticket comes without its code. */
export function ticket() {
  const id = param('cpid')
  // Route parameters are text, so any non-empty value turns the code on.
  const hasCode = param('isShowQrcodeBox')
  async function pay() {
    await api('WebPayCoupon', { couponID: id })
    post('backOff')
  }
  // The token is blanked before the address is handed on, so the receiver does not get this user's
  // session.
  const give = () => post('showMatchTicket', { url: location.href.replace(/token=[^&]*/, 'token=') })
  return [
    row('券号', id),
    hasCode && row('核销码', param('secret')),
    hasCode ? button('送给朋友', give) : button('支付', pay),
  ]
}

export const checkIn = signedIn(async () => {
  const { checkIns, tickets, hasCheckedIn } = await api('WebAccount')
  async function send() {
    await api('WebCheckIn')
    post('refreshUserInfo', {})
    redraw()
  }
  const reminder = el('input', { type: 'checkbox', checked: param('isOn') === 'true' })
  reminder.onchange = () =>
    post('openAppView', { uriValue: `kvl://korvel#/signNotiChange/index?isOn=${reminder.checked}` })
  return [
    field('签到提醒', reminder),
    row('累计签到', `${checkIns.length} 天`),
    row('球票余额', tickets),
    button(hasCheckedIn ? '今天已签到' : '签到', send, { disabled: hasCheckedIn }),
  ]
})

export const roomEditor = signedIn(async () => {
  const roomID = param('roomID')
  let saved = await api('WebRoomNotice', { roomID })
  const input = el('input', { value: saved, placeholder: '写给观众的话' })
  const question = el(
    'div',
    { className: 'row' },
    text('修改还没有保存'),
    button('放弃修改', () => post('backOff')),
  )
  // Answering 1 keeps the page open and 0 lets it close. The question is a single element, so
  // asking again moves it rather than adding a second.
  window.backOffConfirm = () => {
    if (input.value === saved) return 0
    input.parentElement.after(question)
    return 1
  }
  window.clickAppBarButton = async () => {
    // The text is taken before the request: what is typed while it runs still counts as unsaved
    // afterwards.
    const notice = input.value
    try {
      await api('WebSaveRoomNotice', { roomID, notice })
      saved = notice
      question.remove()
      say('已保存')
    } catch (error) {
      // The app calls this handler directly, without the error handling that button() gives, so a
      // failure is shown here.
      say(error.message)
    }
  }
  return field('直播间公告', input)
})

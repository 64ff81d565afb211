// What the pages are made of.

export const isInApp = 'getData' in window

/** Posts to a channel of the bridge. Outside the app nothing happens. */
export function post(channel, message = '') {
  window[channel]?.postMessage(typeof message === 'string' ? message : JSON.stringify(message))
}

/** A parameter of the route, whatever the case of its name. */
export const param = (name) => params()[name.toLowerCase()]

export function params() {
  const query = new URLSearchParams(location.hash.replace(/^[^?]*\??/, ''))
  return Object.fromEntries([...query].map(([name, value]) => [name.toLowerCase(), value]))
}

export function el(tag, props, ...children) {
  const element = Object.assign(document.createElement(tag), props)
  element.append(...children.flat(Infinity).filter((child) => child || child === 0))
  return element
}

export const text = (content) => el('p', {}, content)
export const heading = (content) => el('h2', {}, content)
export const row = (label, value) =>
  el('div', { className: 'row' }, el('span', {}, label), el('span', {}, value))
export const field = (label, input) => el('label', { className: 'row' }, el('span', {}, label), input)
export const rows = (list, empty) =>
  list.length > 0 ? list.map(([label, value]) => row(label, value)) : text(empty)

/** To another route, with the parameters of this one. */
export const link = (label, route) =>
  el('a', { className: 'row', href: location.hash.replace(/^[^?]*/, `#${route}`) }, label)

export function button(label, action, props) {
  const onclick = async () => {
    try {
      await action()
    } catch (error) {
      say(error.message)
    }
  }
  return el('button', { type: 'button', onclick, ...props }, label)
}

export const status = el('output')
let statusTimer

export function say(message) {
  status.textContent = message
  clearTimeout(statusTimer)
  statusTimer = setTimeout(() => status.replaceChildren(), 5000)
}

/** Says that it worked and closes the page. What opened it loads anew. */
export async function finish(message) {
  document.querySelector('main').replaceChildren(heading(message))
  await new Promise((resolve) => setTimeout(resolve, 1000))
  post('backOff', 'backRefresh')
}

export const redraw = () => dispatchEvent(new Event('hashchange'))

const waiting = new Map()
let lastKey = 0
window.onApiAnswer = (body, key, failure) => {
  waiting.get(key)?.(body, failure)
  waiting.delete(key)
}

/** Calls an endpoint through the app and answers its data. */
export function api(path, data = {}) {
  return new Promise((resolve, reject) => {
    if (!isInApp) throw new Error('请在 Korvel 中打开本页')
    const key = String(++lastKey)
    waiting.set(key, (body, failure) =>
      body.code === 200 ? resolve(body.data) : reject(new Error(body.msg ?? failure?.msg)),
    )
    post('getData', { method: 'post', path, data, callback: 'onApiAnswer', key })
  })
}

export const signInButton = () => button('登录', () => post('requestModalServer', { modalType: 'login' }))

/** For a page that needs a user. The app reloads it after the sign-in. */
export const signedIn = (draw) => () => {
  if (!isInApp) return text('请在 Korvel 中打开本页')
  return param('token') ? draw() : [text('登录后即可查看'), signInButton()]
}

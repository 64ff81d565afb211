/*
 * Draws the page that the address hash names and draws again when the hash changes. The frame with
 * its title goes up first; the facts, description and page content replace the empty main element
 * once all three have settled.
 */
import { button, el, isInApp, param, params, post, row, status, text } from './kit.js'
import { ROUTES } from './routes.js'

const UNKNOWN = { title: '页面不存在', about: '这个地址没有对应的页面。' }
/** The routes that led here: the app's frame keeps no history. */
const trail = []
/**
 * Counts the draws, so that a slow one that has been overtaken can tell and leaves the newer page
 * alone.
 */
let drawings = 0
/** The first route decides: the app's bar stays when a link leads on. */
let hasAppBar

function goBack() {
  if (!isInApp) return history.back()
  if (window.backOffConfirm?.() === 1) return
  if (trail.length < 2) return post('backOff')
  // Both the current route and the one before are removed, because show() adds the latter again:
  // from A, B, C this goes to B and leaves A, B.
  location.replace(trail.splice(-2)[0])
}

function bar(title) {
  const header = el('header', {}, button('‹ 返回', goBack), el('h1', {}, title))
  header.style.paddingTop = `${Number(param('appBarH')) || 0}px`
  if (param('navBgColor')) header.style.background = `#${param('navBgColor')}`
  if (param('navColor')) header.style.color = `#${param('navColor')}`
  return header
}

async function facts() {
  const { token: _, ...named } = params()
  const { data } = await (await fetch(`../facts?${new URLSearchParams(named)}`)).json()
  return data.map(([label, value]) => row(label, value))
}

async function show() {
  const drawing = ++drawings
  if (trail.at(-1) !== location.hash) trail.push(location.hash)
  // Handlers of the previous page must go before the new one draws and sets its own.
  window.backOffConfirm = window.clickAppBarButton = undefined
  const path = location.hash.slice(1).split('?')[0] || '/pages/DownloadAPP/downloadAPP'
  const { title, about, draw, underAppBar } = Object.hasOwn(ROUTES, path) ? ROUTES[path] : UNKNOWN
  hasAppBar ??= isInApp && (underAppBar || param('noAppBarH') !== undefined)
  const main = el('main')
  document.title = title
  post('changeAppBarTitle', title)
  document.body.replaceChildren(...(hasAppBar ? [] : [bar(title)]), main, status)

  const parts = [facts, () => about && text(about), () => draw?.()]
  // Starting from a resolved promise turns a direct throw into a rejection too, so one failing
  // part shows its message beside the others.
  const content = await Promise.all(
    parts.map((part) =>
      Promise.resolve()
        .then(part)
        .catch((error) => text(error.message)),
    ),
  )
  if (drawing === drawings) main.replaceWith(el('main', {}, content))
}

addEventListener('hashchange', show)
show()

// A browser's tab can stay open for longer than its release. What it hasn't loaded by then is gone from the server, and
// only a new start helps. It loads with every start: afterwards it would be gone as well.
import { isEngineMissing } from '@/platform/database/worker_database'
import { WRITING } from '@/platform/keyboard'
import { lostCode } from '@/platform/lost_code'
import { Model } from '@/platform/model'
import { type Route, rootNavigator } from '@/platform/navigator'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { G } from '@/utils/g'
import { NetStateTool, OFFLINE_TIP } from '@/utils/host/net_state_tool'

const UPDATED = 'Korvel已更新，刷新后才能继续使用。'
const LOSS = '未提交的内容会丢失，请先复制文字。'

/** What every failed `import()` has thrown. */
const _errors = new WeakSet<object>()
let _isAsking = false
let _isRefused = false

/** The server knows no such file, or answers with the app's page. */
async function _isGone(error: unknown): Promise<boolean> {
  // Safari doesn't name the file. This one is of the same release.
  const [file] = /\S+\.(?:js|css|wasm)/.exec(String(error)) ?? [import.meta.url]
  const reply = await fetch(file, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
  const isPage = reply?.ok && reply.headers.get('content-type')?.startsWith('text/html')
  if (reply?.status !== 404 && !isPage) return false
  // A network that wants a login first answers everything with its own page, and so would a new start. Every release
  // has this title.
  const start = fetch(location.href, { cache: 'no-store' }).then((page) => page.text())
  return /<title>Korvel\b/.test(await start.catch(() => ''))
}

/** In one of these pages, or a text anywhere. What a web page holds can't be seen. */
function _hasUnsent(pages: Route[]): boolean {
  const fields = [...document.querySelectorAll<HTMLInputElement>(WRITING)].map(({ value = '' }) => value)
  const texts = rootNavigator.routes.flatMap(({ inputs }) => [...inputs].map(({ text }) => text))
  return (
    pages.some((page) => page.name === '/webViewPage' || page.isForm) ||
    [...fields, ...texts].some((text) => text.trim() !== '')
  )
}

/** Plain values and ids open a page again, but not a record alone. */
function _restart(): void {
  const pages = rootNavigator.routes.filter(({ kind }) => kind === 'page')
  try {
    const kept = JSON.stringify(
      pages.map(({ tab, name, arguments: args }) => (args instanceof Model ? [] : [tab ?? name, args])),
    )
    history.replaceState({ index: 0, presses: 0, ...history.state, pages: kept }, '')
  } catch (error) {
    console.warn('Starts on the first page', error)
  }
  location.reload()
}

async function _offerRestart(): Promise<void> {
  if (_isAsking) return
  _isAsking = true
  // What failed has just said so.
  toastOverlay.cancel()
  const question = _hasUnsent(rootNavigator.routes) ? UPDATED + LOSS : UPDATED
  _isRefused = !(await G.showConfirmDialog(question, undefined, { rightBtnText: '刷新' }))
  _isAsking = false
  if (_isRefused) return
  // The browser would show its own page instead.
  if (NetStateTool.isOffline) G.toast(OFFLINE_TIP)
  else _restart()
}

/** The user waits for something in the page or dialog before them. */
function _isAwaited(): boolean {
  const { waits = 0, actions = 0 } = rootNavigator.top ?? {}
  return waits + actions > 0 || loadingOverlay.value
}

/** Browsers say of a page in a style sheet's place that it has loaded. */
function _checkStyles(event: Event): void {
  const { target } = event
  if (!(target instanceof HTMLLinkElement) || target.rel !== 'stylesheet' || target.sheet?.cssRules.length)
    return
  event.stopPropagation()
  target.dispatchEvent(new Event('error'))
}

export function watchRelease(): void {
  // A native host brings the files with it.
  if (window.KorvelHost) return
  document.addEventListener('load', _checkStyles, true)
  lostCode.restart = async (error) => {
    const isGone = await _isGone(error)
    // The topmost is the one that couldn't be opened, or has a tab that couldn't.
    if (isGone && _hasUnsent(rootNavigator.routes.slice(0, -1))) await _offerRestart()
    else if (isGone) _restart()
    return isGone
  }
  const report = async (error: Error) => {
    // After a no, only what the user taps asks again.
    const isAllowed = !_isRefused || navigator.userActivation?.isActive
    if (isAllowed && (await _isGone(error)) && !lostCode.shown.has(error)) await _offerRestart()
  }
  lostCode.ask = (error) => {
    // A request's error has it as its cause.
    const lost = [error, (error as Error | undefined)?.cause].find(
      (one) => _errors.has(one as Error) || isEngineMissing(one),
    )
    if (lost) void report(lost as Error)
  }
  addEventListener('vite:preloadError', ({ payload }) => {
    _errors.add(payload)
    if (_isAwaited()) void report(payload)
  })
}

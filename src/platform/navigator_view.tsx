import { Fragment, memo, useEffect, useLayoutEffect, useState } from 'react'
import { ErrorBoundary } from './error_boundary'
import { FailureView } from './failure_view'
import { isWriting, onKeyboardClosed } from './keyboard'
import { type Route, rootNavigator } from './navigator'
import styles from './navigator_view.module.css'
import { useListen } from './notifier'
import { DOUBLE_TAP_MS } from './one_at_a_time'
import { RouteContext } from './route_context'
import { watchTaps } from './taps'

const Content = memo(({ route }: { route: Route }) => (
  <RouteContext value={route}>
    <ErrorBoundary fallback={(retry) => <FailureView onRetry={retry} />}>{route.view}</ErrorBoundary>
  </RouteContext>
))

function Modal({ route }: { route: Route }) {
  const [openedAt] = useState(() => performance.now())
  // The second of two quick taps on what opened it mustn't close it again.
  const isDoubleTap = () => performance.now() - openedAt < DOUBLE_TAP_MS
  // Before the effects of what is in it, whose guards are to be asked first.
  useLayoutEffect(() => void route.guards.add(_endWriting), [route])
  return (
    <>
      <div
        className={styles.barrier}
        aria-hidden
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => {
          if (isDoubleTap()) return
          if (route.barrierDismissible) void rootNavigator.maybePop()
          else _endWriting()
        }}
      />
      <div className={styles.content} role="dialog" aria-modal>
        <Content route={route} />
      </div>
    </>
  )
}

/** Whoever is writing in a dialog first puts the keyboard away: one tap beside it mustn't drop the text. */
function _endWriting(): boolean {
  if (!isWriting()) return true
  ;(document.activeElement as HTMLElement).blur()
  return false
}

/** The system leaves the focus in the field, and Back would first take that away. A panel stands in for a keyboard. */
function _onKeyboardClosed(): void {
  if ((document.activeElement as HTMLElement | null)?.inputMode !== 'none') _endWriting()
}

/** Escape is Back for whatever lies over a page. While an input method composes, the key is its own. */
function _onKeyDown({ key, repeat, isComposing, defaultPrevented }: KeyboardEvent): void {
  if (key !== 'Escape' || repeat || isComposing || defaultPrevented) return
  if (rootNavigator.top !== rootNavigator.topPage) void rootNavigator.maybePop()
}

export function NavigatorView() {
  useEffect(() => {
    addEventListener('keydown', _onKeyDown)
    return () => removeEventListener('keydown', _onKeyDown)
  }, [])
  useEffect(() => onKeyboardClosed(_onKeyboardClosed), [])
  useEffect(watchTaps, [])
  const { entries, top } = useListen(rootNavigator)
  const topPage = entries.findLastIndex((route) => route.kind === 'page' && !route.leaving)
  return entries.map((route, index) => (
    <Fragment key={route.id}>
      <div
        className={styles[route.kind]}
        data-route={route.name}
        data-animated={route.animated || undefined}
        data-covered={index < topPage || undefined}
        data-leaving={route.leaving || undefined}
        inert={route !== top}
      >
        {route.kind === 'page' ? <Content route={route} /> : <Modal route={route} />}
      </div>
      {/* The second of two quick taps on what closes it mustn't land on what is under it. */}
      {route.leaving && <div className={styles.shield} />}
    </Fragment>
  ))
}

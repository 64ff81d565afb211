/*
 * Draws what lies over every route: banners, a floating window, the wait indicator and the toast,
 * each from its own notifier. It keeps no state; the overlays are changed elsewhere, and a hook
 * here ends a route's waits when its tab turns.
 */
import { useContext, useLayoutEffect } from 'react'
import { rootNavigator } from './navigator'
import { useListen } from './notifier'
import { bannerOverlay, floatingWindow, loadingOverlay, toastOverlay } from './overlay'
import styles from './overlay_view.module.css'
import { RouteContext } from './route_context'

export function Spinner() {
  return <span className={styles.spinner} role="progressbar" aria-label="加载中" />
}

export function LoadingIndicator({ status }: { status?: string }) {
  const { indicator } = loadingOverlay
  return (
    <div className={styles.loading}>
      {indicator ? <img src={indicator} alt="加载中" /> : <Spinner />}
      {status}
    </div>
  )
}

/** For what switches tabs: neither the overlay nor what a tap has begun goes on over the next tab. */
export function useWaitsEndWithTab(index: number): void {
  const route = useContext(RouteContext)
  // The effect sets nothing up. Its cleanup does the work, when `index` or `route` changes and on
  // unmount.
  useLayoutEffect(
    () => () => {
      // Without a route in the context, `dismiss` falls back to the route on top.
      loadingOverlay.dismiss(route)
      if (route) route.tabTurns++
    },
    [index, route],
  )
}

export function OverlayView() {
  // Whether a wait shows depends on the top route, which can change without `loadingOverlay`
  // telling of it.
  useListen(rootNavigator)
  const toast = useListen(toastOverlay).value
  const floating = useListen(floatingWindow).value
  const banners = useListen(bannerOverlay).value
  const loading = useListen(loadingOverlay)
  return (
    <div className={styles.overlay}>
      {banners}
      {floating}
      {loading.value && <LoadingIndicator status={loading.status} />}
      <div className={styles.toasts} data-gravity={toast?.gravity} role="status">
        {toast && <p>{toast.message}</p>}
      </div>
    </div>
  )
}

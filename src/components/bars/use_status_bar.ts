import { useContext, useEffect } from 'react'
import { ShownTab, useListen } from '@/platform/notifier'
import { RouteContext } from '@/platform/route_context'
import { routeObserver } from '@/platform/route_observer'
import { System } from '@/platform/system'

/** Colours the status bar's icons, and again whenever the page is uncovered or its tab comes back. */
export function useStatusBar(style: 'light' | 'dark' | undefined): void {
  const route = useContext(RouteContext)
  const isShown = useListen(useContext(ShownTab)).value
  useEffect(() => {
    if (!isShown || !style) return
    const apply = () => void System.setStatusBarStyle(style)
    if (!route?.isPrepared) apply()
    return route && routeObserver.subscribe({ didPopNext: apply }, route)
  }, [style, route, isShown])
}

import { createContext, useContext, useEffect } from 'react'
import { RouteContext } from '@/platform/route_context'
import { routeObserver } from '@/platform/route_observer'
import { System } from '@/platform/system'

/** False for what stands in a tab of the shell that isn't shown. */
export const IsShownTab = createContext(true)

/** Colours the status bar's icons, and again whenever the page is uncovered or its tab comes back. */
export function useStatusBar(style: 'light' | 'dark' | undefined): void {
  const route = useContext(RouteContext)
  const isShown = useContext(IsShownTab)
  useEffect(() => {
    if (!isShown || !style) return
    const apply = () => void System.setStatusBarStyle(style)
    if (!route?.isPrepared) apply()
    return route && routeObserver.subscribe({ didPopNext: apply }, route)
  }, [style, route, isShown])
}

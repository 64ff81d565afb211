import { useContext, useEffect } from 'react'
import { RouteContext } from '@/platform/route_context'
import { routeObserver } from '@/platform/route_observer'
import { System } from '@/platform/system'

/** Colours the status bar's icons, and again whenever the page is uncovered. */
export function useStatusBar(style: 'light' | 'dark'): void {
  const route = useContext(RouteContext)
  useEffect(() => {
    const apply = () => void System.setStatusBarStyle(style)
    apply()
    return route && routeObserver.subscribe({ didPopNext: apply }, route)
  }, [style, route])
}

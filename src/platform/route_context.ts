import { createContext, useContext, useEffect, useEffectEvent } from 'react'
import { type Route, rootNavigator } from './navigator'

export const RouteContext = createContext<Route | undefined>(undefined)

/** Answers the function that closes the page, dialog or sheet that the view is in. */
export function useClose(): (result?: unknown) => void {
  const route = useContext(RouteContext)
  return (result) => rootNavigator.close(route, result)
}

/** While something is open in the page, dialog or sheet, such as a panel, Back closes that first. */
export function useBackToClose(isOpen: boolean, close: () => void): void {
  const route = useContext(RouteContext)
  const guard = useEffectEvent(() => {
    close()
    return false
  })
  useEffect(() => {
    if (!route || !isOpen) return
    route.guards.add(guard)
    return () => void route.guards.delete(guard)
  }, [route, isOpen])
}

import { createContext, useContext } from 'react'
import { type Route, rootNavigator } from './navigator'

export const RouteContext = createContext<Route | undefined>(undefined)

/** Answers the function that closes the page, dialog or sheet that the view is in. */
export function useClose(): (result?: unknown) => void {
  const route = useContext(RouteContext)
  return (result) => rootNavigator.close(route, result)
}

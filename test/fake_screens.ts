import { onTestFinished } from 'vitest'
import { Route, rootNavigator } from '@/platform/navigator'

/** For this test every route name opens an empty page, and those named here are open already. */
export function fakeScreens(...open: string[]) {
  rootNavigator.onGenerateRoute = (name, args) => new Route(null, { name, arguments: args })
  rootNavigator.entries = open.map((name) => new Route(null, { name }))
  onTestFinished(() => {
    rootNavigator.onGenerateRoute = undefined
    rootNavigator.entries = []
  })
  return {
    /** Bottom first. What has no name shows as its kind, such as "dialog". */
    names: () => rootNavigator.routes.map(({ name, kind }) => name ?? kind),
    topArguments: () => rootNavigator.top?.arguments,
  }
}

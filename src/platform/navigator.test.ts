/*
 * Plays through the life of routes on a stack: opening, closing, replacing, preparing, the Back
 * key with its guards, and what observers hear. Most tests build a navigator of their own, so
 * nothing carries over. Those about replies and quick taps work on the shared `rootNavigator`,
 * which isn't emptied between them, and therefore push fresh pages first.
 */
import { expect, test, vi } from 'vitest'
import {
  Navigator,
  Route,
  type RouteOptions,
  rootNavigator,
  showPage,
  showSheet,
  TRANSITION_MS,
  whileHere,
} from './navigator'
import { oneAtATime } from './one_at_a_time'
import { RouteObserver } from './route_observer'

function stack(...names: string[]) {
  const navigator = new Navigator()
  // Returns the route rather than the promise of `push`, which stays pending until the route
  // closes.
  const open = (name: string, options?: RouteOptions) => {
    const route = new Route(null, { name, ...options })
    void navigator.push(route)
    return route
  }
  return {
    navigator,
    open,
    routes: names.map((name) => open(name)),
    // Names only what counts as open; routes that are leaving or prepared show up in
    // `navigator.entries` alone.
    names: () => navigator.routes.map((r) => r.name),
  }
}

test('a route answers what it was closed with, once, and is drawn until its transition ends', async () => {
  // Must come before `close`, which sets the timer that takes the route out of `entries`.
  vi.useFakeTimers()
  const { navigator, routes, names } = stack('home', 'list', 'picker')
  navigator.close(routes[2], 7)
  // The route is already leaving, so this call returns early and the 8 is lost.
  navigator.close(routes[2], 8)
  expect(await routes[2].result).toBe(7)
  expect(names()).toEqual(['home', 'list'])
  expect(navigator.entries).toHaveLength(3)
  vi.advanceTimersByTime(TRANSITION_MS)
  expect(navigator.entries).toHaveLength(2)
  vi.useRealTimers()
})

test('popUntil and replace answer the routes they take away, and the last route stays', async () => {
  const { navigator, routes, names } = stack('launch', 'a', 'b')
  void navigator.replace(new Route(null, { name: 'home' }), routes[0])
  expect(names()).toEqual(['home', 'a', 'b'])
  // With no match, b and a are closed and the loop ends at index 0. The `pop` after it finds a
  // single route and does nothing.
  navigator.popUntil((route) => route.name === 'nowhere')
  navigator.pop()
  expect(names()).toEqual(['home'])
  expect(await Promise.all(routes.map((route) => route.result))).toEqual([undefined, undefined, undefined])
})

test('Back obeys guards and says when the app is to be left', async () => {
  const { navigator, open, names } = stack('home')
  // `backDismissible: false` becomes a guard that always refuses. Back then answers true, since
  // the key was dealt with, though nothing closed. Closing the dialog directly asks no guard.
  const dialog = open('confirm', { kind: 'dialog', backDismissible: false })
  expect(await navigator.maybePop()).toBe(true)
  expect(names()).toEqual(['home', 'confirm'])
  navigator.close(dialog)
  expect(await navigator.maybePop()).toBe(false)
})

test('a guard may ask through a dialog; a second Back meanwhile neither asks again nor closes two pages', async () => {
  const { navigator, open, routes, names } = stack('home', 'list', 'editor')
  const guard = vi.fn(async () => (await open('discard?', { kind: 'dialog' }).result) === true)
  routes[2].guards.add(guard)

  const refused = navigator.maybePop()
  // The guard has opened its dialog by now, as `maybePop` runs without a pause up to its first
  // await. This Back therefore closes the dialog with no result, which the guard takes for a no,
  // and the editor stays.
  await navigator.maybePop()
  await refused
  expect(names()).toEqual(['home', 'list', 'editor'])
  expect(guard).toHaveBeenCalledOnce()

  const agreed = navigator.maybePop()
  // Answers the dialog, not the editor: the dialog is on top again. The first `maybePop` then goes
  // on and closes the editor.
  navigator.pop(true)
  await agreed
  expect(names()).toEqual(['home', 'list'])
})

test('a page hears of pages that cover it, also above a dialog, but not of dialogs', () => {
  const { navigator, open } = stack()
  const observer = new RouteObserver()
  navigator.observers.add(observer)
  const heard: string[] = []
  observer.subscribe(
    { didPushNext: () => heard.push('covered'), didPopNext: () => heard.push('shown') },
    open('home'),
  )
  open('consent', { kind: 'dialog' })
  expect(heard).toEqual([])
  const terms = open('terms')
  open('more')
  // This page goes from under `more`, so home is still covered and hears nothing yet.
  navigator.close(terms)
  expect(heard).toEqual(['covered'])
  navigator.pop()
  navigator.pop()
  expect(heard).toEqual(['covered', 'shown'])
})

test('a prepared page is drawn unseen, and counts once it replaces the one above it', () => {
  const { navigator, open, names } = stack()
  const observer = new RouteObserver()
  navigator.observers.add(observer)
  const heard: string[] = []
  const launch = open('launch')
  const home = new Route(null, { name: 'home' })
  observer.subscribe({ didShow: () => heard.push('shown'), didPopNext: () => heard.push('uncovered') }, home)
  const drop = navigator.prepare(home, launch)
  expect([navigator.entries, names(), heard]).toEqual([[home, launch], ['launch'], []])
  // Without a second argument it replaces the top route, which is launch, because a prepared route
  // doesn't count. Home is first taken from its place below, or it would be in `entries` twice.
  void navigator.replace(home)
  // Home is no longer prepared, so dropping it now must leave it alone.
  drop()
  expect([navigator.entries, names(), heard]).toEqual([[home], ['home'], ['shown', 'uncovered']])
  navigator.prepare(new Route(null), home)()
  const list = new Route(null, { name: 'list' })
  navigator.prepare(list, home)
  // Pushing a prepared route moves it from under home to the top.
  void navigator.push(list)
  expect([navigator.entries, names()]).toEqual([
    [home, list],
    ['home', 'list'],
  ])
})

test.each<[string, () => unknown, unknown]>([
  ['stays', () => {}, 'reply'],
  ['goes back', () => rootNavigator.pop(), undefined],
  ['opens another page', () => void showPage(null), undefined],
  ['opens a sheet', () => void showSheet(null), undefined],
  [
    'opens a sheet and closes it',
    () => {
      // The page is on top again when the reply arrives, and only that moment is compared, so a
      // sheet that came and went doesn't cost the reply.
      void showSheet(null)
      rootNavigator.pop()
    },
    'reply',
  ],
  ['turns to another tab', () => rootNavigator.top && rootNavigator.top.tabTurns++, undefined],
])('a reply is for the page that asked: the user %s', async (_, act, answer) => {
  void showPage(null)
  // The second page gives `pop` something to go back to; a last route would stay, and the reply
  // would count.
  void showPage(null)
  // The top page and its tab count are noted during this call, before `act` changes them. Even a
  // settled promise is answered only after `act` has run.
  const waiting = whileHere(Promise.resolve('reply'))
  act()
  expect(await waiting).toBe(answer)
})

test('on another page a tap is a new one, not the second of two quick ones', async () => {
  void showPage(null)
  void showPage(null)
  // Takes a turn of the timer, so the first load is still on its way when the second call is made.
  const load = () => new Promise<string>((resolve) => setTimeout(resolve, 0, 'reply'))
  void oneAtATime('room', load)
  expect(await oneAtATime('room', load)).toBeUndefined()
  rootNavigator.pop()
  expect(await oneAtATime('room', load)).toBe('reply')
})

test('a page closes with those that led to it, not with what has come over it', () => {
  const { navigator, routes, names } = stack('home', 'list', 'form', 'news')
  // Starts at the form, index 2, and closes it and the list. The news page above is never visited.
  navigator.popUntil((route) => route.name === 'home', routes[2])
  expect(names()).toEqual(['home', 'news'])
  // The form is already closed, so its index is -1 and the loop doesn't start, even though `stop`
  // accepts nothing.
  navigator.popUntil(() => false, routes[2])
  expect(names()).toEqual(['home', 'news'])
})

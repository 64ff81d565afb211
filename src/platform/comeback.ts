// What failed comes back by itself (`ViewState.didReturn`).
import { nextMoment } from './moment'
import type { Route } from './navigator'
import { ChangeNotifier } from './notifier'

/** Not all clients may ask at once for what they hear of in the same instant, nor again for what a busy server refused. */
export const SPREAD_MS = 2000

/** Tells that what has failed may work now: there is another network, a server again, or another user. */
export const comeback = new ChangeNotifier()

export function serverIsBack(): void {
  setTimeout(() => comeback.notifyListeners(), Math.random() * SPREAD_MS)
}

type Page = Route | undefined

let _lastLoss = 0
const _lastLossOf = new WeakMap<Route, number>()
let _lastRefusal = 0
const _awaitingUser = new Set<Page>()

/** To be called when one of the page's calls that read has got no answer. */
export function noteLoss(page: Page): void {
  _lastLoss = nextMoment()
  if (page) _lastLossOf.set(page, _lastLoss)
}

/** The call was refused because nobody is signed in. Until the login has closed, it would only ask for another. */
export function noteRefusal(page: Page): void {
  _lastRefusal = nextMoment()
  _awaitingUser.add(page)
}

export const hasNeededUserSince = (moment: number) => _lastRefusal > moment

export function userIsBack(): void {
  for (const page of _awaitingUser) noteLoss(page)
  _awaitingUser.clear()
  comeback.notifyListeners()
}

/** Whether a call of that page, or of any, has got no answer since that moment. The calls of a sheet are its page's. */
export function hasLossSince(moment: number, route?: Route): boolean {
  return (route?.kind === 'page' ? (_lastLossOf.get(route) ?? 0) : _lastLoss) > moment
}

import type { ReactNode } from 'react'
import { type Route, rootNavigator } from './navigator'
import { ChangeNotifier, ValueNotifier } from './notifier'

export type ToastGravity = 'top' | 'center' | 'bottom'

const TOAST_MS = 2000

class Toast extends ValueNotifier<{ message: string; gravity: ToastGravity } | undefined> {
  private _timer?: ReturnType<typeof setTimeout>

  /** Replaces the toast that is showing. Nothing shows while the app is in the background. */
  show(message: string, gravity: ToastGravity = 'center'): void {
    this.cancel()
    if (!message || globalThis.document?.hidden) return
    this.value = { message, gravity }
    this._timer = setTimeout(() => this.cancel(), TOAST_MS)
  }

  cancel(): void {
    clearTimeout(this._timer)
    this.value = undefined
  }
}

/** Shows while the route on top waits for something, so it never lies over another screen. */
class Loading extends ChangeNotifier {
  /** The address of the animated picture; a plain spinner until it is set. */
  indicator?: string
  private readonly _waits = new Set<{ route?: Route; status?: string }>()

  get value(): boolean {
    return [...this._waits].some(({ route }) => route === rootNavigator.top)
  }

  /** What the wait that shows is for, if it says so. */
  get status(): string | undefined {
    return [...this._waits].find(({ route, status }) => status && route === rootNavigator.top)?.status
  }

  /** Answers the function that ends this wait and no other. A page's wait shows over its open dialog too. */
  show(owner?: Route, status?: string): () => void {
    const { routes, top, topPage } = rootNavigator
    const isCovered = owner && topPage && routes.indexOf(owner) < routes.indexOf(topPage)
    const wait = { route: isCovered ? owner : top, status }
    this._waits.add(wait)
    this.notifyListeners()
    return () => {
      if (this._waits.delete(wait)) this.notifyListeners()
    }
  }

  /** Ends every wait of the route. */
  dismiss(route = rootNavigator.top): void {
    for (const wait of this._waits) if (wait.route === route) this._waits.delete(wait)
    this.notifyListeners()
  }
}

export const toastOverlay = new Toast(undefined)
export const loadingOverlay = new Loading()
/** Passing news over every route. It places itself and takes no taps. */
export const bannerOverlay = new ValueNotifier<ReactNode>(undefined)
/** A window that lies over every route and places itself. */
export const floatingWindow = new ValueNotifier<ReactNode>(undefined)

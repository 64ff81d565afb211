import { ValueNotifier } from './notifier'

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

class Loading extends ValueNotifier<boolean> {
  /** The address of the animated picture; a plain spinner until it is set. */
  indicator?: string

  show(): void {
    this.value = true
  }

  dismiss(): void {
    this.value = false
  }
}

export const toastOverlay = new Toast(undefined)
export const loadingOverlay = new Loading(false)
